using System.Globalization;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    private const string DefaultTimeUnits = "d:h:m:s";
    private const int MinutesShownAlone = 10;

    /// <summary>The two largest units of a time, such as 2d 5h.</summary>
    /// <param name="span">The time to show.</param>
    /// <param name="units">The labels of days, hours, minutes and seconds, separated by colons.</param>
    public static string ToShortFormat(this TimeSpan span, string? units)
    {
        var labels = units?.Split(LabelsContainer.TIME_SEPARATOR);
        if (labels?.Length != 4)
        {
            labels = DefaultTimeUnits.Split(LabelsContainer.TIME_SEPARATOR);
        }

        return span switch
        {
            { Days: >= 1 } => $"{span.Days}{labels[0]} {span.Hours}{labels[1]}",
            { Hours: >= 1 } => $"{span.Hours}{labels[1]} {span.Minutes}{labels[2]}",
            { Minutes: >= MinutesShownAlone } => $"{span.Minutes}{labels[2]}",
            { Minutes: 0 } => $"{span.Seconds}{labels[3]}",
            _ => $"{span.Minutes}{labels[2]} {span.Seconds}{labels[3]}",
        };
    }

    /// <summary>Reads the date of an event; blanks around it and a doubled one inside are forgiven.</summary>
    public static bool TryParseDateTime(string? text, out DateTime date) => DateTime.TryParseExact(
        text?.Trim(' ').Replace("  ", " "), Const.DateTimeParseFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out date);

    /// <summary>Turns a name such as CashOnTap into the words cash on tap.</summary>
    public static string SplitByWords(this string text, bool uppercaseFirstLetter)
    {
        var words = string.Concat(text.Select(letter => char.IsAsciiLetterUpper(letter) ? $" {letter}" : $"{letter}"))
            .ToLowerInvariant();
        words = words.StartsWith(' ') ? words[1..] : words;
        return uppercaseFirstLetter && words.Length > 0 ? char.ToUpperInvariant(words[0]) + words[1..] : words;
    }

    /// <summary>The texts that begin with the character, without it.</summary>
    public static string[] RemoveFirstCharacter(this IEnumerable<string?> texts, char character) =>
        [.. texts.Where(text => text?.StartsWith(character) == true).Select(text => text![1..])];

    public static string GetLog<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary) =>
        string.Concat(dictionary.Select(entry => FormattableString.Invariant($"{entry.Key}: {entry.Value}, ")));

    /// <summary>Where a scroll view of equal rows stands when it shows the row.</summary>
    public static float GetScrollNormalizedPosition(int count, int index) => 1f / count * index;

    public static string ConcatStringArray(this IEnumerable<string> texts, string delimiter) => string.Join(delimiter, texts);

    /// <summary>Fills the numbered places of a format.</summary>
    public static string GetStringWithValues(this string format, params object?[] values) =>
        string.Format(CultureInfo.InvariantCulture, format, values);

    public static string ToStringArray<T>(this IEnumerable<T> sequence) =>
        string.Concat(sequence.Select(item => FormattableString.Invariant($"{item}, ")));

    /// <summary>True for the dates that stand for none.</summary>
    public static bool IsDefault(this DateTime date) =>
        date.Ticks == 0 || date.ToString(CultureInfo.InvariantCulture) == LabelsContainer.DEFAULT_DATE_TIME;

    public static bool IsDefault(this Guid id) => id == Guid.Empty;
}
