/*
 * Runs the Halloween event, whose tasks are grouped in weeks and partly reserved for holders of a
 * pass. The model builds its task lists and the week lookup from the week settings that the
 * service holds, and asks the service whether the pass is bought. The service also keeps the
 * purchased passes and carries them through saving, loading and reset. Around them, rules react to
 * signals: one pays a finished week through GameEventPayout, and one sells the pass and records it
 * in the service. Other rules and the inventory mostly bind shared bases to the Halloween types.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events.ShortTerm;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Purchases;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>An event whose tasks come week by week. Some of each week are for holders of the event's pass, and a whole week earns a reward too.</summary>
public sealed class GameEventHalloweenModel(
    GameEventHalloweenSettings settings, ConditionService conditions, GameEventHalloweenService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<GameEventHalloweenInventory, GameEventHalloweenSettings, GameEventHalloweenModel>(settings, conditions, service, timer, wallet)
{
    /// <summary>
    /// Week id to the ids of its tasks, those for everybody first, then those of the pass.
    /// InitTaskSettings replaces it whole; until then each week counts as empty.
    /// </summary>
    private Dictionary<string, string[]> _tasksByWeek = [];

    /// <summary>For holders of the pass.</summary>
    public IReadOnlyList<GameEventTasksSettings> AdditionalTasksSettings { get; private set; } = [];

    /// <summary>
    /// Adds the tasks of the pass, which TasksSettings alone leaves out.
    /// </summary>
    protected override IEnumerable<GameEventTasksSettings> AllTasks => TasksSettings.Concat(AdditionalTasksSettings);

    /// <summary>
    /// The cast holds because the constructor accepts only a GameEventHalloweenService and hands
    /// that to the base.
    /// </summary>
    private GameEventHalloweenService Service => (GameEventHalloweenService)GameEventService;

    public IReadOnlyList<string> GetWeeksIds() => GameEventSettings.WeekIds;

    /// <summary>
    /// An unknown week gives an empty list, so its counts and progress are 0 rather than an error.
    /// </summary>
    public IReadOnlyList<string> GetWeekTasksIds(string weekId) => _tasksByWeek.GetValueOrDefault(weekId, []);

    public int GetWeekCompletedTasksCount(string weekId) => GetWeekTasksIds(weekId).Count(IsTaskComplete);

    public int GetWeekTasksTotalCount(string weekId) => GetWeekTasksIds(weekId).Count;

    /// <summary>The share of the week's tasks that was collected, those of the pass included.</summary>
    public float WeekProgress(string weekId) =>
        GetWeekTasksTotalCount(weekId) is > 0 and var total ? (float)GetWeekCompletedTasksCount(weekId) / total : 0;

    /// <summary>
    /// Tasks of the pass count too: with four tasks for everybody and two of the pass, five
    /// collected give about 0.83, and only the sixth brings it to 1. A week without tasks has
    /// progress 0 and so can't be collected.
    /// </summary>
    public bool CanCollectWeekReward(string weekId) => WeekProgress(weekId) >= 1;

    /// <summary>Whether the week's reward was collected. Weeks and tasks are remembered together.</summary>
    public bool IsWeekComplete(string weekId) => IsTaskComplete(weekId);

    /// <summary>
    /// Stores the week's id among the task ids, so a week must not share its id with a task of the
    /// event, or completing one would complete the other.
    /// </summary>
    public void SetWeekComplete(string weekId) => SetTaskComplete(weekId);

    public bool IsTaskAdditional(string id) => AdditionalTasksSettings.Any(task => task.Id == id);

    /// <summary>
    /// True for a task of the pass while this event's pass is not bought. Tasks for everybody are
    /// never unpaid.
    /// </summary>
    public bool IsTaskUnpaid(string id) => IsTaskAdditional(id) && !Service.IsPassPurchased(Id);

    /// <returns>The next task for everybody that has yet to open; empty when all have.</returns>
    public string GetNextLockedTaskId() => TasksSettings.FirstOrDefault(task => IsTaskLocked(task.Id))?.Id ?? "";

    /// <summary>
    /// Adds the offset of the task's week to the task's own wait: 3600 left and an offset of 86400
    /// make 90000. A task found in no week gets no offset.
    /// </summary>
    public override long GetTimeLeftToUnlockTask(string taskId) =>
        base.GetTimeLeftToUnlockTask(taskId) + (Service.GetWeekSettingsByTaskId(taskId)?.UnlockTimeOffset ?? 0);

    protected override void InitTaskSettings()
    {
        // Distinct is needed because ToDictionary below throws on a repeated key. OfType drops
        // weeks that the service doesn't know, for which GetWeekSettings gives null.
        var weeks = GameEventSettings.WeekIds.Distinct().Select(Service.GetWeekSettings).OfType<GameEventHalloweenWeekSettings>().ToArray();
        _tasksByWeek = weeks.ToDictionary(week => week.Id, week => week.TaskIds.Concat(week.AdditionalTaskIds).ToArray());
        // Tasks are asked for in the order of the weeks and of the tasks within them.
        // GetNextLockedTaskId takes the first locked one, so the order of this list decides its
        // answer.
        TasksSettings = FindTasks(weeks.SelectMany(week => week.TaskIds));
        AdditionalTasksSettings = FindTasks(weeks.SelectMany(week => week.AdditionalTaskIds));
    }
}

public sealed class GameEventHalloweenDataAdapter(GameEventHalloweenSettings[] events)
    : GameEventDataAdapter<GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenData>(
        events, data => data.GameEventHalloweenSettings, data => data.GameEventHalloween, (data, saved) => data.GameEventHalloween = saved);

public sealed class GameEventHalloweenInventory(Func<GameEventHalloweenSettings, GameEventHalloweenModel> factory, GameEventHalloweenDataAdapter adapter)
    : AbstractInventory<GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenData>(factory, adapter);

public sealed class GameEventHalloweenService(
    GameEventHalloweenInventory inventory,
    GameEventHalloweenWeekSettings[] weeks,
    GameEventTasksSettings[] tasks,
    GameEventRewardSettings[] rewards,
    GameEventHalloweenSettings[] events,
    SongService songs)
    : BaseGameEventService<GameEventHalloweenInventory, GameEventHalloweenSettings, GameEventHalloweenModel>(inventory, tasks, rewards, events, songs)
{
    private const int TasksBetweenPassTasks = 2;

    private readonly Subject<Unit> _passStateChanged = new();
    /// <summary>
    /// Ids of events, not of shop items or weeks. Saved and loaded with the player's state.
    /// </summary>
    private HashSet<string> _purchasedPasses = [];

    public Observable<Unit> GameEventPassStateChanged => _passStateChanged;

    public GameEventHalloweenWeekSettings? GetWeekSettings(string weekId) => weeks.GetSettings(weekId);

    /// <summary>
    /// Looks among both kinds of task and gives the first week that has the id, or null.
    /// </summary>
    public GameEventHalloweenWeekSettings? GetWeekSettingsByTaskId(string taskId) =>
        Array.Find(weeks, week => week.TaskIds.Contains(taskId) || week.AdditionalTaskIds.Contains(taskId));

    public RewardItem[] GetWeekRewards(string weekId) => GetRewardItems(GetWeekSettings(weekId)?.RewardIds);

    /// <summary>A task of the pass after every second one for everybody.</summary>
    public static IEnumerable<string> Interleave(GameEventHalloweenWeekSettings week)
    {
        // With tasks a, b, c, d, e and pass tasks x, y, z the result is a, b, x, c, d, y, e, z.
        // The queue belongs to this run, so the settings stay untouched.
        var forPass = new Queue<string>(week.AdditionalTaskIds);
        for (var i = 0; i < week.TaskIds.Length; i++)
        {
            yield return week.TaskIds[i];
            if ((i + 1) % TasksBetweenPassTasks == 0 && forPass.TryDequeue(out var id))
            {
                yield return id;
            }
        }

        // Pass tasks that found no place in between follow at the end, so none is dropped when
        // there are many of them or few tasks for everybody.
        while (forPass.TryDequeue(out var rest))
        {
            yield return rest;
        }
    }

    /// <param name="id">Of the event.</param>
    public bool IsPassPurchased(string id) => _purchasedPasses.Contains(id);

    public void SetPassPurchased(string id)
    {
        // The id goes in before the signal, so that a listener asking IsPassPurchased already gets
        // true. A repeated call adds nothing but signals again.
        _purchasedPasses.Add(id);
        _passStateChanged.OnNext(Unit.Default);
    }

    public override void ResetProgress()
    {
        base.ResetProgress();
        // Clears the passes without a signal on GameEventPassStateChanged, as does loading, which
        // swaps the whole set.
        _purchasedPasses.Clear();
    }

    public override void UpdateGameData(GameData gameData)
    {
        // Weeks are replaced before the base update, so whatever asks GetWeekSettings during it
        // gets the new ones. Data without a week table keeps the current weeks.
        weeks = gameData.GameEventHalloweenWeekSettings ?? weeks;
        base.UpdateGameData(gameData);
    }

    public override void SaveToPlayerState(PlayerData playerData)
    {
        base.SaveToPlayerState(playerData);
        playerData.PurchasedGameEventPassesIds = [.. _purchasedPasses];
    }

    public override void LoadFromPlayerState(PlayerData playerData)
    {
        base.LoadFromPlayerState(playerData);
        _purchasedPasses = [.. playerData.PurchasedGameEventPassesIds];
    }

    public override void Dispose()
    {
        base.Dispose();
        _passStateChanged.Dispose();
    }

    protected override GameEventHalloweenSettings[]? TableOf(GameData gameData) => gameData.GameEventHalloweenSettings;
}

/// <summary>Leaves the player to a contest that he can still win, and shows itself when it is decided.</summary>
public sealed class CheckHalloweenGameEventTimeRule(
    GameEventStage stage, GameEventHalloweenService service, GameEventHalloweenInventory inventory, STEventService contests)
    : BaseCheckGameEventTimeRule<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings, GameEventHalloweenWindowPresenter>(
        stage, service, inventory)
{
    /// <summary>
    /// Holds the window back only while both are true: the player can take part in the contest, and
    /// it is in its active phase. Either one alone doesn't stop it.
    /// </summary>
    protected override bool CanShowGameEventWindow => base.CanShowGameEventWindow && !(contests.CanParticipateInEvent && contests.IsEventActivePhase);
}

public sealed class CollectHalloweenGameEventTaskRewardRule(
    SignalBus signals, GameEventPayout payout, GameEventHalloweenInventory inventory, GameEventHalloweenService service)
    : BaseCollectGameEventTaskRewardRule<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings>(
        signals, payout, inventory, service);

public sealed class CollectHalloweenGameEventRewardRule(SignalBus signals, GameEventHalloweenService service, GameEventHalloweenInventory inventory)
    : BaseCollectGameEventRewardRule<GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenModel, GameEventHalloweenSettings>(
        signals, service, inventory);

/// <summary>Pays a whole week, once.</summary>
public sealed class CollectHalloweenWeekRewardRule(
    SignalBus signals, GameEventPayout payout, GameEventHalloweenInventory inventory, GameEventHalloweenService service) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.CollectWeekRewardRequest>(request =>
    {
        // Requests without a week id, for an event that is not in the inventory, or for a week
        // already collected end here without a signal. TaskId carries the id of the week.
        if (request.TaskId is not { } weekId || inventory.GetModelById(request.GameEventId) is not { } model || model.IsWeekComplete(weekId))
        {
            return;
        }

        // Marked before paying, so a second request that arrives while the payout's signals are
        // handled is turned away above.
        model.SetWeekComplete(weekId);
        // The result is not used: a week without rewards is still marked, logged and announced.
        payout.Pay(service.GetWeekRewards(weekId));
        new Log().GameEvent(model.Id).Custom($"week reward collected {weekId}").PrintLog();
        signals.Fire(new GameEventsSignals.WeekRewardCollected { Param = weekId, Param1 = model.Id });
        // Comes last, so the save is asked for after the week is marked and its rewards are
        // requested.
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    });
}

/// <summary>Sells the pass of an event, which goes by the event's id.</summary>
public sealed class PurchaseHalloweenPassRule(
    ShopCounter counter, IViewController views, GameEventHalloweenService service, GameEventHalloweenInventory events) : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.EventPass;

    protected override void StartPurchase(StoreItemSettings item, StoreService.StoreItemData purchase)
    {
        // The item's id must be that of an event in the inventory. For any other the purchase is
        // not started, and nothing is reported from here.
        if (events.ContainsModel(item.ItemId))
        {
            base.StartPurchase(item, purchase);
        }
    }

    /// <summary>
    /// Gives back a function and changes nothing itself; the pass is recorded only when that
    /// function is called. It then hides the pass window and returns the event's id as the payload.
    /// </summary>
    protected override Func<string> PayloadAction(StoreItemSettings item) => () =>
    {
        service.SetPassPurchased(item.ItemId);
        views.HideView<HalloweenEventPassWindowPresenter>();
        return item.ItemId;
    };
}
