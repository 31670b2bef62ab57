/*
 * Holds the literal texts and separator characters that code building or reading labels and ids
 * must agree on.
 */
namespace Korvalith.Game.Data.Utils;

/// <summary>Fixed texts and separators of labels, localization keys and ids.</summary>
public static partial class LabelsContainer
{
    public const string DESCRIPTION_KEY = "Description";
    public const string ZERO = "0";
    public const string NAME_KEY = "Name";
    public const string TIME_FORMAT_KEY = "timeSpansShort";
    /// <summary>
    /// GameExtensions.IsDefault compares this with a date's invariant text, so its layout must stay
    /// exactly that of the invariant culture.
    /// </summary>
    public const string DEFAULT_DATE_TIME = "01/01/1601 00:00:00";
    public const string NICKNAME_DEFAULT = "Rapper";
    public const string SHORT_TERM_EVENT_PREFIX = "STE";
    public const string TITLE_KEY = "Title";
    public const string RULES_KEY = "Rules";

    public const char CURRENCY_FRACTIONAL_SEPARATOR = '.';
    public const char ABBREVIATIONS_SEPARATOR = ',';
    public const char TIME_SEPARATOR = ':';
    /// <summary>
    /// GameExtensions joins ids with this and splits them again, so a record whose own id contains
    /// it can't be matched as one part.
    /// </summary>
    public const char IDS_SEPARATOR = '_';
    public const char ZERO_CHAR = '0';
    public const char NICKNAME_SEPARATOR = '#';
}
