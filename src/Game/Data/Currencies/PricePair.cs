namespace Korvalith.Game.Data.Currencies;

/// <summary>An amount and what it counts: the price of every purchase. Two prices are equal only when they are the same object.</summary>
public sealed class PricePair(CurrencyType currency, Currency amount)
{
    public static readonly PricePair Default = new(CurrencyType.Cash, Data.Currencies.Currency.Zero);

    public CurrencyType Currency { get; } = currency;
    public Currency Amount { get; } = amount;

    public override string ToString() => $"[{Amount} of {Currency}]";
}
