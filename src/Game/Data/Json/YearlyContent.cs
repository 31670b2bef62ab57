using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Korvalith.Game.Data.Json;

/// <summary>
/// Lets shipped tables come round every year, though their rows hold dates and ids for one time only. An entry of a list or a member's name
/// that mentions <c>{year}</c> stands for one of each year. <c>{easter}</c>, or <c>{easter-4}</c> for four days before, is the date in that year.
/// </summary>
internal static partial class YearlyContent
{
    private const string YearMark = "{year}";
    private const int YearsAhead = 4;

    /// <summary>Whether anything in the file comes round.</summary>
    public static bool IsIn(ReadOnlySpan<byte> json) => json.IndexOf("{year}"u8) >= 0;

    /// <param name="json">A table as people write it.</param>
    /// <param name="presentYear">Events that began last year may still run.</param>
    /// <exception cref="JsonException">The text is no table.</exception>
    public static byte[] Spread(ReadOnlySpan<byte> json, int presentYear)
    {
        var options = new JsonDocumentOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
        var years = Enumerable.Range(presentYear - 1, YearsAhead + 2).ToArray();
        return JsonSerializer.SerializeToUtf8Bytes(Spread(JsonNode.Parse(json, documentOptions: options), years));
    }

    private static JsonNode? Spread(JsonNode? node, int[] years) => node switch
    {
        JsonArray list => new JsonArray([.. list.SelectMany(entry => Mentions(entry) ? years.Select(year => Date(entry, year)) : [Spread(entry, years)])]),
        JsonObject group => new JsonObject(group.SelectMany(member => member.Key.Contains(YearMark)
            ? years.Select(year => KeyValuePair.Create(Date(member.Key, year), Date(member.Value, year)))
            : [KeyValuePair.Create(member.Key, Spread(member.Value, years))])),
        _ => node?.DeepClone(),
    };

    private static bool Mentions(JsonNode? entry) => entry?.ToJsonString().Contains(YearMark) == true;

    private static JsonNode? Date(JsonNode? node, int year) => node is null ? null : JsonNode.Parse(Date(node.ToJsonString(), year));

    private static string Date(string text, int year) => EasterMark().Replace(text.Replace(YearMark, year.ToString(CultureInfo.InvariantCulture)), match =>
    {
        var days = match.Groups[1].Value is { Length: > 0 } offset ? int.Parse(offset, CultureInfo.InvariantCulture) : 0;
        return EasterOf(year).AddDays(days).ToString("dd'.'MM'.'yyyy", CultureInfo.InvariantCulture);
    });

    /// <summary>The Sunday after the first full moon of spring, by the rule of the Gregorian calendar.</summary>
    private static DateOnly EasterOf(int year)
    {
        var century = year / 100;
        var moonShift = ((8 * century) + 13) / 25;
        var golden = year % 19;
        var epact = ((19 * golden) + century - (century / 4) - moonShift + 15) % 30;
        epact -= epact == 29 || (epact == 28 && golden > 10) ? 1 : 0;
        var fullMoon = new DateOnly(year, 3, 21).AddDays(epact);
        return fullMoon.AddDays(7 - (int)fullMoon.DayOfWeek);
    }

    [GeneratedRegex(@"\{easter([+-]\d+)?\}")]
    private static partial Regex EasterMark();
}
