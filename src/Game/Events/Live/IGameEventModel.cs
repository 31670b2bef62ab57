using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>A live event that runs: how far the player is, and what can be collected.</summary>
public interface IGameEventModel : IModel
{
    /// <summary>Emits now and at every change of the progress; nothing for an event that can't make any.</summary>
    Observable<Unit>? ProgressStream { get; }

    /// <summary>Counts down to the end of the event.</summary>
    RealTimeTimer GetRealTimeTimer { get; }

    long RemainSecondsToEndEvent { get; }

    bool CanCollectMainReward { get; }

    Currency CurrentProgress { get; }

    Currency TargetProgress { get; }

    CurrencyType TargetCurrencyType { get; }

    IReadOnlyList<GameEventTasksSettings> TasksSettings { get; }

    /// <summary>The tasks whose rewards the player has.</summary>
    IReadOnlyCollection<string> RewardedTaskIds { get; }

    /// <summary>Whether the task's reward was collected.</summary>
    bool IsTaskComplete(string taskId);

    void SetTaskComplete(string taskId);

    /// <summary>Whether the task has yet to open.</summary>
    bool IsTaskLocked(string id);

    ReadOnlyReactiveProperty<Currency>? GetTaskCurrentProgress(string id);

    bool CanCollectTaskReward(string taskId);

    /// <summary>Takes the collected tasks from a saved progress.</summary>
    void SetInitialState(IEnumerable<string> rewardedTaskIds);

    /// <summary>Counts the tasks from now on. The same tasks come back every year, and must not begin with what was done in between.</summary>
    void StartOver();

    /// <summary>Everything that the player has reached and been paid.</summary>
    KnownGameEventData Remember();

    /// <summary>Goes on from there.</summary>
    void GoOn(KnownGameEventData known);

    /// <summary>Stops counting for the event's tasks.</summary>
    void ForgetProgress();
}
