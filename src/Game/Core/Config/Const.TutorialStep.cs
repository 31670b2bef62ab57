/*
 * Supplies the step names that analytics receives during the tutorial, so that each step is spelt
 * in one place. Most entries are finished names. Those ending in Format hold one {0}, which the
 * caller fills before sending. As constants they have no state and need no set-up.
 */
namespace Korvalith.Game.Core.Config;

public static partial class Const
{
    /// <summary>The names under which analytics hears of tutorial steps; those with a place are formats.</summary>
    public static class TutorialStep
    {
        public const string TextSkipped = "TextSkipped";
        public const string VideoSkipped = "VideoSkipped";
        public const string TapAnywhere = "TapAnywhere";
        /// <summary>
        /// Has to pass through string.Format first: with "Shop" it gives "ScreenShopSelected". Sent
        /// unfilled, the braces would become part of the name.
        /// </summary>
        public const string ScreenSelectedFormat = "Screen{0}Selected";
        public const string PurchaseButtonPressed = "PurchaseButtonPressed";
        public const string InstrumentPurchased = "InstrumentPurchased";
        public const string StudioPurchased = "StudioPurchased";
        public const string BuildingPurchased = "BuildingPurchased";
        public const string LootboxPurchased = "LootboxPurchased";
        public const string LootboxOpened = "LootboxOpened";
        public const string WindowOpenedFormat = "Window{0}Opened";
        public const string WindowHidFormat = "Window{0}Hid";
        /// <summary>
        /// The place comes first here, so "Daily" gives "DailyRewardCollected".
        /// </summary>
        public const string RewardCollectedFormat = "{0}RewardCollected";
        public const string ManagerUpgraded = "ManagerUpgraded";
        public const string MassUpgradeButtonPressed = "MassUpgradeButtonPressed";
        public const string InstrumentUpgraded = "InstrumentUpgraded";
        public const string StudioSwitched = "StudioSwitched";
        public const string ConcertEnded = "ConcertEnded";
        /// <summary>
        /// Takes a count: 5 gives "ScreenTap5Times", a separate step name for each number.
        /// </summary>
        public const string ScreenTapFormat = "ScreenTap{0}Times";
        public const string SongCreated = "SongCreated";
        public const string StartNewLabelButtonPressed = "StartNewLabelButtonPressed";
        public const string PrestigeResetApplied = "PrestigeResetApplied";
        public const string WheelOfFortuneSpinningStarted = "WheelOfFortuneSpinningStarted";
        public const string WheelOfFortuneBonusAdded = "WheelOfFortuneBonusAdded";
    }
}
