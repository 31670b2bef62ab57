/*
 * Carries a tap's extra currency and amount to listeners; InteractionEffectsRule picks its effect
 * from the currency alone.
 */
namespace Korvalith.Game.Production.Taps;

public static class TapPowerSignals
{
    /// <summary>A tap brought more than hype.</summary>
    public sealed class BonusCurrencyAdded(CurrencyType currencyType, Currency amount)
    {
        public CurrencyType CurrencyType { get; } = currencyType;

        public Currency Amount { get; } = amount;
    }
}
