using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Events.Marketing;

public interface IMarketingEventService
{
    void UpdateDisplayTime(double deltaTime);
}

/// <summary>
/// Lets short free offers come and go in the studio, one at a time. The open containers take turns, and each gives one of its events.
/// Waiting times run on the frames; how long an offer stays runs on the game's clock, seen or not.
/// </summary>
public abstract class BaseMarketingEventService<TSettings, TStartedSignal, TEndedSignal, TApplyRewardSignal, TShowSignal, THideSignal>(
    MarketingEventStage stage, RegistryListBase<TSettings> containers) : IMarketingEventService, IGameService, IInitializable, IDisposable
    where TSettings : BaseMarketingEventContainerSettings
    where TStartedSignal : MarketingEventSignalClassParam, new()
    where TEndedSignal : MarketingEventSignalClassParam, new()
    where TApplyRewardSignal : MarketingEventSignalClassParam
    where TShowSignal : MarketingEventSignalClassParam, new()
    where THideSignal : MarketingEventSignalClassParam, new()
{
    protected const int NoIndex = -1;

    private readonly SerialDisposable _start = new();
    private readonly SerialDisposable _visibility = new();
    private readonly SerialDisposable _connectivity = new();
    private readonly SerialDisposable _unlocking = new();
    private readonly TShowSignal _show = new();
    private readonly THideSignal _hide = new();
    private bool _isWaiting;
    private bool _hasAppeared;
    private bool _isHeldBack;
    private double _displayTimePassed;

    public MarketingEventSettings? ActiveMarketingEventSettings { get; private set; }

    /// <summary>Where the running or the last event came from.</summary>
    public string? LastActiveContainerId { get; private set; }

    public bool IsAnyUnlocked => GetUnlockedContainers().Length > 0;

    public bool AllContainersUnlocked => GetUnlockedContainers().Length == ContainerSettings.Length;

    /// <summary>Whether the running event may be seen now.</summary>
    public bool CanDisplayAnyEvent => ActiveMarketingEventSettings is { } running && CanDisplayEvent && stage.CanShow(running);

    protected MarketingEventStage Stage => stage;

    protected TSettings[] ContainerSettings => containers.GetItems();

    /// <summary>Seconds from the beginning of play to the first event.</summary>
    protected abstract double StartCooldown { get; }

    /// <summary>Seconds from one event to the next.</summary>
    protected abstract double Cooldown { get; }

    protected virtual bool CanDisplayEvent => true;

    /// <summary>Speaks whenever another container may have opened.</summary>
    protected abstract Observable<Unit> CreateUnlockContainerStream { get; }

    public virtual void Initialize()
    {
        stage.Signals.Subscribe<TApplyRewardSignal>(request => OnRewardApplied(request.MarketingEventId));
        stage.Signals.Subscribe<GameSignals.GameOnSignal>(Begin);
    }

    public void UpdateDisplayTime(double deltaTime)
    {
        // Who loses one concert after the other would never see what waited for him between them.
        if (!_isHeldBack || !stage.IsOnStage)
        {
            _displayTimePassed = ActiveMarketingEventSettings is null ? 0 : _displayTimePassed + deltaTime;
        }
    }

    /// <summary>Steps that the player has come with ads; -1 for none.</summary>
    public abstract int GetCurrentAdsEventLevel();

    public void StartNextEventCheat() => InitializeNextEvent(0);

    public void EndCurrentEventCheat() => _displayTimePassed = ActiveMarketingEventSettings?.DisplayTime ?? 0;

    public virtual void PrestigeReset()
    {
    }

    public virtual void ResetProgress()
    {
        LastActiveContainerId = null;
        WatchUnlocking();
        InitializeNextEvent(StartCooldown);
    }

    public virtual void Dispose() => Disposable.Dispose(_start, _visibility, _connectivity, _unlocking);

    protected abstract TSettings[] GetUnlockedContainers();

    /// <summary>Which event of a container comes next whose events are all given for an ad.</summary>
    protected virtual int GetNextAdsEventIndex(string[] eventIds) => GetRandomIndex(eventIds);

    /// <summary>A reward ends the running event, whichever it was for.</summary>
    protected virtual void OnRewardApplied(string? marketingEventId)
    {
        Write($"reward applied <{marketingEventId}>");
        InitializeNextEvent(Cooldown);
    }

    protected virtual void SetNextEvent()
    {
        var unlocked = GetUnlockedContainers();
        var candidates = stage.AreAdsPossible ? unlocked : Array.FindAll(unlocked, container => !Array.TrueForAll(IdsOf(container), stage.IsAd));
        if (candidates.Length == 0)
        {
            WriteError($"There is no any containers after offline filter! Was: {unlocked.Length}");
            return;
        }

        var next = candidates[GetNextContainerIndex(candidates)];
        var ids = IdsOf(next);
        var index = Array.TrueForAll(ids, stage.IsAd) ? GetNextAdsEventIndex(ids) : GetRandomIndex(ids);
        if (index >= 0 && index < ids.Length)
        {
            Start(ids[index], next.Id);
        }
        else
        {
            WriteError($"Wrong index <{index}> on setting next event");
        }
    }

    protected void Start(string? eventId, string containerId)
    {
        if (stage.Find(eventId) is not { } next)
        {
            WriteError($"There is no event {eventId}");
            return;
        }

        (ActiveMarketingEventSettings, LastActiveContainerId) = (next, containerId);
        stage.Signals.Fire(new TStartedSignal { Param = next.Id });
        Write($"started <{next.Id}>");
    }

    /// <summary>The events of a container that exist.</summary>
    protected string[] IdsOf(TSettings container) => Array.FindAll(container.EventIds, id => stage.Find(id) is not null);

    private int GetRandomIndex(string[] eventIds) =>
        eventIds.Length == 0 ? NoIndex : Array.ConvertAll(eventIds, id => stage.Find(id)!.Weight).GetRandomIndexByInt();

    // Behind a container that isn't among them the walk goes on at the second.
    private int GetNextContainerIndex(TSettings[] candidates) =>
        string.IsNullOrEmpty(LastActiveContainerId) ? 0
        : (Math.Max(0, Array.FindLastIndex(candidates, container => container.Id == LastActiveContainerId)) + 1) % candidates.Length;

    private void Begin()
    {
        InitializeNextEvent(StartCooldown);
        WatchUnlocking();
        _visibility.Disposable = Observable.Interval(stage.TickTime).Subscribe(_ => UpdateEventVisibility());
        _connectivity.Disposable = stage.IsOnline.Where(isOnline => isOnline && !_isWaiting).Subscribe(_ => StartIfNoneRuns());
    }

    /// <summary>A newly opened container is tried out at once.</summary>
    private void WatchUnlocking()
    {
        var areAllOpen = AllContainersUnlocked;
        Write(areAllOpen ? "all containers unlocked" : "initialize unlock stream");
        _unlocking.Disposable = CreateUnlockContainerStream.Subscribe(_ =>
        {
            if (!areAllOpen)
            {
                StartIfNoneRuns();
            }

            areAllOpen = AllContainersUnlocked;
        });
    }

    private void StartIfNoneRuns()
    {
        if (ActiveMarketingEventSettings is null)
        {
            InitializeNextEvent(0);
        }
    }

    private void InitializeNextEvent(double delay)
    {
        ClearCurrentEvent();
        if (!IsAnyUnlocked)
        {
            Write("initialize next event; all containers are locked!");
            return;
        }

        Write($"initialize next event with delay {delay}");
        if (delay <= 0)
        {
            SetNextEvent();
            return;
        }

        _isWaiting = true;
        _start.Disposable = Observable.Timer(TimeSpan.FromSeconds(delay)).Subscribe(_ =>
        {
            _isWaiting = false;
            SetNextEvent();
        });
    }

    private void ClearCurrentEvent()
    {
        _start.Disposable = null;
        _isWaiting = false;
        if (ActiveMarketingEventSettings is { } running)
        {
            ActiveMarketingEventSettings = null;
            _displayTimePassed = 0;
            _hasAppeared = false;
            _isHeldBack = false;
            stage.Signals.Fire(new TEndedSignal { Param = running.Id });
            Write($"cleared <{running.Id}>");
        }
    }

    private void UpdateEventVisibility()
    {
        if (ActiveMarketingEventSettings is not { } running)
        {
            return;
        }

        if (_displayTimePassed >= running.DisplayTime)
        {
            InitializeNextEvent(Cooldown);
        }
        else
        {
            Appear();
            stage.Signals.Fire(CanDisplayAnyEvent && _hasAppeared ? _show : _hide);
        }
    }

    // Its time begins anew for as long as the player has something else to look at first.
    private void Appear()
    {
        if (!_hasAppeared && CanDisplayAnyEvent)
        {
            _hasAppeared = stage.TryCallPlayer();
            _isHeldBack = !_hasAppeared;
            _displayTimePassed = _hasAppeared ? _displayTimePassed : 0;
        }
    }

    protected void Write(string line) => new Log().MarketingEvent(GetType().Name).Custom(line).PrintLog();

    private void WriteError(string line) => new Log().MarketingEvent(GetType().Name).Custom(line).PrintError();
}
