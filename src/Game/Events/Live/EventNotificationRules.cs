/*
 * Registers badges for running live events: one per event for tasks with a reward to take, one per
 * event for the final reward, and, in the opening-tasks variant, one per task that has opened.
 * Each badge pairs a condition with a stream from Changes, which asks that condition again on
 * every SecondPassed signal and emits when the answer differs. RegisterIngameNotifications walks
 * the inventory's models and hands each to the virtual Register(model), where subclasses add more.
 * The sealed rules at the end only bind the types and badge kinds of one event.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>Calls the player to the rewards of one kind of live event.</summary>
/// <param name="badges">Takes the badges.</param>
/// <param name="signals">The second, in which tasks open and progress is made.</param>
/// <param name="service">The kind's service.</param>
/// <param name="inventory">Its running events.</param>
/// <param name="completeTaskType">The badge of tasks with a reward to take.</param>
/// <param name="completeEventType">The badge of an event with its final reward to take.</param>
public abstract class BaseGameEventNotificationRule<TService, TInventory, TModel, TSettings>(
    IngameNotificationSystem badges,
    SignalBus signals,
    TService service,
    TInventory inventory,
    IngameNotificationType completeTaskType = IngameNotificationType.None,
    IngameNotificationType completeEventType = IngameNotificationType.None) : BaseNotificationRule(badges, signals, completeTaskType)
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
{
    private readonly IngameNotificationType _taskType = completeTaskType;

    protected override Observable<Unit> Replaced => inventory.InventoryChanged;

    protected override void RegisterIngameNotifications()
    {
        foreach (var model in inventory.Models)
        {
            Register(model);
        }
    }

    /// <summary>
    /// Runs once for each model in the inventory. An override that adds badges has to call this one
    /// as well, or the task and final reward badges are lost.
    /// </summary>
    protected virtual void Register(TModel model)
    {
        // The suffix "Task" keeps this id apart from the one below when both kinds are the same,
        // as with the default None: event "e1" gives "e1NoneTask" and "e1None". Changes also emits
        // on its first second, since DistinctUntilChanged lets the first value through.
        Register($"{model.Id}{_taskType}Task", immortal: true, () => IsAnyTaskReady(model), Changes(IsAnyTaskReady, model));
        Register(completeEventType, $"{model.Id}{completeEventType}", immortal: true, () => IsEventReady(model), Changes(IsEventReady, model));
    }

    /// <summary>Emits in the second in which the answer changes.</summary>
    protected Observable<Unit> Changes(Func<TModel, bool> isSo, TModel model) =>
        Signals.GetStream<GameSignals.SecondPassed>().Select(_ => isSo(model)).DistinctUntilChanged().AsUnitObservable();

    /// <summary>
    /// A task counts while its reward can be collected and it is not yet complete, so collecting
    /// the reward turns the answer back to false. An event without tasks gives false.
    /// </summary>
    private static bool IsAnyTaskReady(TModel model) => model.TasksSettings.Any(task => !model.IsTaskComplete(task.Id) && model.CanCollectTaskReward(task.Id));

    /// <summary>
    /// The model says whether the final reward can be had, the service whether it was already
    /// given. Both are asked, so the badge condition ends once the service has the event as
    /// rewarded.
    /// </summary>
    private bool IsEventReady(TModel model) => model.CanCollectMainReward && !service.IsGameEventRewarded(model.Id);
}

/// <summary>Tells of tasks that have opened, too, until the player has looked at the event.</summary>
public abstract class BaseOpeningTasksNotificationRule<TService, TInventory, TSettings, TModel, TWindow>(
    IngameNotificationSystem badges,
    SignalBus signals,
    TService service,
    TInventory inventory,
    IngameNotificationType completeTaskType,
    IngameNotificationType completeEventType)
    : BaseGameEventNotificationRule<TService, TInventory, TModel, TSettings>(badges, signals, service, inventory, completeTaskType, completeEventType)
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : BaseGameEventModel<TInventory, TSettings, TModel>
    where TSettings : GameEventSettings
{
    protected override void Register(TModel model)
    {
        base.Register(model);
        // Listens for the window type alone, not for a particular event, so showing the window
        // counts for the open tasks of every model registered here.
        var seen = Signals.GetStream<ViewSignals.Shown>().Where(shown => shown.IsEqual<TWindow>());
        foreach (var task in model.TasksSettings)
        {
            // The task id is part of the badge id, so each task is marked as shown on its own.
            // SetAsShown below must get this same string.
            var id = $"{model.Id}{task.Id}{IngameNotificationType.GameEventSequenceTaskUnlocked}";
            // Takes the model as a parameter, though one is in scope, so that it fits the
            // Func<TModel, bool> that Changes expects.
            bool IsOpen(TModel running) => !running.IsTaskLocked(task.Id) && !running.IsTaskComplete(task.Id);
            // Where comes before Do, so a task that is still locked when the window is shown is
            // not marked, and its badge can still call once it opens. Do marks the badge before
            // the stream passes the event on.
            Register(
                IngameNotificationType.GameEventSequenceTaskUnlocked, id, immortal: false, () => IsOpen(model),
                Changes(IsOpen, model), seen.Where(_ => IsOpen(model)).Do(_ => Badges.SetAsShown(id)).AsUnitObservable());
        }
    }
}

/// <summary>The steps of these events collect themselves, so only the end calls.</summary>
public sealed class BonusGameEventNotificationRule(
    IngameNotificationSystem badges, SignalBus signals, GameEventBonusService service, GameEventBonusInventory inventory)
    : BaseGameEventNotificationRule<GameEventBonusService, GameEventBonusInventory, GameEventBonusModel, GameEventBonusSettings>(
        badges, signals, service, inventory, IngameNotificationType.BonusGameEventTaskCompleted, IngameNotificationType.BonusGameEventCompleted);

/// <summary>
/// The base here takes settings before model, the reverse of BaseGameEventNotificationRule. The
/// last type argument is the window whose showing marks opened tasks as seen.
/// </summary>
public sealed class SequenceGameEventNotificationRule(
    IngameNotificationSystem badges, SignalBus signals, SequenceGameEventService service, GameEventSequenceInventory inventory)
    : BaseOpeningTasksNotificationRule<
        SequenceGameEventService, GameEventSequenceInventory, GameEventSequenceSettings, GameEventSequenceModel, GameEventSequenceWindowPresenter>(
        badges, signals, service, inventory, IngameNotificationType.GameEventSequenceTaskComplete, IngameNotificationType.GameEventCompleted);

public sealed class HalloweenGameEventNotificationRule(
    IngameNotificationSystem badges, SignalBus signals, GameEventHalloweenService service, GameEventHalloweenInventory inventory)
    : BaseOpeningTasksNotificationRule<
        GameEventHalloweenService, GameEventHalloweenInventory, GameEventHalloweenSettings, GameEventHalloweenModel, GameEventHalloweenWindowPresenter>(
        badges, signals, service, inventory, IngameNotificationType.HalloweenTaskCompleted, IngameNotificationType.HalloweenGameEventCompleted);

/// <summary>
/// Passes no badge kinds, so both stay None, and adds no badges for opened tasks.
/// </summary>
public sealed class EasterNotificationRule(IngameNotificationSystem badges, SignalBus signals, EasterService service, EasterInventory inventory)
    : BaseGameEventNotificationRule<EasterService, EasterInventory, EasterModel, EasterSettings>(badges, signals, service, inventory);

public sealed class XMasNotificationRule(IngameNotificationSystem badges, SignalBus signals, XMasService service, XMasInventory inventory)
    : BaseGameEventNotificationRule<XMasService, XMasInventory, XMasModel, XMasSettings>(badges, signals, service, inventory);
