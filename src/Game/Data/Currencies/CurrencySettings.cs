namespace Korvalith.Game.Data.Currencies;

/// <summary>How much of a currency a player can hold, and how it is shown.</summary>
public sealed class CurrencySettings : IRegistryData
{
    public CurrencyType CurrencyType { get; set; }

    /// <summary>Digits after the point of an abbreviated amount; negative switches abbreviation off.</summary>
    public int DecimalsCount { get; set; }

    /// <summary>The largest amount as decimal text, in thousandths for the multiplied currencies.</summary>
    public string? MaxValue { get; set; }

    public string Id => CurrencyType.ToString();
}
