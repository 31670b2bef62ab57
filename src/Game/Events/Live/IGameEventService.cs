using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>Everything that one kind of live event knows beside its running models.</summary>
public interface IGameEventService<TSettings>
    where TSettings : GameEventSettings
{
    /// <summary>An event began or ended, or its final reward was collected.</summary>
    Observable<Unit> GameEventsUpdated { get; }

    Observable<Unit> GameDataUpdated { get; }

    /// <summary>Begins the event from scratch, or where it stopped when it runs a second time.</summary>
    /// <returns>Whether it runs now.</returns>
    bool CreateEvent(GameEventSettings gameEventSettings);

    void RemoveEvent(GameEventSettings gameEventSettings);

    void SetGameEventRewarded(string id);

    /// <summary>Whether the final reward was collected.</summary>
    bool IsGameEventRewarded(string id);

    TSettings[] GetGameEventSettings();

    RewardItem[] GetGameEventRewards(string eventId);

    RewardItem[] GetGameEventTaskRewards(string eventId, string taskId);

    GameEventTasksSettings? GetTaskSettings(string id);
}
