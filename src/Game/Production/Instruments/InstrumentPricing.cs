/*
 * Turns the player's chosen step into a number of levels, cuts it to what is left below the
 * highest level, and stores count and price together on the model. UpgradeInstrumentRule later
 * sells exactly that pair.
 */
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Prices the next upgrade of an instrument for the number of levels that the player buys at once.</summary>
public sealed class InstrumentPricing(CurrencyService currencies, StudioService studios, GeneralSettings general)
{
    public void Price(InstrumentModel instrument)
    {
        var settings = instrument.Settings;
        var level = instrument.UpgradeNumber;
        // At least one level is wanted, even if Max can afford none, but never more than remain.
        // With a highest level of 100, X10 at level 95 gives 5, and at level 100 gives 0.
        var levels = Math.Min(Math.Max(WantedLevels(settings, level), 1), Math.Max(general.MaxInstrumentsLevel - level, 0));
        var price = levels > 0
            ? GameDataHelper.CalculateInstrumentUpgradePrice(settings.NextUpgradePriceModifier, settings.PurchasePrice, level, levels)
            : Currency.Zero;
        instrument.SetUpgradePrice(new PricePair(general.InstrumentUpgradeCurrencyType, price), levels);
    }

    private int WantedLevels(InstrumentSettings settings, int level) => studios.UpgradeInstrumentTypeAsObservable.CurrentValue switch
    {
        UpgradeInstrumentType.X10 => 10,
        UpgradeInstrumentType.X50 => 50,
        UpgradeInstrumentType.Max => GameDataHelper.CalculateInstrumentMaxUpgradeTimes(
            settings.NextUpgradePriceModifier, settings.PurchasePrice, level, currencies.GetCurrency(general.InstrumentUpgradeCurrencyType)),
        _ => 1,
    };
}
