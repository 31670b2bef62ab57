namespace Korvalith.Game.Data.Currencies;

/// <summary>An amount in balance data: whole units, or a factor of the last song's income for Cash rewards.</summary>
public sealed class CurrencyRewards
{
    public CurrencyType Type { get; set; }
    public double Amount { get; set; }
}
