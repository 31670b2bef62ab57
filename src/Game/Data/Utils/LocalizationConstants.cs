/*
 * Holds localization keys as compile-time constants, so that callers name a text without spelling
 * its key. The outer class keeps general keys and the nested classes group others by feature;
 * nothing here looks a text up. The value, not the constant's name, has to match the localization
 * data, and the two can differ widely, as with UNLOCK_MANAGERS and unlockAccessToCharacters.
 * Constants are copied into the code that uses them, so other assemblies must be rebuilt after a
 * value changes.
 */
namespace Korvalith.Game.Data.Utils;

/// <summary>Localization keys that the code asks for by name.</summary>
public static class LocalizationConstants
{
    public const string FREE_CASINO_ATTEMPTS_UNAVAILABLE_KEY = "freeGamesCasinoAwaiting";
    public const string UNLOCKS_AT_LEVEL = "unlocksAtLevel";
    public const string STARTING_CONCERT = "concertCountdown";
    public const string FREE_CHEST = "freeChest";
    public const string DAILY_FREE_CHEST = "dailyFreeChest";
    public const string EVENT_ENDS_IN = "eventEndsIn";
    public const string NEXT_BONUS_VALUE_FORMAT = "gameEventGetBonusNow";
    public const string CURRENT_BONUS_VALUE_FORMAT = "gameEventCurrentBonus";
    public const string FINAL_BONUS_VALUE = "gameEventFinalBonus";
    public const string UNLOCK_MANAGERS = "unlockAccessToCharacters";
    public const string QUEST_WINDOW_TITLE = "cityQuestsWindowTitle";
    public const string QUANTITY_DESCRIPTION = "quantityDescription";

    public static class Quest
    {
        /// <summary>
        /// Inside this class the name hides the outer QUEST_WINDOW_TITLE. Both hold the same key,
        /// so a change to one has to be made to the other as well.
        /// </summary>
        public const string QUEST_WINDOW_TITLE = "cityQuestsWindowTitle";
        public const string DAILY_MISSION_FULL_MESSAGE = "dailyMissionFullMessage";
    }

    /// <summary>
    /// The keys come in pairs, a title ending in Name and a description ending in Desc, one pair
    /// for new quests and one for a completed quest.
    /// </summary>
    public static class Quests
    {
        public const string GO_TO_MAP_NEW_QUESTS_TITLE = "cityQuestsNewName";
        public const string GO_TO_MAP_NEW_QUESTS_DESCRIPTION = "cityQuestsNewDesc";
        public const string GO_TO_MAP_COMPLETED_QUEST_TITLE = "cityQuestDoneName";
        public const string GO_TO_MAP_COMPLETED_QUEST_DESCRIPTION = "cityQuestDoneDesc";
    }

    public static class InGameEvent
    {
        public static class Boxing
        {
            public const string BOXING_BRISKO_WON = "boxingBriskoWon";
            public const string BOXING_BRISKO_LOST = "boxingBriskoLost";
            public const string BOXING_PLAYER_WON = "boxingPlayerWon";
            public const string BOXING_PLAYER_LOST = "boxingPlayerLost";
            public const string BOXING_IT_HAPPENED = "boxingItHappened";
            public const string BOXING_STARTED = "boxingStarted";
            public const string BOXING_RATIO = "boxingRatio";
            public const string BOXING_YOUR_BET_IS = "boxingYourBetIs";
            public const string BOXING_EXPECTED_REWARD = "boxingExpectedReward";
            public const string BOXING_RULES = "boxingRules";
        }
    }

    public static class WheelOfFortune
    {
        /// <summary>
        /// The three keys differ only in their last digit, so a mixed-up digit still names another
        /// of these texts and raises no compile error.
        /// </summary>
        public const string DefaultDescriptionKey = "mediaEndorsmentDescription1";
        public const string BonusDescriptionKey = "mediaEndorsmentDescription2";
        public const string ExtendedDescriptionKey = "mediaEndorsmentDescription3";
    }

    public static class WelcomeBack
    {
        public static class Gift
        {
            public const string DESCRIPTION = "WBGiftDescription";
            public const string LAST_DAY_DESCRIPTION = "WBGiftLastDayDescription";
        }
    }

    /// <summary>
    /// These keys begin with the same letters as LabelsContainer.SHORT_TERM_EVENT_PREFIX but are
    /// written out in full, so changing that prefix doesn't change them.
    /// </summary>
    public static class STEvent
    {
        public const string MILESTONE_LABEL_DESC = "STEMilestoneCollectDisksDescription";
        public const string RANING_VALUE = "STERankingValue";
        public const string RANING_TITLE = "STERankingTitle";
        public const string ACTIVE_PAHSE = "STEActivePhaseEndsIn";
        public const string DOWNTIME_PAHSE = "STEDowntimePhaseEndsIn";
    }

    public static class Ads
    {
        public const string EXTEND_CONCERT_ADS = "extendConcertForAd";
        public const string EXTEND_CONCERT_NO_ADS = "extendConcertNoAds";
        /// <summary>
        /// The two wheel keys for the case without ads are independent of those in WheelOfFortune;
        /// a change to one set doesn't reach the other.
        /// </summary>
        public const string DEFAULT_DESC_WOF_NO_ADS = "WoFDefaultDescriptionNoAds";
        public const string BONUS_DESC_WOF_NO_ADS = "WoFBonusDescriptionNoAds";
    }

    public static class Networking
    {
        public const string NETWORK_ERROR_TITLE = "networkError";
        public const string NETWORK_ERROR_MESSAGE = "networkErrorMessage";
    }
}
