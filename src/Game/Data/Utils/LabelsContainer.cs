namespace Korvalith.Game.Data.Utils;

/// <summary>Fixed texts and separators of labels, localization keys and ids.</summary>
public static class LabelsContainer
{
    public const string MANAGER_UPGRADES_ENDS = "Max level!";
    public const string SCORE = "Score: ";
    public const string MANAGER_NOT_ENOUGH_EXPERIENCE = " more managers needed!";
    public const string SPACE = " ";
    public const string MANAGER_NOT_ENOUGH_CASH = " more cash needed!";
    public const string RESPECT_SPRITE_TAG = "<sprite name=Respect>";
    public const string LOCKED = "Locked";
    public const string CURRENCY_KEY = "Currency";
    public const string TAP_TO_COLLECT_REWARD = "Tap to collect reward";
    public const string DESCRIPTION_KEY = "Description";
    public const string TAP_TO_CLOSE = "Tap to close";
    public const string LINE_BREAK_TAG = "<br>";
    public const string ZERO = "0";
    public const string NAME_KEY = "Name";
    public const string LEVEL = "Level";
    public const string MOTTO_KEY = "Motto";
    public const string DAY = "Day";
    public const string PROFESSION_KEY = "Profession";
    public const string BIND_TO_SLOT = "BIND TO SLOT";
    public const string YOUR_KEY = "Your";
    public const string REPLACE_SLOT = "REPLACE";
    public const string MAX_LABEL_KEY = "maxLabel";
    public const string UNBIND_FROM_SLOT = "UNBIND FROM SLOT";
    public const string TIME_FORMAT_KEY = "timeSpansShort";
    public const string MAX_LEVEL = "Max level";
    public const string DESCRIPTION_ZERO_VARIANT_POSTFIX = "Zero";
    public const string VALUE_SIGN = "*";
    public const string ROAD_TO_GLORY_CHEST_NAME = "rtgchestName";
    public const string MULTIPLIER = "*";
    public const string DEFAULT_DATE_TIME = "01/01/1601 00:00:00";
    public const string X_VALUE = "x";
    public const string CARDS = "Cards";
    public const string PLUS = "+";
    public const string MANAGERS = "Managers";
    public const string PERCENT = "%";
    public const string NICKNAME_DEFAULT = "Rapper";
    public const string BONUS_SEPARATOR = ">>";
    public const string SHORT_TERM_EVENT_PREFIX = "STE";
    public const string SLASH = "/";
    public const string TITLE_KEY = "Title";
    public const string RULES_KEY = "Rules";
    public const string LOADING = "loading";

    public const char CURRENCY_FRACTIONAL_SEPARATOR = '.';
    public const char CURRENCY_INTEGER_SEPARATOR = '.';
    public const char ABBREVIATIONS_SEPARATOR = ',';
    public const char TIME_SEPARATOR = ':';
    public const char KEYS_SEPARATOR = '|';
    public const char IDS_SEPARATOR = '_';
    public const char ZERO_CHAR = '0';
    public const char DOT = '.';
    public const char NICKNAME_SEPARATOR = '#';
    public const char SPACE_CHARACTER = ' ';
}
