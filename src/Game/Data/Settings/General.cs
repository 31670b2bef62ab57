/*
 * Holds settings that are shared across the game: texts, notifications, sounds, the start of a new
 * game, offline income and a wide record of single values. Rows of tables implement IRegistryData
 * and derive their Id from another property; the other classes are single records or parts nested
 * in them, without an id. Apart from those ids nothing is computed here. A value that was left out
 * stays at zero, empty or its initializer, and raises no error.
 */
namespace Korvalith.Game.Data.Settings;

/// <summary>
/// Pairs a level with a value. Without an id it cannot be a table row, only an entry of another
/// record's array.
/// </summary>
public sealed class LevelSettings
{
    public int Level { get; set; }
    public double Value { get; set; }
}

/// <summary>A text of one language.</summary>
public sealed class LocalizationSettings : IRegistryData
{
    /// <summary>
    /// Computed, so it has no setter: loading fills Key, and the id follows. A key that occurs
    /// twice does not fail, because GetById and ToDictionary both take the first row.
    /// </summary>
    public string Id => Key;
    public string Key { get; set; } = "";
    public string Value { get; set; } = "";
}

/// <summary>When and how often a kind of notification comes; times in seconds.</summary>
public sealed class LocalPushNotificationSettings : IRegistryData
{
    /// <summary>
    /// The enum member's name is the id, so renaming a member changes the id too, and a second row
    /// of the same type is not found by GetById. A number without a member yields its digits, such
    /// as "99".
    /// </summary>
    public string Id => Type.ToString();
    public PushNotificationType Type { get; set; }
    public int DelayBefore { get; set; }
    public int DelayAfter { get; set; }
    public int Interval { get; set; }
    public int RepeatTimes { get; set; }
    public int Priority { get; set; }
    public int IdleTime { get; set; }
}

/// <summary>A sound; the key is also its file's name.</summary>
public sealed class AudioSettings : IRegistryData
{
    /// <summary>
    /// Path plays no part in the id: two sounds with the same key in different folders collide, and
    /// lookups return the first.
    /// </summary>
    public string Id => Key;
    public string Key { get; set; } = "";
    public AudioType Type { get; set; }
    public string Description { get; set; } = "";
    public string Path { get; set; } = "";
}

/// <summary>What a new game starts with.</summary>
public sealed class StartupSettings
{
    /// <summary>
    /// All the lists start empty, so a list missing from the data grants nothing instead of failing
    /// on enumeration.
    /// </summary>
    public CurrencyRewards[] CurrencyAmounts { get; set; } = [];
    public string[] StartChests { get; set; } = [];
    public string[] StartBuildings { get; set; } = [];
    public string[] StartStudios { get; set; } = [];
    public string[] StartTemporaryEffects { get; set; } = [];
    public string[] StartAvatarItems { get; set; } = [];
}

/// <summary>A tier of offline income, up to an hour mark.</summary>
public sealed class OfflineSettings
{
    /// <summary>
    /// Counted from the start of the absence, not from the previous tier. With marks at 2 and 8,
    /// ten hours away give two hours at the first factor, six at the second and two that earn
    /// nothing.
    /// </summary>
    public int OfflineHours { get; set; }

    /// <summary>Factor of the income earned within the tier.</summary>
    public float Divider { get; set; }
}

/// <summary>Values that no single feature owns.</summary>
public sealed class GeneralSettings
{
    public int CasinoFreeAttempts { get; set; }
    public string[] SlotMachineChestIds { get; set; } = [];
    /// <summary>
    /// Keeps the build's value, while unmarked neighbours such as SpinSlotsPrice can change with
    /// new balance data. Code that copies an unmarked value early may therefore hold an outdated
    /// one.
    /// </summary>
    [KeepShipped] public int[] SlotMachineMultipliers { get; set; } = [];
    /// <summary>
    /// An amount means little without its currency, which is the next property. Change the two
    /// together, because a currency left out silently reads as the enum's zero member.
    /// </summary>
    public double SpinSlotsPrice { get; set; }
    public CurrencyType SpinSlotsCurrencyType { get; set; }
    public float MapGiftRechargeTime { get; set; }
    public string ShopFreeChestId { get; set; } = "";
    public string ShopFreeChestForAdId { get; set; } = "";
    public int MaxManagerSlotsCount { get; set; }
    public UpgradeCategories[] CashSourcesUpgradeCategories { get; set; } = [];
    public int[] BuildingMilestoneLevels { get; set; } = [];
    public int MaxInstrumentsLevel { get; set; }
    public string[] WheelBonuses { get; set; } = [];

    /// <summary>By rising hour mark; time after the last tier earns nothing.</summary>
    public OfflineSettings[] OfflineSettings { get; set; } = [];

    public string[] Sms { get; set; } = [];

    /// <summary>Suffixes of large amounts, separated by commas.</summary>
    public string Abbreviations { get; set; } = "";

    public double AbilityTalentValueByTap { get; set; }
    public double AbilityPrestigeValueByTap { get; set; }
    public double[] GameplayEventMinutes { get; set; } = [];
    public string[] ChestGroupIdsWhereManagersNotFiltered { get; set; } = [];

    /// <summary>Seconds.</summary>
    public double TapCooldown { get; set; }

    public int BaseTapCash { get; set; }
    public float ConcertResetForAdSecondsCooldown { get; set; }
    public CurrencyType InstrumentUpgradeCurrencyType { get; set; }

    /// <summary>Currencies held in thousandths.</summary>
    public CurrencyType[] MultipliedCurrencyTypes { get; set; } = [];

    /// <summary>
    /// Studio and concert have separate lists, so an ability that is to pause in both must be named
    /// in both.
    /// </summary>
    public string[] AbilityIdsPausedOnStudio { get; set; } = [];
    public string[] AbilityIdsPausedOnConcert { get; set; } = [];
    public string[] AdMarketingEventsIds { get; set; } = [];
    /// <summary>
    /// Manager marketing events have their own pair of cooldowns below; changing this pair leaves
    /// theirs as it is.
    /// </summary>
    public double StartCooldownForMarketingEvent { get; set; }
    public double CooldownBetweenMarketingEvents { get; set; }
    public double StartCooldownForManagerMarketingEvent { get; set; }
    public double CooldownBetweenManagerMarketingEvents { get; set; }
    public CurrencyType[] CurrencyTypesForMarketingIncomeMultiplier { get; set; } = [];
    public double AdsMarketingEventsResetLevelTime { get; set; }
    public double IgnoreOfflineSeconds { get; set; }
    [KeepShipped] public string AllowedSigns { get; set; } = "";
    [KeepShipped] public int MinNicknameSignsCount { get; set; }
    [KeepShipped] public int MaxNicknameSignsCount { get; set; }
    /// <summary>
    /// Whole hours only, so a limit such as half past eight cannot be expressed.
    /// </summary>
    [KeepShipped] public int PushAllowedStartHours { get; set; }
    [KeepShipped] public int PushAllowedEndHours { get; set; }
    [KeepShipped] public string[] PrestigeResetBonuses { get; set; } = [];

    // Balance tables may name all that follows, but nothing reads it. How often progress is saved, for instance, is up to SavePlayerDataRule.
    public string[] BaseManagers { get; set; } = [];
    public string[] BaseBuildings { get; set; } = [];
    public int InstrumentLevelsMilestoneAmount { get; set; }
    public float ReplaceQuestForFreeTime { get; set; }
    public float SkipQuestPriceResetTime { get; set; }
    public CurrencyType ReplaceQuestCurrencyType { get; set; }
    public float ReplaceQuestPrice { get; set; }
    public CurrencyType SkipQuestTimeCurrencyType { get; set; }
    public float[] SkipQuestTimePrices { get; set; } = [];
    public int QuestRestoreSeconds { get; set; }
    public double InstrumentHypeModifier { get; set; }
    public double InstrumentTapHypeModifier { get; set; }
    public double InstrumentUpgradePriceModifier { get; set; }
    public double InstrumentTapPowerModifier { get; set; }
    /// <summary>
    /// The mark stands on the property and therefore covers the array with all its entries;
    /// LevelSettings carries no marks of its own.
    /// </summary>
    [KeepShipped] public LevelSettings[] InstrumentUpgradePriceGates { get; set; } = [];
    [KeepShipped] public float GameOfferLifeTime { get; set; }
    [KeepShipped] public float TickTime { get; set; }
    [KeepShipped] public float DoubleCashBonusLength { get; set; }
    [KeepShipped] public int HarvestTimeToGenerateFans { get; set; }
    [KeepShipped] public double PhoneDisplayDuration { get; set; }
    [KeepShipped] public double PhoneHidingTime { get; set; }
    [KeepShipped] public string SmsTempBonusId { get; set; } = "";
    [KeepShipped] public string SmsDescription { get; set; } = "";
    [KeepShipped] public CurrencyType CurrencyType { get; set; }
    /// <summary>
    /// Text, unlike the numeric prices around it, so it has to be parsed before any arithmetic.
    /// </summary>
    [KeepShipped] public string QuestRestorePrice { get; set; } = "";
    [KeepShipped] public int QuestsMaxSlotsCount { get; set; }
    [KeepShipped] public int QuestsCompletedCacheCount { get; set; }
    [KeepShipped] public int MarketingEventsConcertsCondition { get; set; }
    [KeepShipped] public int BaseFactionChestCost { get; set; }
    [KeepShipped] public int FactionChestCostMultiplier { get; set; }
    [KeepShipped] public float FansMultiplier { get; set; }
    [KeepShipped] public int OpenInvestmentsFansAmount { get; set; }
    [KeepShipped] public int OpenCareerPathsFansAmount { get; set; }
    [KeepShipped] public float InvestmentPriceMultiplier { get; set; }
    [KeepShipped] public float InvestmentPriceBasePow { get; set; }
    [KeepShipped] public float InvestmentsUpgradesVisibleCount { get; set; }
    [KeepShipped] public int MinigameDefaultTicketsAmount { get; set; }
    [KeepShipped] public int MinigameTicketRechargeSeconds { get; set; }
    [KeepShipped] public int RestoreAllMinigameTicketsPrice { get; set; }
    [KeepShipped] public CurrencyType RestoreAllMinigameTicketsCurrency { get; set; }
    [KeepShipped] public float InstrumentsTapPowerCoefficient { get; set; }
    /// <summary>
    /// The initializer stands unless loaded data sets another value: 3000 seconds are 50 minutes.
    /// Most properties here have no such fallback and start at zero or empty.
    /// </summary>
    [KeepShipped] public int AuthTokenRefreshSeconds { get; set; } = 3000;
    [KeepShipped] public int SaveProfileInterval { get; set; } = 10;
    [KeepShipped] public ScreenType DefaultScreenType { get; set; }
    [KeepShipped] public CurrencyType BuildingPurchaseCurrencyType { get; set; }
    [KeepShipped] public float PricePercentToUnlockNextBuilding { get; set; }
    [KeepShipped] public int SpecialBuildingSlotsCount { get; set; }
    [KeepShipped] public int BaseCurrencySlotPrice { get; set; }
    [KeepShipped] public BonusSettings[] CurrencySlotsBonuses { get; set; } = [];
    [KeepShipped] public int SpecialBuildingNumber { get; set; }
    [KeepShipped] public UpgradeCategories[] BuildingUpgradeCategories { get; set; } = [];
    [KeepShipped] public int ManagersPresetsCount { get; set; }
    [KeepShipped] public string[] MarketingEventsSequence { get; set; } = [];
    /// <summary>
    /// This price and its currency are unmarked amid marked neighbours, so new balance data may
    /// replace both. Adding the mark to only one could pair a new amount with an old currency.
    /// </summary>
    public double AbilityRechargePricePerMinute { get; set; }
    public CurrencyType AbilityRechargePriceCurrencyPerMinute { get; set; }
    [KeepShipped] public string[] GameOffersIdsWithAvatarItems { get; set; } = [];
}
