/*
 * Fills a season's window from its model on Spawn and keeps it current while rewards are
 * collected. Tasks are split by goal type: ticket goals become markers along the progress bar, the
 * others become rows in the scroll list. ChooseMainTask also gives one ticket goal a row of its
 * own between the bar and the list. Build has to run before Spawn, because it creates the
 * containers that the pooled views are spawned into.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Ui;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>
/// The window of a season. Collecting the event's currency is a task itself, in steps that are marked on the way to the final reward; the next of
/// them stands above the others.
/// </summary>
public abstract class SeasonWindowPresenter<TInventory, TService, TModel, TSettings, TRow, TMarker>
    : BaseGameEventWindowPresenter<TInventory, TService, TModel, TSettings>
    where TInventory : class, IInventory<TModel>
    where TService : class, IGameEventService<TSettings>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TRow : class, ISeasonTaskView
    where TMarker : BaseMilestoneView<TService, TInventory>
{
    private const float MilestoneItemVerticalOffset = -5;
    private const float WindowHeight = 1900;
    private const float Gap = 12;

    private readonly List<TRow> _rows = [];
    private readonly List<TMarker> _markers = [];
    private GameEventTasksSettings[] _milestoneTasks = [];
    private TRow? _currentMainTask;
    private ScrollView _tasks = null!;
    private Node _tasksListContainer = null!;
    private Node _milestonesContainer = null!;
    private Node _milestoneTasksContainer = null!;

    /// <summary>
    /// Collections in another event are dropped here, so OnTaskCollected only has to compare task
    /// ids.
    /// </summary>
    [Inject]
    public void FollowTasks(SignalBus signals) => Life.Add(signals.GetStream<GameEventsSignals.TaskRewardCollected>()
        .Where(collected => collected.GameEventId == Model?.Id)
        .Subscribe(collected => OnTaskCollected(collected.TaskId)));

    protected override void Spawn()
    {
        var model = Model!;
        _milestoneTasks = [.. model.TasksSettings.Where(IsMilestone)];

        // What can be collected doesn't hide below the fold, and what is done makes room.
        foreach (var task in model.TasksSettings.Where(task => !IsMilestone(task))
                     .OrderBy(task => model.IsTaskComplete(task.Id)).ThenByDescending(task => model.CanCollectTaskReward(task.Id)))
        {
            var row = Pool.Spawn<TRow>(_tasksListContainer);
            // The count is read before the row is added, so positions run 0, 1, 2 from the top and
            // decide the row's colours. Nothing sorts the rows again when a reward is collected.
            row.Initialize(task.Id, model.Id, _rows.Count);
            _rows.Add(row);
        }

        _tasks.VerticalPosition = 1;

        var width = _milestonesContainer.Rect.Width;
        foreach (var task in _milestoneTasks)
        {
            var marker = Pool.Spawn<TMarker>(_milestonesContainer);
            // The marker stands at its goal's share of the bar: with a width of 800, a goal of 50
            // and a target of 200 it is 800 * 50 / 200 - 5 = 195.
            marker.Initialize(model.Id, task.Id, (float)(width * task.GoalAmount / model.TargetProgress.ToDouble()) + MilestoneItemVerticalOffset);
            _markers.Add(marker);
        }

        ChooseMainTask();
    }

    protected override void Despawn()
    {
        Pool.DespawnAll(_rows);
        Pool.DespawnAll(_markers);
        Pool.Despawn(_currentMainTask);
        _currentMainTask = null;
    }

    protected Node Build(EventDress dress)
    {
        _tasksListContainer = Kit.Column(Gap, 4);
        _tasksListContainer.Need<ColumnLayout>().Stretch = true;
        _milestoneTasksContainer = Kit.Column().Named("MainTask");
        _milestoneTasksContainer.Need<ColumnLayout>().Stretch = true;
        // The main row starts here; the list starts one row height and another gap further down,
        // so the two don't overlap.
        const float top = SceneHeight + WayHeight + Gap;
        return Kit.PopUp(dress.Frame(
            WindowHeight,
            Scene(dress).AcrossTop(SceneHeight),
            Way(dress, out _milestonesContainer).AcrossTop(WayHeight, SceneHeight),
            _milestoneTasksContainer.AcrossTop(EventDress.RowHeight, top),
            new Node("Tasks").Fill(0, 0, 0, top + EventDress.RowHeight + Gap).Holding(Kit.Scroll(_tasksListContainer).Out(out _tasks)))).With(this);
    }

    /// <summary>
    /// Spawn uses this test both ways, so a task is either a marker or a list row, not both.
    /// </summary>
    private static bool IsMilestone(GameEventTasksSettings task) => task.GoalType == GoalTypes.EarnTickets;

    private void OnTaskCollected(string? taskId)
    {
        _markers.ForEach(marker => marker.UpdateStatus());
        if (Array.Exists(_milestoneTasks, task => task.Id == taskId))
        {
            ChooseMainTask();
        }
    }

    /// <summary>The next step that isn't collected, or the last one when all are.</summary>
    private void ChooseMainTask()
    {
        // The array keeps the order of the settings, so with the first of three steps complete
        // this finds the second. With all complete it finds none: a row that already stands is
        // left alone, and a window just opened gets the last step.
        var next = Array.Find(_milestoneTasks, task => !Model!.IsTaskComplete(task.Id));
        if ((next ?? _milestoneTasks.LastOrDefault()) is not { } task || (next is null && _currentMainTask is not null))
        {
            return;
        }

        // On the first call after Spawn there is no row yet, so the pool is handed null.
        Pool.Despawn(_currentMainTask);
        _currentMainTask = Pool.Spawn<TRow>(_milestoneTasksContainer);
        _currentMainTask.Initialize(task.Id, Model!.Id, SeasonTaskViews.MainPosition);
    }
}
