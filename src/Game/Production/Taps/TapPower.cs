/*
 * Adds up what a tap earns afresh at each read, so nothing needs updating when an instrument or a
 * studio is bought. Both properties take a base amount and add the share of the instruments that
 * IsPlayed accepts. Limit keeps only that share between zero and the currency's maximum; the base
 * comes on top.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;

namespace Korvalith.Game.Production.Taps;

/// <summary>What a tap is worth with the instruments of the studios that the label owns.</summary>
public sealed class TapPower(
    StudioService studios, StudioSettingsRegistry table, InstrumentInventory instruments, GeneralSettings general, GeneralConcertSettings concertSettings)
{
    /// <summary>The hype of a plain tap at a concert.</summary>
    public Currency ConcertHype
    {
        get
        {
            var hype = Currency.Zero;
            foreach (var instrument in instruments)
            {
                hype += IsPlayed(instrument) ? instrument.TapPower : Currency.Zero;
            }

            return GameDataHelper.CalculateStartTapPower(concertSettings.StartTapPower) + Limit(hype, CurrencyType.Inspiration);
        }
    }

    /// <summary>The Cash of a tap in the studio.</summary>
    public Currency StudioCash
    {
        get
        {
            var cash = 0.0;
            foreach (var instrument in instruments)
            {
                // Summed as plain doubles; the multiplier is applied once to the whole sum below.
                cash += IsPlayed(instrument) ? instrument.Settings.BaseIncomeOverPeriod * instrument.Settings.TapCashMod : 0;
            }

            return new Currency(general.BaseTapCash) * Const.CurrencyMultiplier + Limit(new Currency(cash * Const.CurrencyMultiplier), CurrencyType.Cash);
        }
    }

    private static Currency Limit(Currency amount, CurrencyType type) => Currency.Clamp(amount, Currency.Zero, CurrencyExtensions.GetMaxValue(type));

    /// <summary>
    /// The first studio in the table that lists the instrument decides, even if a later one lists
    /// it too. An instrument that no studio lists adds nothing.
    /// </summary>
    private bool IsPlayed(InstrumentModel instrument)
    {
        foreach (var studio in table.GetItems())
        {
            if (Array.IndexOf(studio.InstrumentIds, instrument.Id) >= 0)
            {
                return studios.IsStudioPurchased(studio.Id);
            }
        }

        return false;
    }
}
