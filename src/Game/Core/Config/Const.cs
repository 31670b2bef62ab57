using System.Numerics;

namespace Korvalith.Game.Core.Config;

/// <summary>Values that many features share and none owns.</summary>
public static partial class Const
{
    public const string PreloaderScene = "Preloader";
    public const string MenuScene = "Menu";
    public const string GameScene = "Game";

    public const long SecondsInDay = 86400;
    public const int SecondsInHour = 3600;
    public const double MinTime = 0.0;

    /// <summary>The game clock moves on once this many seconds of ticks have gathered.</summary>
    public const double DefaultPassedTime = 1.0;

    /// <summary>The multiplied currencies are held in thousandths.</summary>
    public const uint CurrencyMultiplier = 1000;

    /// <summary>Digits that one suffix of an abbreviated amount stands for.</summary>
    public const int StepDigits = 3;

    /// <summary>The most that a player can hold of a currency without a limit of its own.</summary>
    public static readonly string MAX_CURRENCY_VALUE = "1" + new string('0', 372);

    public static readonly BigInteger MAX_BIGINTEGER_INT = int.MaxValue;
    public const int BASE_NUMBER_FOR_EXPONENT = 10;
    public const string INFINITY_STRING = "Infinity";
    public const string PLUS_STRING = "+";
    public const char PLUS_CHAR = '+';

    public const int DefaultLevel = 0;
    public const int DefaultLevelStep = 1;
    public const int DefaultDay = 1;
    public const int MinExperience = 0;
    public const float MinBonusValue = 0f;
    public const float DefaultBonusValue = 1f;
    public const float DefaultPercents = 100f;

    public const float TopLayoutPosition = 1f;
    public const float BottomLayoutPosition = 0f;
    public const float TutorialSpeechFadeOutTime = 0.1f;

    /// <summary>How balance data writes the dates of events, in UTC.</summary>
    public const string DateTimeParseFormat = "dd'.'MM'.'yyyy HH':'mm";

    public const int SlotsCount = 3;
    public const int DiceCount = 3;
    public const int FreeSpinAmount = 1;
    public const string Delimiter = "_";

    public const float DefaultGameOfferEndTime = 0f;
    public const int DefaultMarketingEventIndex = -1;
    public const int InvalidPushNotificationDelay = -1;

    /// <summary>The version of a progress that was never saved.</summary>
    public const int DEFAULT_PLAYER_DATA_VERSION = -2;

    /// <summary>A server copy with this version always lets the player choose.</summary>
    public const int PLAYER_DATA_VERSION_FOR_REPLACE = -1;

    public const string DEFAULT_GAME_DATA_VERSION = """{"Major":-1,"Minor":-1}""";

    public const string PROD_ENV = "PROD";
    public const string DEV_ENV = "DEV";
    public const string TEST_ENV = "TEST";

    /// <summary>Stands in for the advertising id where the device has none.</summary>
    public const string AdsIdForNotSupportedPlatforms = "6b6f7276616c697468000001";
}
