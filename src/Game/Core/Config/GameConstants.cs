/*
 * Gathers time spans, tap thresholds and the string keys by which music, sounds and speech are
 * found. The code holds no logic: callers pass a key on to whatever looks it up. What counts is
 * the value of a key, not the name of its constant, so renaming a constant is harmless while
 * changing its text breaks the match with the audio table. The numbers are used in arithmetic and
 * comparisons by the callers.
 */
namespace Korvalith.Game.Core.Config;

/// <summary>Times, thresholds and the keys of the audio table that features share.</summary>
public static class GameConstants
{
    public const int SECOND = 1;
    public const int SECONDS_IN_MINUTE = 60;
    public const int SECONDS_IN_HOUR = 3600;
    /// <summary>
    /// Multiplied by SECONDS_IN_HOUR this gives 86400, a full day and one second more than
    /// SECONDS_IN_DAY. The two are not interchangeable.
    /// </summary>
    public const int HOURS_IN_DAY = 24;

    /// <summary>The length of the daily cooldowns: one second short of a day, so that they never skip a date.</summary>
    public const int SECONDS_IN_DAY = 86399;

    public const float THRESHOLD = 0.0001f;
    /// <summary>
    /// Lies above AVERAGE_TAP_THRESHOLD. Code that asks whether a value reaches either limit has to
    /// test this one first, because a value of 3 passes both.
    /// </summary>
    public const float FAST_TAP_THRESHOLD = 2f;
    public const float AVERAGE_TAP_THRESHOLD = 0.5f;

    /// <summary>The loading tooltips are numbered from the first index up to, not including, the second.</summary>
    public const int MinTooltopIndex = 0;
    /// <summary>
    /// Exclusive, so the last index is 25 and there are 26 tooltips in all. A tooltip added at
    /// index 26 needs this raised to 27.
    /// </summary>
    public const int MaxTooltopIndex = 26;
    /// <summary>
    /// Only the stem that the tooltips share; the index is not part of it.
    /// </summary>
    public const string TooltipKey = "loadingTooltip";

    /// <summary>
    /// Order matters to whoever steps through the list: tap1 comes before tap2. The two keys are
    /// declared further down, which is fine because constants are fixed at compile time and do not
    /// depend on the order of initialization.
    /// </summary>
    public static readonly IReadOnlyList<string> TAP_SEQUENCE = [SOUND_TAP1, SOUND_TAP2];

    public const string MUSIC_CONCERT1 = "musicConcert1";
    public const string MUSIC_CONCERT2 = "musicConcert2";
    /// <summary>
    /// The value is spelt "musicStudio1", unlike the constant, and the value is what a lookup
    /// compares.
    /// </summary>
    public const string MUSIC_STUUDIO1 = "musicStudio1";
    public const string MUSIC_STUUDIO2 = "musicStudio2";

    public const string SOUND_CONCERT_SUCCESS = "concertSuccess";
    public const string SOUND_CONCERT_FAIL = "concertFailure";
    /// <summary>
    /// The trailing underscore belongs to the value, here and in the purchase key below. Removing
    /// it would change every key that is built on it.
    /// </summary>
    public const string SOUND_INSTRUMENT_UPGRADE = "upgradeInstrument_";
    public const string SOUND_INSTRUMENT_PURCHASE = "purchaseInstrument_";
    /// <summary>
    /// Starts with a capital, unlike its neighbours, which matters wherever keys are compared by
    /// case.
    /// </summary>
    public const string SOUND_GENERAL = "General";
    public const string SOUND_LOOTBOX_APPEAR = "lootboxAppear";
    public const string SOUND_LOOTBOX_OPEN = "lootboxOpen";
    public const string SOUND_LOOTBOX_WIN_MANAGER = "lootManager";
    public const string SOUND_TAKE_PRESTIGE = "takePrestige";
    public const string SOUND_TAKE_CASH = "takeCash";
    public const string SOUND_TAKE_STARS = "takeStars";
    public const string SOUND_TAKE_HARD = "takeHard";
    public const string SOUND_POPUP_CLOSE = "popupClose";
    public const string SOUND_POPUP_OPEN = "popupOpen";
    public const string SOUND_MAIN_TAB_SWITCH = "switchTab";
    public const string SOUND_BUTTON = "button";
    public const string SOUND_STUDIO_SWITCH = "switchStudio";
    public const string SOUND_TAP1 = "tap1";
    public const string SOUND_TAP2 = "tap2";
    public const string SOUND_TAP_FAST = "tap_fast";
    public const string SOUND_TAP_AVERAGE = "tap_average";
    public const string SOUND_PHONE_APPEAR = "phoneNotification";
    public const string SOUND_CAMERA_SHUTTER = "camera_shutter";
    public const string SOUND_NEW_LABEL = "newLabel";
    public const string SOUND_COMPLETE_EVENT_TASK = "eventTaskComplete";
    public const string SOUND_PUT_CLOTHES_ON = "clothesOn";
    public const string SOUND_BUILDING_BUY = "buildBuy";
    public const string SOUND_BUILDING_BUY_BACKGROUND = "buildBuyBackground";
    public const string SOUND_BUILDING_UPGRADE = "buildUpgrade";
    public const string SOUND_WHEEL_FORTUNE_SPIN = "wheel_fortune_spin";
    public const string SOUND_DONATE = "donate";
    public const string SOUND_TAKE_GIFT = "takeGift";

    /// <summary>
    /// The N in these keys is a literal letter and no place to fill, unlike the {0} of a format.
    /// They go to the lookup as they stand.
    /// </summary>
    public const string CasinoNSpins2 = "casino_N_spins_second_2";
    public const string CasinoNSpins1 = "casino_N_spins_second_1";
    public const string CasinoNSpins10 = "casino_N_spins_second_10";
    public const string CasinoNSpinsSingle = "casino_N_spins_single";
    /// <summary>
    /// Also the beginning of the four keys above, so only an exact comparison tells them apart.
    /// </summary>
    public const string CasinoNSpins = "casino_N_spins";
    public const string CasinoOneSlotStop = "casino_one_slot_stop";
    public const string CasinoRouletteStop = "casino_roulette_stop";
    public const string CasinoRouletteSpin1 = "casino_roulette_spin_second_1";
    public const string CasinoRouletteSpin2 = "casino_roulette_spin_second_2";
    public const string CasinoRouletteSpin10 = "casino_roulette_spin_second_10";
    public const string CasinoRouletteLaunch = "casino_roulette_launch";
    public const string CasinoChestReward = "casino_chest_reward";

    public const string DiceRoll = "dice_roll";
    public const string DiceStop = "dice_stop";
    public const string DiceStartEffect = "dice_start_effects";
    public const string DiceButton = "dice_button";

    /// <summary>
    /// The speech values follow no common pattern: some end in a digit, and their capitals vary.
    /// Copy them exactly rather than deriving them from the constant's name.
    /// </summary>
    public const string SPEECH_QUONTO_FIRST_DIALOG = "QuontoFirstDialog";
    public const string SPEECH_QUONTO_START_TAPPING = "QuontoStartTapping";
    public const string SPEECH_QUONTO_KEEP_TAPPING = "KeepTappingontheScreen2";
    public const string SPEECH_QUONTO_THATS_HOW_DONE = "ThatsHowItsDone";
    public const string SPEECH_QUONTO_BUY_INSTRUMENTS = "LetsBuySomeInstruments2";
    public const string SPEECH_QUONTO_ITS_SHOWTIME = "AightItsShowtime2";
    public const string SPEECH_QUONTO_HELL_YEAH = "HellYea";
    public const string SPEECH_QUONTO_TIME_TO_UPGRADE_STUDIO = "Timetoupgradethatstudio";
    public const string SPEECH_QUONTO_BUY_ESTATE = "Letsbuysomerealestate";
    public const string SPEECH_QUONTO_WELCOME_SHOP = "Welcometotheshop2";
    public const string SPEECH_QUONTO_YO_3 = "Yo3";
    public const string SPEECH_QUONTO_NOT_BAD_KID = "Notbadkid2";
    public const string SPEECH_QUONTO_COME_ON_NOW = "AwwComeonNow2";
    public const string SPEECH_QUONTO_TIME_NEW_LABEL = "Timetostartanewlabel";
    public const string SPEECH_QUONTO_LETS_GET_STARTED = "LetsGetStarted2";
    public const string SPEECH_MANAGER = "managerOnClick";
}
