/*
 * Holds the numbers for song length and income in one settings object, which computes nothing
 * itself and leaves the formulas to its readers.
 */
namespace Korvalith.Game.Data.Settings;

/// <summary>Length and income of songs.</summary>
public sealed class SongSettings
{
    public double SongMaxSeconds { get; set; }
    public double SongIncomeModifier { get; set; }
    /// <summary>
    /// Set apart from TargetCurrencyType, so a song can earn one currency while its target counts
    /// another; changing one leaves the other alone.
    /// </summary>
    public CurrencyType IncomeCurrencyType { get; set; }
    public CurrencyType TargetCurrencyType { get; set; }
    [KeepShipped] public double BaseIncome { get; set; }
    [KeepShipped] public double NextIncomeModifier { get; set; }
    [KeepShipped] public double BaseTargetAmount { get; set; }
    [KeepShipped] public double NextTargetAmountModifier { get; set; }
    [KeepShipped] public double BaseHype { get; set; }
    [KeepShipped] public double SongHypeModifier { get; set; }
    [KeepShipped] public double SongHypeMultiplier { get; set; }
    [KeepShipped] public double SongHypePower { get; set; }
    [KeepShipped] public double BaseSongIncome { get; set; }
}
