using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Data.Currencies;

/// <summary>The limits, the units and the display text of every currency.</summary>
public static class CurrencyExtensions
{
    private static readonly CurrencyType[] MultipliedByDefault = [CurrencyType.Cash, CurrencyType.Inspiration, CurrencyType.Hype];

    private static readonly Dictionary<CurrencyType, CurrencySettings?> SettingsCache = [];
    private static readonly Dictionary<CurrencyType, Currency> MaxValuesCache = [];
    private static readonly Abbreviator Abbreviator = new();

    private static CurrencySettings[] _currencySettings = [];
    private static GeneralSettings _generalSettings = new();

    public static void Initialize(CurrencySettings[] currencySettings, GeneralSettings generalSettings)
    {
        _currencySettings = currencySettings;
        _generalSettings = generalSettings;
        ClearCache();
    }

    /// <summary>Call after the settings have changed.</summary>
    public static void ClearCache()
    {
        SettingsCache.Clear();
        MaxValuesCache.Clear();
    }

    public static CurrencySettings? GetSettings(CurrencySettings[] settings, CurrencyType type) =>
        SettingsCache.TryGetValue(type, out var found) ? found : SettingsCache[type] = Find(settings, type);

    public static Currency GetMaxValue(CurrencyType type)
    {
        if (!MaxValuesCache.TryGetValue(type, out var max))
        {
            max = GetMaxValue(GetSettings(_currencySettings, type));
            MaxValuesCache[type] = max;
        }
        return max;
    }

    public static Currency GetMaxValue(CurrencySettings? currencyConfig) =>
        new(IsMaxValueStringCorrect(currencyConfig?.MaxValue) ? currencyConfig!.MaxValue : Const.MAX_CURRENCY_VALUE);

    /// <summary>A limit is digits alone; half a number would read as 0 and empty the wallet.</summary>
    public static bool IsMaxValueStringCorrect(string? currencyMaxValue) =>
        !string.IsNullOrEmpty(currencyMaxValue) && currencyMaxValue.All(char.IsAsciiDigit);

    /// <summary>The total, kept between nothing and the most that a player can hold.</summary>
    public static Currency Sum(this IEnumerable<Currency> array, CurrencyType currencyType) =>
        Currency.Clamp(
            array.Aggregate(Currency.Zero, (sum, amount) => sum + amount), Currency.Zero, GetMaxValue(currencyType));

    /// <summary>Whether amounts of this currency are held in thousandths.</summary>
    public static bool IsMultiplied(this CurrencyType currencyType)
    {
        var types = _generalSettings.MultipliedCurrencyTypes;
        return Array.IndexOf(types.Length > 0 ? types : MultipliedByDefault, currencyType) >= 0;
    }

    /// <summary>The text of an amount as players see it, such as 1.25K.</summary>
    public static string ToAbbreviation(this Currency currency, CurrencyType currencyType) =>
        Abbreviate(Currency.ClampMin(currency, Currency.Zero), currencyType, IsMultiplied(currencyType));

    /// <summary>The text of an amount that counts whole units whatever its currency.</summary>
    public static string ToAbbreviationWithoutDivider(this Currency currency, CurrencyType currencyType) =>
        Abbreviate(currency, currencyType, inThousandths: false);

    /// <summary>Cuts the zeros off the end of a decimal text, and the separator with the last of them.</summary>
    public static string RemoveDecimalZero(string value, char separator)
    {
        var end = value.Length;
        while (end > 0 && value[end - 1] == LabelsContainer.ZERO_CHAR)
        {
            end--;
        }
        return value[..(end > 0 && value[end - 1] == separator ? end - 1 : end)];
    }

    public static bool IsIngameCurrency(this CurrencyType currencyType) => currencyType
        is not (CurrencyType.Nope or CurrencyType.Gems or CurrencyType.Fans or CurrencyType.Creds or CurrencyType.Real);

    public static bool IsResettableCurrency(this CurrencyType currencyType) => currencyType == CurrencyType.Ticket;

    public static TextHintType ToTextHintType(this CurrencyType currencyType) => currencyType switch
    {
        CurrencyType.Cash => TextHintType.CurrencyCash,
        CurrencyType.Hard => TextHintType.CurrencyHard,
        CurrencyType.Prestige => TextHintType.CurrencyPrestige,
        CurrencyType.Inspiration => TextHintType.CurrencyInspiration,
        CurrencyType.Talent => TextHintType.CurrencyTalent,
        CurrencyType.Hype => TextHintType.CurrencyHype,
        CurrencyType.Ticket => TextHintType.CurrencyTicket,
        CurrencyType.STDisk => TextHintType.CurrencySTDisk,
        _ => TextHintType.None,
    };

    private static CurrencySettings? Find(CurrencySettings[] settings, CurrencyType type) =>
        Array.Find(settings, record => record.CurrencyType == type);

    private static string Abbreviate(Currency amount, CurrencyType type, bool inThousandths)
    {
        var decimals = GetSettings(_currencySettings, type)?.DecimalsCount ?? -1;
        return Abbreviator.Text(amount, inThousandths, decimals, _generalSettings.Abbreviations);
    }
}
