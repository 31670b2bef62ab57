/*
 * Holds one snapshot of a player's progress as plain settable members, together with the means to
 * copy it, judge its timestamp and fingerprint it. On a save, PlayerStateInstaller first fills a
 * new instance from the last one through Copy, then each keeper overwrites its own members; on a
 * load the keepers read theirs back. ToString joins a few chosen members into text, and
 * ComputeHash reduces that text to a number. ComputeHash doesn't store its result, so Hash has to
 * be set separately, after the members that ToString reads have their final values.
 */
using System.Reflection;
using System.Text;
using System.Text.Json.Serialization;

namespace Korvalith.Game.Data.Progress;

/// <summary>
/// The whole saved progress of a player. It is built anew at every save and taken apart at every load, never edited in between.
/// Members are stored under these names and in this order, on the device and by the backend.
/// </summary>
public sealed class PlayerData
{
    /// <summary>
    /// Having a setter is what makes a property part of the progress for Copy. A new settable
    /// property is therefore carried over without further work, while the computed IsValid is left
    /// out.
    /// </summary>
    private static readonly PropertyInfo[] Members = [.. typeof(PlayerData).GetProperties().Where(member => member.CanWrite)];
    /// <summary>
    /// These bounds are the years 1 and 9999 in Unix milliseconds, the range that DateTimeOffset
    /// can represent. Both are whole numbers below 2^53, so a double holds them exactly.
    /// </summary>
    private static readonly double FirstDate = DateTimeOffset.MinValue.ToUnixTimeMilliseconds();
    private static readonly double LastDate = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    /// <summary>
    /// PlayerModel writes its own counter here at a save and takes it back at a load.
    /// </summary>
    public long Version { get; set; }
    /// <summary>
    /// Copy brings over the source's value too, so after a copy this still describes the old
    /// progress until it is set again.
    /// </summary>
    public int Hash { get; set; }
    /// <summary>
    /// Unix milliseconds, as the bounds in IsValid show. The default 0 counts as never saved, and
    /// NaN fails as well because every comparison with it is false; a negative value such as -5000,
    /// from a clock set before 1970, passes.
    /// </summary>
    public double Timestamp { get; set; }
    public float GameTime { get; set; }
    public long TotalGameTime { get; set; }
    public int TotalPrestigeTimes { get; set; }
    public int DailyRewardDay { get; set; }
    public long DailyRewardCollectTicks { get; set; }
    public Dictionary<SourceType, string> KeptPrestigePoints { get; set; } = [];
    public int SongLevel { get; set; }
    public int ConcertLevel { get; set; }
    /// <summary>
    /// The empty initializers here and below give code that loops over a list something to loop
    /// over in a new progress, where null would throw.
    /// </summary>
    public string[] PurchasedStudios { get; set; } = [];
    public int UnlockedStudiosCount { get; set; }
    public string? HighestConcertHype { get; set; }
    public string? MarketingLastAdsEventId { get; set; }
    public long MarketingAdsEventResetLevelEndTime { get; set; }
    public ConcertState LastConcertState { get; set; }
    public InstrumentData[] Instruments { get; set; } = [];
    public GameOfferData[] GameOffers { get; set; } = [];
    public ManagerData[] Managers { get; set; } = [];
    public PrestigeItemData[] PrestigeItems { get; set; } = [];
    public TemporaryEffectData[] TemporaryEffects { get; set; } = [];
    public ChestData[] FactionChests { get; set; } = [];
    public AvatarItemData[] AvatarItems { get; set; } = [];
    public GameOfferState[] GameOfferStates { get; set; } = [];
    public PrestigeCurrencyGeneratorsData[] PrestigeGenerators { get; set; } = [];
    /// <summary>
    /// Amounts are kept as text and enter ToString unchanged, so "10" and "10.0" lead to different
    /// hashes.
    /// </summary>
    public Dictionary<CurrencyType, string> Wallet { get; set; } = [];
    public Dictionary<CurrencyType, string> Spent { get; set; } = [];
    public Dictionary<CurrencyType, string> Income { get; set; } = [];
    public QuestData[] QuestData { get; set; } = [];
    public Dictionary<string, long> QuestContainerTimers { get; set; } = [];
    public long DailyMissionCooldownEndTime { get; set; }
    public int CompletedDailyMissionTimes { get; set; }
    public GameEventSequenceData[] GameEventSequences { get; set; } = [];
    public GameEventBonusData[] GameEventBonuses { get; set; } = [];
    public GameEventHalloweenData[] GameEventHalloween { get; set; } = [];
    public GameEventPatrickData[] PatrickGameEvent { get; set; } = [];
    public XMasData[] XMas { get; set; } = [];
    public BoxingGameEventData[] BoxingGameEvent { get; set; } = [];
    public EasterData[] Easter { get; set; } = [];
    public STEventData[] STEvents { get; set; } = [];
    public STEventData[] KnownSTEvents { get; set; } = [];
    public string[] RewardedGameEventsIds { get; set; } = [];
    public KnownGameEventData[] KnownGameEvents { get; set; } = [];
    public string[] PurchasedGameEventPassesIds { get; set; } = [];
    public string[] RewardedBonusGameEventsIds { get; set; } = [];
    public ConditionData[] ConditionDatas { get; set; } = [];
    public string[] ZeroOffsetConditions { get; set; } = [];
    public StoreSlotData[] OfferStoreSlotData { get; set; } = [];
    public StoreSlotData[] ManagerStoreSlotData { get; set; } = [];
    public GameEventAnalyticsData[] GameEventsData { get; set; } = [];
    public Dictionary<string, string[]> StudioSlots { get; set; } = [];
    public Dictionary<string, ulong> InstrumentUpgradeTimes { get; set; } = [];
    public Dictionary<string, ulong> InstrumenPurchaseTimes { get; set; } = [];
    public string[] CollectedAchievementRewards { get; set; } = [];
    public string[] PrestigeItemsSequence { get; set; } = [];
    public string[] CompleteConcerts { get; set; } = [];
    public string[] CollectedRewardsQuestIds { get; set; } = [];
    public string[] ActivatedPromo { get; set; } = [];
    public string[] AvatarItemIds { get; set; } = [];
    public int[] AvatarItemNotifState { get; set; } = [];
    public string[] ObjectsHasShownOnce { get; set; } = [];
    public string[] ObjectsPurchasedOnce { get; set; } = [];
    /// <summary>
    /// The full nickname, including what follows the separator; the property of the same name in
    /// PlayerModel holds just the part before it.
    /// </summary>
    public string? AvatarNickname { get; set; }
    public UpgradeInstrumentType UpgradeInstrumentType { get; set; }
    public Dictionary<string, int> Inventory { get; set; } = [];
    public string? TotalIncome { get; set; }
    public int[] TutorialKeys { get; set; } = [];
    public int[] StartedTutorialKeys { get; set; } = [];
    /// <summary>
    /// Starts as true, unlike the default of a bool, so a new progress begins with sound on.
    /// </summary>
    public bool SoundState { get; set; } = true;
    public bool MusicState { get; set; } = true;
    public int TapsOnConcert { get; set; }
    public int TapsOnStudio { get; set; }
    public int Spin { get; set; }
    public int Dice { get; set; }
    public int Slots { get; set; }
    public int AbilityUsedCount { get; set; }
    public int QuestsCompleted { get; set; }
    public int LootBoxes { get; set; }
    public int PhoneBonusesCollected { get; set; }
    public int FreeLootBoxes { get; set; }
    public int BoughtInstrumentBonusCount { get; set; }
    public int ConcertsPassed { get; set; }
    public int SongsCreated { get; set; }
    public int DoubleMapGiftTimes { get; set; }
    public string? LanguageCode { get; set; }
    public AvatarType CurrentAvatarType { get; set; }
    public long ResetTimeOnConcertByAds { get; set; }
    public long MapGiftShowTime { get; set; }
    public int ConcertsFailedCount { get; set; }
    public string[] StoriesRewardedIds { get; set; } = [];
    public string[] RouteRewardedIds { get; set; } = [];
    public string[] CityRewardedIds { get; set; } = [];
    public int LastCarPosition { get; set; }
    public long EndTimeForResetTimerOnConcert { get; set; }
    public int TimeToStartConcertIndex { get; set; }

    /// <summary>Seconds; none in a game that was saved before the wait was kept.</summary>
    public long? RemainTimeToConcert { get; set; }

    /// <summary>
    /// PlayerModel copies this list both when saving and when loading, so adding to or removing
    /// from its own list leaves the snapshot alone.
    /// </summary>
    public string[] ProductsForAccural { get; set; } = [];
    public ContractData[] ContractsData { get; set; } = [];
    public RewardPlayerData[] SlotMachineRewardItems { get; set; } = [];
    public int SlotMachineFreeSpins { get; set; }
    public RewardPlayerData[] DiceShooterRewardItems { get; set; } = [];
    public bool IsRoadToGloryReminderShown { get; set; }
    public bool IsNewPlayer { get; set; }
    public bool IsConcertAutoStart { get; set; } = true;
    public Dictionary<CurrencyType, LastOfferData> LastOfferDatas { get; set; } = [];
    public int CasinoFreeAttemptsLeft { get; set; }
    public long CasinoFreeAttemptsTimeLeft { get; set; }
    public int InAppPurchasesDone { get; set; }
    public int RewardedAdsWatchedCount { get; set; }
    public string[] UniqueAnalyticsEventsData { get; set; } = [];
    public Dictionary<BetOutcome, int> BoxingEventMadeBets { get; set; } = [];
    public bool GiftSequenceStarted { get; set; }
    public int GiftsAwarded { get; set; }
    public long GiftCooldown { get; set; }
    public double DiscsOfflineBuffer { get; set; }
    public string? DiscsEventId { get; set; }
    public bool HasNoAdsStatus { get; set; }
    public Dictionary<AdType, long> NoAdsBonusesCooldown { get; set; } = [];
    public long NoAdsCurrencyBonusCooldown { get; set; }
    public bool NewPlayerGiftNeedToShow { get; set; }
    public bool NewPlayerGiftGained { get; set; }
    public string[] IAPsWaitingForValidation { get; set; } = [];

    /// <summary>Only in the device's copy, and not in a game that was saved before they were remembered.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string[]? SavesOnAccount { get; set; }

    /// <summary>Whether this progress was ever saved, by whatever clock.</summary>
    public bool IsValid => Math.Abs(Timestamp) > 1 && Timestamp >= FirstDate && Timestamp <= LastDate;

    /// <summary>Takes over every member of <paramref name="source"/>; lists and records are shared, not cloned.</summary>
    public void Copy(PlayerData source)
    {
        // Nulls and defaults are copied as well, so nothing that this instance held before
        // survives. Giving a member a new list afterwards leaves the source untouched, but
        // changing an element inside a shared list shows in both.
        foreach (var member in Members)
        {
            member.SetValue(this, member.GetValue(source));
        }
    }

    public void SetTimestamp(double timestamp) => Timestamp = timestamp;

    /// <summary>What identifies a progress: wallet, achievements, studios, tutorials, quests and play time.</summary>
    public override string ToString()
    {
        // The hash is computed from this text, so any change to its members, their order or the
        // separators makes hashes stored earlier stop matching.
        var text = new StringBuilder();
        // Entries come in the dictionary's own enumeration order, so equal amounts listed in
        // another order give another text.
        foreach (var (type, amount) in Wallet)
        {
            text.Append('[').Append(type).Append("]: ").Append(amount).Append('\n');
        }

        AppendAll(CollectedAchievementRewards);
        AppendAll(PurchasedStudios);
        AppendAll(TutorialKeys);
        AppendAll(CollectedRewardsQuestIds);
        // With a wallet of key K at "5", achievement "a1", tutorial key 3, no studios or quests
        // and a play time of 60, the text is "[K]: 5", a line break, then "a1,3,60".
        return text.Append(TotalGameTime).ToString();

        void AppendAll<T>(T[] items)
        {
            // The array must not be null; a null item adds just its comma.
            foreach (var item in items)
            {
                // The comma keeps neighbours apart: 1 and 23 give "1,23," while 12 and 3 give
                // "12,3,".
                text.Append(item).Append(',');
            }
        }
    }

    /// <summary>The same on every run and machine, since it is compared with the value that an earlier run stored.</summary>
    public int ComputeHash()
    {
        // This is 32-bit FNV-1a, taken over UTF-16 characters instead of bytes. string.GetHashCode
        // wouldn't do, since .NET seeds it differently in each process.
        var hash = 2166136261u;
        foreach (var letter in ToString())
        {
            // The product is meant to wrap around at 32 bits. The XOR has to come before the
            // multiplication, or the stored hashes would no longer match.
            hash = (hash ^ letter) * 16777619;
        }

        // The cast keeps the bits, so results above int.MaxValue come out negative: 4294967295
        // becomes -1. A negative hash is thus as valid as any other.
        return (int)hash;
    }
}
