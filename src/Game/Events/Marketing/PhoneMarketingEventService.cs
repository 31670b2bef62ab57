/*
 * Decides which phone event comes next and keeps the chain of watched ads. An applied ad goes
 * through CheckAdsEventIndex, which opens the time window if the chain is new, and SetAdsEventId,
 * which turns the id into a position; GetNextAdsEventIndex then moves one step up from there. The
 * position counts only while the window is open, and a failed lookup or an expired window resets
 * it. Only the last ad's id and the end of the window are saved, and the position is worked out
 * again on loading.
 */
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;
using R3;

namespace Korvalith.Game.Events.Marketing;

/// <summary>
/// Lets the phone ring. Each ad that the player watches for it raises the next bonus by a level, for as long as the chain lasts.
/// </summary>
public sealed class PhoneMarketingEventService(
    MarketingEventStage stage,
    MarketingEventContainerSettingsRegistry containers,
    MarketingEventSettingsRegistry events,
    ConcertService concerts,
    TemporaryEffectInventory effects,
    NoAdsService noAds,
    TimeService time)
    : BaseMarketingEventService<MarketingEventContainerSettings, PhoneMarketingEventSignals.Started, PhoneMarketingEventSignals.Ended,
        PhoneMarketingEventSignals.ApplyRewardRequest, PhoneMarketingEventSignals.ShowView, PhoneMarketingEventSignals.HideView>(stage, containers),
        IPlayerStateInitializer
{
    /// <summary>Stands for the container of the bonus that players without ads get.</summary>
    public const string NoAdEvents = "noAdEvents";

    /// <summary>
    /// Place of the last applied ad among the ids of its container, or NoIndex outside a chain. It
    /// changes together with _lastAdsEventId.
    /// </summary>
    private int _adsEventIndex = NoIndex;
    private string? _lastAdsEventId;

    public string? ActiveMarketingEventId => ActiveMarketingEventSettings?.Id;

    /// <summary>The second of game time until which the levels are kept.</summary>
    public long AdsEventResetLevelEndTime { get; private set; }

    /// <summary>
    /// Counts the ads of all containers, including those still locked.
    /// </summary>
    public int MaxAdsEventsCount => ContainerSettings.Sum(container => IdsOf(container).Count(Stage.IsAd));

    /// <summary>The boosts that the phone gives, by rising level.</summary>
    public IReadOnlyList<string> BonusLadder => [.. events.GetItems().Where(row => row.RewardType == RewardTypes.TempEffect).Select(row => row.RewardId).Distinct()];

    protected override double StartCooldown => Stage.General.StartCooldownForMarketingEvent;

    protected override double Cooldown => Stage.General.CooldownBetweenMarketingEvents;

    protected override Observable<Unit> CreateUnlockContainerStream => Stage.Signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable();

    /// <summary>
    /// The end second itself still belongs to the chain.
    /// </summary>
    private bool IsChainAlive => AdsEventResetLevelEndTime >= time.GameNowTotalSeconds;

    public override void Initialize()
    {
        base.Initialize();
        Stage.Signals.Subscribe<PhoneMarketingEventSignals.StartNextEventCheat>(StartNextEventCheat);
        Stage.Signals.Subscribe<PhoneMarketingEventSignals.EndCurrentEventCheat>(EndCurrentEventCheat);
    }

    public bool IsCurrencyEventActive() => ActiveMarketingEventSettings is { RewardType: RewardTypes.Currency };

    /// <summary>Whether the player watches an ad for the event, or has bought himself free of it.</summary>
    public bool NeedsWindow(string eventId) =>
        Stage.IsAd(eventId) || (noAds.HasNoAdsStatus.CurrentValue && eventId == noAds.GetNoAdsBonusIdByAdType(AdType.MobileVideoLevel3));

    /// <summary>
    /// Outside a chain the level comes from a boost that is still running: its place on the ladder,
    /// which follows the order of the registry's rows. With neither, the result is NoIndex.
    /// </summary>
    public override int GetCurrentAdsEventLevel()
    {
        if (_adsEventIndex != NoIndex)
        {
            return _adsEventIndex;
        }

        var ladder = BonusLadder.ToList();
        return Array.Find(effects.Models, effect => ladder.Contains(effect.Id)) is { } running ? ladder.IndexOf(running.Id) : NoIndex;
    }

    /// <summary>
    /// The end time stays, but does no harm: with no last id, the next applied ad sets a new one.
    /// </summary>
    public void ResetAdsEventLevel() => (_adsEventIndex, _lastAdsEventId) = (NoIndex, null);

    public void CheckAdsEventIndex(string? appliedMarketingEventId)
    {
        // Rewards that are not ads neither raise nor break the chain.
        if (!Stage.IsAd(appliedMarketingEventId))
        {
            return;
        }

        // Only the first ad sets the end, so later ones do not prolong it. If the chain starts at
        // second 1000 and the setting is 600, it ends at 1600, even with another ad at 1500. This
        // has to come before SetAdsEventId, which checks the window.
        if (string.IsNullOrEmpty(_lastAdsEventId))
        {
            AdsEventResetLevelEndTime = time.GameNowTotalSeconds + (long)Stage.General.AdsMarketingEventsResetLevelTime;
        }

        SetAdsEventId(appliedMarketingEventId);
    }

    public void SetAdsEventId(string? adEventId)
    {
        // Locked containers are not searched, so an ad from one of them, like a null or unknown
        // id, resets the chain.
        var container = Array.Find(GetUnlockedContainers(), container => container.EventIds.Contains(adEventId));
        var position = container is null ? NoIndex : Array.IndexOf(IdsOf(container), adEventId);
        if (position != NoIndex && IsChainAlive)
        {
            (_adsEventIndex, _lastAdsEventId) = (position, adEventId);
        }
        else
        {
            ResetAdsEventLevel();
        }
    }

    /// <summary>The phone goes on ringing; only the levels are lost.</summary>
    public override void ResetProgress() => ResetAdsEventLevel();

    public void SaveToPlayerState(PlayerData playerData) =>
        (playerData.MarketingLastAdsEventId, playerData.MarketingAdsEventResetLevelEndTime) = (_lastAdsEventId, AdsEventResetLevelEndTime);

    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Restored first, since SetAdsEventId checks it. A chain that ran out in the meantime is
        // dropped on loading.
        AdsEventResetLevelEndTime = playerData.MarketingAdsEventResetLevelEndTime;
        SetAdsEventId(playerData.MarketingLastAdsEventId);
    }

    protected override MarketingEventContainerSettings[] GetUnlockedContainers() =>
        Array.FindAll(ContainerSettings, container => container.ConcertsPassed <= concerts.ConcertsPassed);

    protected override void SetNextEvent()
    {
        // A bonus due to a player without ads goes ahead of the usual choice, and is started under
        // a container name of its own.
        if (noAds.IsEligibleAdsBonus(AdType.MobileVideoLevel3))
        {
            Start(noAds.GetNoAdsBonusIdByAdType(AdType.MobileVideoLevel3), NoAdEvents);
        }
        else
        {
            base.SetNextEvent();
        }
    }

    protected override int GetNextAdsEventIndex(string[] eventIds)
    {
        // Capped at the last ad, so the top level repeats. With three ads in all, index 1 leads to
        // 2, and 2 stays at 2. If the given container has too few events for that index, or the
        // time is up, the chain starts over at 0.
        var next = Math.Min(_adsEventIndex + 1, MaxAdsEventsCount - 1);
        if (next < eventIds.Length && IsChainAlive)
        {
            return next;
        }

        ResetAdsEventLevel();
        return 0;
    }

    protected override void OnRewardApplied(string? marketingEventId)
    {
        // Done before the base class handles the reward, so anything it does finds the new level
        // in place.
        CheckAdsEventIndex(marketingEventId);
        base.OnRewardApplied(marketingEventId);
    }
}
