/*
 * Keeps the state of one running event: its tasks, which of them are paid, and its time. Progress
 * lives elsewhere, the balance in CurrencyService and the count of each open task in
 * ConditionService under the task's id. Initialize looks up the tasks and starts the timer, whose
 * changes open further tasks. The service then calls StartOver for a new event, or GoOn with a
 * record that Remember made earlier.
 */
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>
/// A live event with tasks that open one after the other. What they pay fills the wallet with the event's currency, and a certain balance
/// of that earns the final reward.
/// </summary>
public abstract class BaseGameEventModel<TInventory, TSettings, TModel> : IGameEventModel
    where TInventory : class, IInventory<TModel>
    where TSettings : GameEventSettings
    where TModel : class, IGameEventModel
{
    private const float CanCollectPercent = 1;

    private readonly CurrencyService _wallet;
    private readonly HashSet<string> _rewardedTaskIds = [];
    private readonly ReactiveProperty<long> _timeLeft = new();
    private readonly IDisposable _following;
    /// <summary>
    /// Unix time in seconds, the base to which each task's UnlockTimeOffset is added.
    /// </summary>
    private long _startTime;

    protected BaseGameEventModel(
        TSettings settings,
        ConditionService conditions,
        BaseGameEventService<TInventory, TSettings, TModel> service,
        RealTimeTimer timer,
        CurrencyService wallet)
    {
        (GameEventSettings, ConditionService, GameEventService, GetRealTimeTimer, _wallet) = (settings, conditions, service, timer, wallet);
        timer.TimeChanged += OnTimeChanged;
        // New balance data can change the tasks found by id, while GameEventSettings remains the
        // object passed in here.
        _following = service.GameDataUpdated.Subscribe(_ => Initialize());
        // Calls the overridable InitTaskSettings and AllTasks before the body of a derived
        // constructor has run, so overrides can't rely on anything set there.
        Initialize();
    }

    public string Id => GameEventSettings.Id;

    public Observable<Unit>? ProgressStream => _wallet.GetCurrencyAsUnitObservable(TargetCurrencyType);

    public RealTimeTimer GetRealTimeTimer { get; }

    /// <summary>Seconds until the end.</summary>
    public ReadOnlyReactiveProperty<long> GameEventTimeLeft => _timeLeft;

    public long RemainSecondsToEndEvent => _timeLeft.Value;

    public bool CanCollectMainReward => CurrentProgress >= TargetProgress;

    public Currency CurrentProgress => _wallet.GetCurrency(TargetCurrencyType);

    public Currency TargetProgress => new(GameEventSettings.GoalAmount);

    public CurrencyType TargetCurrencyType => GameEventSettings.GoalCurrency;

    public IReadOnlyList<GameEventTasksSettings> TasksSettings { get; protected set; } = [];

    public IReadOnlyCollection<string> RewardedTaskIds => _rewardedTaskIds;

    protected TSettings GameEventSettings { get; }

    protected ConditionService ConditionService { get; }

    protected BaseGameEventService<TInventory, TSettings, TModel> GameEventService { get; }

    /// <summary>Every task of the event, of whatever sort.</summary>
    protected virtual IEnumerable<GameEventTasksSettings> AllTasks => TasksSettings;

    public bool IsTaskComplete(string taskId) => _rewardedTaskIds.Contains(taskId);

    public void SetTaskComplete(string taskId)
    {
        // The id goes in first: from then on UpdateTasksConditions passes the task over and can't
        // create its condition again.
        _rewardedTaskIds.Add(taskId);
        ConditionService.RemoveCondition(taskId);
    }

    public ReadOnlyReactiveProperty<Currency>? GetTaskCurrentProgress(string id) => ConditionService.GetConditionProgress(id);

    public bool CanCollectTaskReward(string taskId) => GetTaskPercent(taskId) >= CanCollectPercent;

    public GameEventTasksSettings? GetTaskSettings(string taskId)
    {
        var task = FindTask(taskId);
        if (task is null)
        {
            new Log().GameEvent(Id).Custom($"no task <{taskId}> assigned to event").PrintError(assert: true);
        }

        return task;
    }

    public Currency GetTaskTargetValue(string taskId) => new(GetTaskSettings(taskId)?.GoalAmount ?? 0);

    /// <summary>
    /// Zero or less means open. With a start at 1000 and an offset of 3600, a clock at 2600 leaves
    /// 2000 seconds, and at 4600 the task opens. An unknown task gives 0.
    /// </summary>
    public virtual long GetTimeLeftToUnlockTask(string taskId) =>
        GetTaskSettings(taskId) is { } task ? task.UnlockTimeOffset + _startTime - GetRealTimeTimer.CurrentSeconds : 0;

    /// <summary>
    /// FindTask is asked first because it is silent: an unknown id counts as not locked, without
    /// the error that GetTaskSettings logs.
    /// </summary>
    public bool IsTaskLocked(string id) => FindTask(id) is not null && GetTimeLeftToUnlockTask(id) > 0;

    /// <summary>The share done. Nothing counts a collected task any more.</summary>
    public float GetTaskPercent(string id) => GetTaskCurrentProgress(id) is { } progress
        ? (float)(progress.CurrentValue / GetTaskTargetValue(id))
        : IsTaskComplete(id) ? 1 : 0;

    public void SetInitialState(IEnumerable<string> rewardedTaskIds)
    {
        // Replaces the former set. The argument must not be RewardedTaskIds, which is this same
        // set and would be empty before it is read.
        _rewardedTaskIds.Clear();
        foreach (var id in rewardedTaskIds)
        {
            SetTaskComplete(id);
        }
    }

    public void StartOver()
    {
        if (TargetCurrencyType.IsResettableCurrency())
        {
            _wallet.SetWalletCurrency(TargetCurrencyType, Currency.Zero);
        }

        // The old conditions have to go first, since UpdateTasksConditions leaves a task alone if
        // it already has one.
        ForgetProgress();
        UpdateTasksConditions();
    }

    public KnownGameEventData Remember() => new()
    {
        Id = Id,
        RewardedTaskIds = [.. _rewardedTaskIds],
        Balance = CurrentProgress.ToString(),
        Goals = ConditionService.GetRecords(AllTasks.Select(task => task.Id)),
    };

    public void GoOn(KnownGameEventData known)
    {
        // The larger balance is kept: 70 in the wallet against a remembered 50 stays 70, while 30
        // is raised to 50.
        if (TargetCurrencyType.IsResettableCurrency())
        {
            // What was paid for may have been delivered since.
            _wallet.SetWalletCurrency(TargetCurrencyType, Currency.ClampMin(CurrentProgress, new Currency(known.Balance)));
        }

        // The order matters. The paid tasks and the restored counts have to be in place before
        // UpdateTasksConditions, which starts a new count for each open, unpaid task that has
        // none.
        ForgetProgress();
        SetInitialState(known.RewardedTaskIds ?? []);
        ConditionService.Restore(known.Goals);
        UpdateTasksConditions();
    }

    /// <summary>
    /// Removes only the conditions; the paid task ids and the balance stay.
    /// </summary>
    public void ForgetProgress()
    {
        foreach (var task in AllTasks)
        {
            ConditionService.RemoveCondition(task.Id);
        }
    }

    public void Dispose()
    {
        _following.Dispose();
        // The model owns the timer it was given and ends it along with itself.
        GetRealTimeTimer.Dispose();
        _timeLeft.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Looks the event's tasks up in the balance data.</summary>
    protected virtual void InitTaskSettings() => TasksSettings = FindTasks(GameEventSettings.TaskIds);

    /// <summary>
    /// An id without settings yields null, which OfType drops, so the result can be shorter than
    /// the list of ids.
    /// </summary>
    protected GameEventTasksSettings[] FindTasks(IEnumerable<string> ids) => [.. ids.Select(GameEventService.GetTaskSettings).OfType<GameEventTasksSettings>()];

    private GameEventTasksSettings? FindTask(string taskId) => AllTasks.FirstOrDefault(task => task.Id == taskId);

    private void Initialize()
    {
        InitTaskSettings();
        if (GameExtensions.TryParseDateTime(GameEventSettings.StartTime, out var start))
        {
            _startTime = start.ToUnixTimeSeconds();
            // The timer gets the moment of the end, not a duration: seven days put it 604,800
            // seconds after the start.
            GetRealTimeTimer.Initialize(_startTime + (GameEventSettings.DurationDays * Const.SecondsInDay));
            UpdateTasksConditions();
        }
    }

    private void OnTimeChanged(long timeLeft)
    {
        // Comes before the new time is published. A task view reacts to that value at once, and if
        // its task has just opened it looks for a condition to follow.
        UpdateTasksConditions();
        _timeLeft.Value = timeLeft;
    }

    /// <summary>A task counts from the second in which it opens.</summary>
    private void UpdateTasksConditions()
    {
        foreach (var task in AllTasks)
        {
            // This runs at each change of the timer, so the Contains check is what keeps a count
            // under way from being started anew.
            if (!IsTaskComplete(task.Id) && !ConditionService.Contains(task.Id) && !IsTaskLocked(task.Id))
            {
                ConditionService.CreateConditionProgress(task.Id, new Currency(task.GoalAmount), task.GoalType);
            }
        }
    }
}
