/*
 * Holds fixed texts, lookup keys, markup tags and separator characters for labels. They are
 * compile-time constants, so code in another assembly keeps the old value until it is built again.
 */
namespace Korvalith.Game.Data.Utils;

public static partial class LabelsContainer
{
    public const string MANAGER_UPGRADES_ENDS = "Max level!";
    /// <summary>
    /// The space at the end is part of the label, so a number can follow directly.
    /// </summary>
    public const string SCORE = "Score: ";
    /// <summary>
    /// Begins with a space because it is meant to follow a number; trimming it would glue the two
    /// together.
    /// </summary>
    public const string MANAGER_NOT_ENOUGH_EXPERIENCE = " more managers needed!";
    public const string SPACE = " ";
    public const string MANAGER_NOT_ENOUGH_CASH = " more cash needed!";
    /// <summary>
    /// Markup for a text component that understands sprite tags; elsewhere it would appear as plain
    /// characters.
    /// </summary>
    public const string RESPECT_SPRITE_TAG = "<sprite name=Respect>";
    public const string LOCKED = "Locked";
    public const string CURRENCY_KEY = "Currency";
    public const string TAP_TO_COLLECT_REWARD = "Tap to collect reward";
    public const string TAP_TO_CLOSE = "Tap to close";
    public const string LINE_BREAK_TAG = "<br>";
    public const string LEVEL = "Level";
    public const string MOTTO_KEY = "Motto";
    public const string DAY = "Day";
    public const string PROFESSION_KEY = "Profession";
    public const string BIND_TO_SLOT = "BIND TO SLOT";
    public const string YOUR_KEY = "Your";
    public const string REPLACE_SLOT = "REPLACE";
    public const string MAX_LABEL_KEY = "maxLabel";
    public const string UNBIND_FROM_SLOT = "UNBIND FROM SLOT";
    public const string MAX_LEVEL = "Max level";
    public const string DESCRIPTION_ZERO_VARIANT_POSTFIX = "Zero";
    /// <summary>
    /// The same character as MULTIPLIER, but a separate constant, so changing one leaves the other
    /// as it is.
    /// </summary>
    public const string VALUE_SIGN = "*";
    public const string ROAD_TO_GLORY_CHEST_NAME = "rtgchestName";
    public const string MULTIPLIER = "*";
    public const string X_VALUE = "x";
    public const string CARDS = "Cards";
    public const string PLUS = "+";
    public const string MANAGERS = "Managers";
    public const string PERCENT = "%";
    public const string BONUS_SEPARATOR = ">>";
    public const string SLASH = "/";
    public const string LOADING = "loading";

    /// <summary>
    /// Equal to DOT today, yet declared apart; a change here doesn't reach the code that uses DOT.
    /// </summary>
    public const char CURRENCY_INTEGER_SEPARATOR = '.';
    public const char KEYS_SEPARATOR = '|';
    public const char DOT = '.';
    public const char SPACE_CHARACTER = ' ';
}
