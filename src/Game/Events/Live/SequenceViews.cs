/*
 * Shows the event sequence: a window, its task rows and the button that belongs to it. The static
 * templates build the node trees, and Spawn later fills the window with one pooled row for each
 * task of the model. Unlike a season's window, it has no markers and no main row, and the rows
 * keep the order of the settings.
 */
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Live;

/// <summary>Lists the tasks of an event that opens one after the other.</summary>
public sealed class GameEventSequenceWindowPresenter
    : BaseGameEventWindowPresenter<GameEventSequenceInventory, SequenceGameEventService, GameEventSequenceModel, GameEventSequenceSettings>
{
    /// <summary>
    /// Ending of the localization key for the currency line; the key in the texts has to match it
    /// exactly.
    /// </summary>
    private const string YourKeyEnding = "Your";

    private readonly List<SequenceGameEventTaskView> _rows = [];
    private Node _tasks = null!;
    private LocalizationText _currency = null!;

    protected override void Spawn()
    {
        // The key is the currency type's name plus the ending, so a type named Cash would give
        // CashYour. Model has to be set before Spawn runs.
        _currency.Id = $"{Model!.TargetCurrencyType}{YourKeyEnding}";
        foreach (var task in Model.TasksSettings)
        {
            var row = Pool.Spawn<SequenceGameEventTaskView>(_tasks);
            row.Initialize(task.Id, Model.Id);
            _rows.Add(row);
        }
    }

    protected override void Despawn() => Pool.DespawnAll(_rows);

    [Template]
    private static Node Template()
    {
        var view = new GameEventSequenceWindowPresenter { _tasks = Kit.Column(12, 4) };
        view._tasks.Need<ColumnLayout>().Stretch = true;
        var frame = EventDress.Summer.Frame(
            1800,
            view.Scene(EventDress.Summer).AcrossTop(SceneHeight),
            view.Way(EventDress.Summer, out var bar).AcrossTop(WayHeight, SceneHeight),
            new Node("Tasks").Fill(0, 0, 0, SceneHeight + WayHeight + 12).Holding(Kit.Scroll(view._tasks)));
        // The label can only be added now, because the bar it hangs on comes out of the Way call
        // inside the frame.
        bar.Holding(Kit.Text(TextLook.Name).AcrossTop(64, -82).Out(out view._currency));
        return Kit.PopUp(frame).With(view);
    }
}

public sealed class SequenceGameEventTaskView : BaseGameEventTaskView<GameEventSequenceInventory, GameEventSequenceSettings, GameEventSequenceModel>
{
    [Template]
    private static Node Template()
    {
        // Row hands out its background image without this event's picture, so the sprite is set
        // before the template is returned.
        var row = new SequenceGameEventTaskView().Row(EventDress.Summer.Bar, out var background);
        background.Sprite = EventDress.Summer.Picture("row");
        return row;
    }
}

public sealed class SequenceGameEventButtonView
    : BaseGameEventButtonView<GameEventSequenceInventory, SequenceGameEventService, GameEventSequenceModel, GameEventSequenceSettings, GameEventSequenceWindowPresenter>
{
    /// <summary>
    /// Names three notification types, for a finished task, a finished event and an unlocked task,
    /// where the XMas button passes None.
    /// </summary>
    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template() => new SequenceGameEventButtonView().Build(EventDress.Summer, ButtonLook.Sky, IngameNotificationType.GameEventSequenceTaskComplete, IngameNotificationType.GameEventCompleted, IngameNotificationType.GameEventSequenceTaskUnlocked);
}
