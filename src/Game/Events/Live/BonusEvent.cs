/*
 * Runs events in which spending or earning toward one goal passes several steps, each adding a
 * bonus. GameEventBonusModel derives its steps, bonuses, end time and progress from the tables,
 * and builds them again when the service reports new game data.
 * AutoCollectBonusGameEventTaskRewardRule watches the models and fires a collect request for each
 * due step, while CheckBonusGameEventTimeRule does so once more when an event ends. Completed
 * steps are kept in the model, and their number decides which bonuses GameEventBonusSource passes
 * on. A skip is a plain purchase: it completes no step itself, but leaves that to the progress it
 * causes.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Conditions;
using Korvalith.Game.Store;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>An event with one long goal. Each step on the way raises a bonus that lasts until the event is over.</summary>
public sealed class GameEventBonusModel : IGameEventModel
{
    private readonly GameEventBonusSettings _settings;
    private readonly GameEventBonusService _service;
    private readonly ConditionService _conditions;
    private readonly IDisposable _following;
    /// <summary>
    /// Holds each id once: SetTaskComplete checks before adding, and SetInitialState removes
    /// duplicates. ActiveBonuses goes by the count, so a repeated id would raise bonuses too far.
    /// </summary>
    private readonly List<string> _completedTasksIds = [];
    private ILookup<UpgradeCategories, BonusSettings> _allBonuses = null!;
    /// <summary>
    /// Null until Initialize has read a valid start time; until then CurrentProgress is zero and
    /// ProgressStream is null.
    /// </summary>
    private ReadOnlyReactiveProperty<Currency>? _currentProgress;
    /// <summary>
    /// In Unix seconds, the base from which steps count their unlock offsets.
    /// </summary>
    private long _startTime;

    /// <summary>
    /// The timer's handler is attached before Initialize starts the timer, so that the first
    /// reported time isn't missed. Initialize then runs again each time the service announces new
    /// game data.
    /// </summary>
    public GameEventBonusModel(GameEventBonusSettings settings, GameEventBonusService service, ConditionService conditions, RealTimeTimer timer)
    {
        (_settings, _service, _conditions, GetRealTimeTimer) = (settings, service, conditions, timer);
        timer.TimeChanged += left => RemainSecondsToEndEvent = left;
        _following = service.GameDataUpdated.Subscribe(_ => Initialize());
        Initialize();
    }

    public string Id => _settings.Id;

    /// <summary>Whose colours the event wears.</summary>
    public string Face => _settings.DataId;

    public Observable<Unit>? ProgressStream => _currentProgress?.AsUnitObservable();

    public RealTimeTimer GetRealTimeTimer { get; }

    public long RemainSecondsToEndEvent { get; private set; }

    /// <summary>Savings may pay the whole way on the first day, but the last steps open later.</summary>
    public bool CanCollectMainReward => CurrentProgress >= TargetProgress && !TasksSettings.Any(IsLocked);

    public Currency CurrentProgress => _currentProgress?.CurrentValue ?? Currency.Zero;

    public Currency TargetProgress => new(_settings.GoalAmount);

    public CurrencyType TargetCurrencyType => _settings.GoalCurrency;

    public IReadOnlyList<GameEventTasksSettings> TasksSettings { get; private set; } = [];

    /// <summary>In the order of their completion.</summary>
    public IReadOnlyCollection<string> RewardedTaskIds => _completedTasksIds;

    /// <summary>The bonuses in force.</summary>
    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> ActiveBonuses =>
        from category in _allBonuses
        from bonus in category.GetTheLatestUniqueBonuses(_completedTasksIds.Count)
        select (category.Key, bonus);

    public bool IsTaskComplete(string taskId) => _completedTasksIds.Contains(taskId);

    /// <summary>
    /// An id that isn't among the steps counts as not locked.
    /// </summary>
    public bool IsTaskLocked(string id) => TasksSettings.FirstOrDefault(task => task.Id == id) is { } task && IsLocked(task);

    /// <summary>
    /// Zero or less means the step is open. With a start at 1000, an offset of 86400 and the clock
    /// at 50000, 37400 seconds are left.
    /// </summary>
    public long GetTimeLeftToUnlock(GameEventTasksSettings task) => task.UnlockTimeOffset + _startTime - GetRealTimeTimer.CurrentSeconds;

    public void SetTaskComplete(string taskId)
    {
        if (!IsTaskComplete(taskId))
        {
            _completedTasksIds.Add(taskId);
        }
    }

    /// <summary>
    /// The steps share the event's single goal, so the answer is the same for any id.
    /// </summary>
    public ReadOnlyReactiveProperty<Currency>? GetTaskCurrentProgress(string id) => _currentProgress;

    /// <summary>
    /// Tests only that the step is reached and open; an unknown id gives false. Whether it was paid
    /// already is left to GetDueTaskIds.
    /// </summary>
    public bool CanCollectTaskReward(string taskId) =>
        TasksSettings.FirstOrDefault(task => task.Id == taskId) is { } task && CurrentProgress.ToDouble() >= task.GoalAmount && !IsLocked(task);

    /// <summary>Steps that are reached and not yet paid.</summary>
    public IEnumerable<string> GetDueTaskIds() => TasksSettings.Select(task => task.Id).Where(id => !IsTaskComplete(id) && CanCollectTaskReward(id));

    /// <summary>The next step; nothing once all are done.</summary>
    public GameEventTasksSettings? GetNextTaskSettings() => TasksSettings.FirstOrDefault(task => !IsTaskComplete(task.Id));

    /// <summary>The latest step that is done.</summary>
    public GameEventTasksSettings? GetCurrentTaskSettings() => TasksSettings.LastOrDefault(task => IsTaskComplete(task.Id));

    public double GetTaskBonusValue(GameEventTasksSettings task) => BonusesOf(task).Select(row => row.Bonus).SumBonuses(0);

    /// <summary>
    /// Replaces the list and doesn't add to it, so loading twice gives the same state.
    /// </summary>
    public void SetInitialState(IEnumerable<string> rewardedTaskIds)
    {
        _completedTasksIds.Clear();
        _completedTasksIds.AddRange(rewardedTaskIds.Distinct());
    }

    /// <summary>The goal goes by the event's own id, and nobody counted for it before.</summary>
    public void StartOver()
    {
    }

    /// <summary>
    /// GoOn reads back what is stored here: the paid steps, and the condition records under the
    /// event's id, which is also the key Initialize uses for the progress.
    /// </summary>
    public KnownGameEventData Remember() => new() { Id = Id, RewardedTaskIds = [.. _completedTasksIds], Goals = _conditions.GetRecords([Id]) };

    // What was paid comes first, or the progress would earn it again.
    public void GoOn(KnownGameEventData known)
    {
        SetInitialState(known.RewardedTaskIds ?? []);
        _conditions.Restore(known.Goals);
    }

    public void ForgetProgress() => _conditions.RemoveCondition(Id);

    /// <summary>
    /// Ends the subscription to the service, or a finished event would go on setting itself up with
    /// each data update.
    /// </summary>
    public void Dispose()
    {
        _following.Dispose();
        GetRealTimeTimer.Dispose();
    }

    private bool IsLocked(GameEventTasksSettings task) => GetTimeLeftToUnlock(task) > 0;

    /// <summary>
    /// Ids without a row in the bonus table come back as null, and OfType drops them.
    /// </summary>
    private IEnumerable<GameEventBonusRewardSettings> BonusesOf(GameEventTasksSettings task) =>
        task.BonusRewardIds.Select(_service.GetGameEventBonusRewardSettings).OfType<GameEventBonusRewardSettings>();

    /// <summary>
    /// Steps come first, since the bonuses are collected from them. Step ids without a row are left
    /// out. If the start time can't be read, steps and bonuses are still renewed, but the start,
    /// the timer and the progress stay as they were.
    /// </summary>
    private void Initialize()
    {
        TasksSettings = [.. _settings.TaskIds.Select(_service.GetTaskSettings).OfType<GameEventTasksSettings>()];
        _allBonuses = TasksSettings.SelectMany(BonusesOf).ToLookup(row => row.UpgradeCategory, row => row.Bonus);
        if (GameExtensions.TryParseDateTime(_settings.StartTime, out var start))
        {
            _startTime = start.ToUnixTimeSeconds();
            // The timer gets the moment of the end, not a length: a seven-day event ends 604800
            // seconds after its start.
            GetRealTimeTimer.Initialize(_startTime + (_settings.DurationDays * Const.SecondsInDay));
            _currentProgress = _conditions.CreateConditionProgress(Id, TargetProgress, _settings.GoalType);
        }
    }
}

public sealed class GameEventBonusDataAdapter(GameEventBonusSettings[] events)
    : GameEventDataAdapter<GameEventBonusModel, GameEventBonusSettings, GameEventBonusData>(
        events, data => data.GameEventBonuses, data => data.GameEventBonuses, (data, saved) => data.GameEventBonuses = saved);

public sealed class GameEventBonusInventory(Func<GameEventBonusSettings, GameEventBonusModel> factory, GameEventBonusDataAdapter adapter)
    : AbstractInventory<GameEventBonusModel, GameEventBonusSettings, GameEventBonusData>(factory, adapter);

public sealed class GameEventBonusService(
    GameEventBonusInventory inventory,
    GameEventTasksSettings[] tasks,
    GameEventRewardSettings[] rewards,
    GameEventBonusSettings[] events,
    GameEventBonusRewardSettings[] bonuses,
    SongService songs) : BaseGameEventService<GameEventBonusInventory, GameEventBonusSettings, GameEventBonusModel>(inventory, tasks, rewards, events, songs)
{
    public GameEventBonusRewardSettings? GetGameEventBonusRewardSettings(string id) => bonuses.GetSettings(id);

    /// <summary>
    /// The bonus rows are swapped before the base call, because models rebuild from them when the
    /// service announces new data. A null table keeps the rows already in use.
    /// </summary>
    public override void UpdateGameData(GameData gameData)
    {
        bonuses = gameData.GameEventBonusReward ?? bonuses;
        base.UpdateGameData(gameData);
    }

    protected override GameEventBonusSettings[]? TableOf(GameData gameData) => gameData.GameEventBonuses;

    protected override void SaveRewarded(PlayerData playerData) => playerData.RewardedBonusGameEventsIds = [.. RewardedGameEventsIds];

    protected override string[] LoadRewarded(PlayerData playerData) => playerData.RewardedBonusGameEventsIds;
}

/// <summary>Lets the steps of running events count in the whole game.</summary>
public sealed class GameEventBonusSource(SignalBus signals, GameEventBonusInventory events) : IBonusSource
{
    public BonusOrigin Origin => BonusOrigin.GameEvents;

    /// <summary>
    /// Covers what can change the result of GetBonuses: events coming, going or being set up again,
    /// and a step's reward being collected, which raises the number of completed steps.
    /// </summary>
    public Observable<Unit> BonusesChanged => Observable.Merge(
        events.InventoryChanged,
        events.ModelInitialized.AsUnitObservable(),
        signals.GetStream<GameEventsSignals.GameEventStarted>().AsUnitObservable(),
        signals.GetStream<GameEventsSignals.TaskRewardCollected>().AsUnitObservable());

    /// <summary>
    /// Worked out anew each time it is read, so a listener to BonusesChanged gets the current
    /// steps.
    /// </summary>
    public IEnumerable<(UpgradeCategories Category, BonusSettings Bonus)> GetBonuses() => events.Models.SelectMany(model => model.ActiveBonuses);
}

public sealed class CheckBonusGameEventTimeRule(GameEventStage stage, GameEventBonusService service, GameEventBonusInventory inventory)
    : BaseCheckGameEventTimeRule<GameEventBonusService, GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings, BonusEventWindowPresenter>(
        stage, service, inventory)
{
    private const int ConcertsBeforeBonuses = 8;

    /// <summary>
    /// The window appears only in the studio, and only to players with some experience: a highest
    /// completed concert of 9 is enough and 8 is not, unless the avatar clothing tutorial has been
    /// passed.
    /// </summary>
    protected override bool CanShowGameEventWindow => Stage.Screens.ActiveScreenType == ScreenType.Studio
        && (Stage.Concerts.MaxCompletedConcertNumber > ConcertsBeforeBonuses || Stage.Tutorials.IsTutorialPassed<TutorialAvatarCloth>());

    protected override Type WindowOf(GameEventBonusModel model) => BonusFaces.WindowOf(model);

    // The way may have been paid days before its last step opened, and nobody was there since.
    protected override void End(GameEventBonusSettings row, string reason)
    {
        // The requests go out before base.End, while the inventory still has the model to judge
        // what is due.
        if (Inventory.GetModelById(row.Id) is { } model)
        {
            // GetDueTaskIds is evaluated lazily, so each step is tested when the loop reaches it,
            // and one that was completed in the meantime is passed over.
            foreach (var id in model.GetDueTaskIds())
            {
                Stage.Signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = id, Param1 = row.Id });
            }

            if (model.CanCollectMainReward)
            {
                Stage.Signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = row.Id, OpensLater = true });
            }
        }

        base.End(row, reason);
    }
}

public sealed class CollectBonusGameEventTaskRewardRule(SignalBus signals, GameEventPayout payout, GameEventBonusInventory inventory, GameEventBonusService service)
    : BaseCollectGameEventTaskRewardRule<GameEventBonusService, GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings>(
        signals, payout, inventory, service);

public sealed class CollectBonusGameEventRewardRule(SignalBus signals, GameEventBonusService service, GameEventBonusInventory inventory)
    : BaseCollectGameEventRewardRule<GameEventBonusService, GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings>(signals, service, inventory);

/// <summary>Takes every step's reward as soon as it is open and reached, also those reached while the game was closed.</summary>
public sealed class AutoCollectBonusGameEventTaskRewardRule(SignalBus signals, GameEventBonusInventory events) : IGameRule, IInitializable, IDisposable
{
    /// <summary>
    /// One subscription per event id; Follow replaces it and Leave removes it.
    /// </summary>
    private readonly Dictionary<string, IDisposable> _collecting = [];

    /// <summary>
    /// Waits for the game to be on, then listens for new models before going through those already
    /// there. A model met twice does no harm, as Follow drops its earlier subscription.
    /// </summary>
    public void Initialize() => signals.Subscribe<GameSignals.GameOnSignal>(() =>
    {
        events.ModelAdded.Merge(events.ModelInitialized).Subscribe(Follow);
        events.ModelRemoved.Subscribe(Leave);
        Array.ForEach(events.Models, Follow);
    });

    public void Dispose()
    {
        foreach (var subscription in _collecting.Values)
        {
            subscription.Dispose();
        }
    }

    /// <summary>
    /// Reacts to both progress and the passing seconds, because a step that was paid early opens by
    /// the clock alone, with no change in progress. Leaving first prevents double requests and
    /// picks up the new stream when a model has been initialized again. A model without progress
    /// isn't followed.
    /// </summary>
    private void Follow(GameEventBonusModel model)
    {
        Leave(model);
        if (model.ProgressStream is { } progress)
        {
            // Not at once: a model that is being loaded doesn't know yet which steps were paid.
            _collecting[model.Id] = progress.Skip(1).Merge(signals.GetStream<GameSignals.SecondPassed>().AsUnitObservable()).Subscribe(_ => Collect(model));
        }
    }

    private void Leave(GameEventBonusModel model)
    {
        if (_collecting.Remove(model.Id, out var subscription))
        {
            subscription.Dispose();
        }
    }

    /// <summary>
    /// May run each second: a step drops out of the due ones as soon as it is marked complete, so
    /// it isn't requested again after that.
    /// </summary>
    private void Collect(GameEventBonusModel model)
    {
        foreach (var id in model.GetDueTaskIds())
        {
            signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = id, Param1 = model.Id });
        }
    }
}

/// <summary>Spends what is missing to the next step. The spending itself is what the event counts.</summary>
public sealed class PurchaseBonusGameEventSkipRule(SignalBus signals, StoreService store, GameEventBonusInventory events) : IGameRule, IInitializable
{
    /// <summary>
    /// A request without an event id or price, or for an event that isn't in the inventory, is
    /// ignored.
    /// </summary>
    public void Initialize() => signals.Subscribe<GameEventsSignals.PurchaseBonusGameEventSkipRequest>(request =>
    {
        if (request is { GameEventId: { } eventId, Price: { } price } && events.ContainsModel(eventId))
        {
            // The item id names the currency and the event, for example skip-Ticket-game-event-e1
            // for tickets and an event e1.
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"skip-{price.Currency}-game-event-{eventId}",
                Price = price,
                PayloadAction = () =>
                {
                    // No step is completed here. The payment moves the event's progress, and the
                    // rule that follows the progress collects the step.
                    signals.Fire(new ProgressSignals.ForceSaveStateRequest());
                    new Log().GameEvent(eventId).Purchase().Custom($"was spent {price}").PrintLog();
                },
            });
        }
    });
}
