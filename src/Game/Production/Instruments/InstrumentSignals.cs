/*
 * Messages that tie the instrument buttons, rules and displays together over the SignalBus.
 * Requests ask for something and may be refused; InstrumentPurchased and LevelUpgraded are fired
 * by the rules after the model has changed, so a listener can read the new state from it.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Instruments;

public static class InstrumentSignals
{
    public abstract class InstrumentSignalTwoClassParams : SignalTwoClassParams<string, string>
    {
        public string? InstrumentId => Param;

        /// <summary>The name in the settings, which ends the instrument's sound keys.</summary>
        public string? InstrumentName => Param1;
    }

    public sealed class PurchaseInstrumentRequest : InstrumentSignalTwoClassParams;

    public sealed class UpgradeRequest : InstrumentSignalTwoClassParams;

    public sealed class PurchaseBonusRequest : SignalTwoClassParams<string, LevelBonus>
    {
        public string? InstrumentId => Param;

        public LevelBonus? Upgrade => Param1;
    }

    public sealed class InstrumentPurchased(string instrumentId)
    {
        public string InstrumentId { get; } = instrumentId;
    }

    /// <summary>
    /// NewLevel is read back from the model after the upgrade, so it already respects the highest
    /// level.
    /// </summary>
    public sealed class LevelUpgraded(string instrumentId, int oldLevel, int newLevel, PricePair? price = null)
    {
        public string InstrumentId { get; } = instrumentId;

        public int OldLevel { get; } = oldLevel;

        public int NewLevel { get; } = newLevel;

        /// <summary>What was paid.</summary>
        public PricePair? Price { get; } = price;
    }

    /// <summary>
    /// Carries no figures: the new incomes are on the models before it is fired.
    /// </summary>
    public sealed class InstrumentsIncomeChanged;

    public sealed class BonusUnlocked(string instrumentId, IReadOnlyList<LevelBonus> unlockedLevelBonuses)
    {
        public string InstrumentId { get; } = instrumentId;

        public IReadOnlyList<LevelBonus> UnlockedLevelBonuses { get; } = unlockedLevelBonuses;
    }

    /// <summary>
    /// Only a wish: SetUpgradeTypeRule passes the value on to StudioService, whose observable then
    /// tells the rest.
    /// </summary>
    public sealed class UpgradeTypeChanged : SignalStructParam<UpgradeInstrumentType>;
}
