using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>Keeps the tables of one kind of live event, and which events the player has finished. A new label leaves events alone.</summary>
public abstract class BaseGameEventService<TInventory, TSettings, TModel>(
    TInventory inventory,
    GameEventTasksSettings[] tasks,
    GameEventRewardSettings[] rewards,
    TSettings[] events,
    SongService songs) : IGameEventService<TSettings>, IGameService, IPlayerStateInitializer, IGameDataInitialize, IDisposable
    where TInventory : class, IInventory<TModel>
    where TSettings : GameEventSettings
    where TModel : class, IGameEventModel
{
    private readonly Subject<Unit> _eventsUpdated = new();
    private readonly Subject<Unit> _dataUpdated = new();
    private HashSet<string> _rewardedGameEventsIds = [];

    public Observable<Unit> GameEventsUpdated => _eventsUpdated;

    public Observable<Unit> GameDataUpdated => _dataUpdated;

    public Currency LastGotSongIncome => songs.LastSongIncome;

    protected TInventory Inventory => inventory;

    protected IReadOnlyCollection<string> RewardedGameEventsIds => _rewardedGameEventsIds;

    public bool IsAnyEventActive() => inventory.Any;

    public virtual bool CreateEvent(GameEventSettings gameEventSettings)
    {
        var model = inventory.ResolveModelById(gameEventSettings.Id);
        model?.StartOver();
        _eventsUpdated.OnNext(Unit.Default);
        return model is not null;
    }

    public void RemoveEvent(GameEventSettings gameEventSettings)
    {
        inventory.GetModelById(gameEventSettings.Id)?.ForgetProgress();
        inventory.RemoveModel(gameEventSettings.Id);
        _eventsUpdated.OnNext(Unit.Default);
    }

    public void SetGameEventRewarded(string id)
    {
        _rewardedGameEventsIds.Add(id);
        _eventsUpdated.OnNext(Unit.Default);
    }

    public void SetGameEventRewarded(IEnumerable<string> ids)
    {
        _rewardedGameEventsIds = [.. ids];
        _eventsUpdated.OnNext(Unit.Default);
    }

    public bool IsGameEventRewarded(string id) => _rewardedGameEventsIds.Contains(id);

    public TSettings[] GetGameEventSettings() => events;

    public GameEventTasksSettings? GetTaskSettings(string id) => tasks.GetSettings(id);

    public RewardItem[] GetGameEventRewards(string eventId) => GetRewardItems(events.GetSettings(eventId)?.RewardIds);

    public RewardItem[] GetGameEventTaskRewards(string eventId, string taskId) => GetRewardItems(GetTaskSettings(taskId)?.RewardIds);

    public void PrestigeReset()
    {
    }

    public virtual void ResetProgress()
    {
        inventory.ResetInventory();
        SetGameEventRewarded([]);
    }

    public virtual void UpdateGameData(GameData gameData)
    {
        events = TableOf(gameData) ?? events;
        tasks = gameData.GameEventTasks ?? tasks;
        rewards = gameData.GameEventRewards ?? rewards;
        _dataUpdated.OnNext(Unit.Default);
    }

    /// <summary>The kinds share one list of finished events, to which each adds its own.</summary>
    public virtual void SaveToPlayerState(PlayerData playerData) =>
        playerData.RewardedGameEventsIds = [.. playerData.RewardedGameEventsIds.Union(_rewardedGameEventsIds)];

    public virtual void LoadFromPlayerState(PlayerData playerData) => SetGameEventRewarded(playerData.RewardedGameEventsIds);

    public virtual void Dispose()
    {
        _eventsUpdated.Dispose();
        _dataUpdated.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The kind's own table.</summary>
    protected abstract TSettings[]? TableOf(GameData gameData);

    protected RewardItem[] GetRewardItems(IEnumerable<string>? rewardIds) =>
        [.. (rewardIds ?? []).Where(id => !string.IsNullOrEmpty(id)).Select(GetRewardItem).OfType<RewardItem>()];

    private RewardItem? GetRewardItem(string id)
    {
        if (rewards.GetSettings(id) is { } reward)
        {
            return new RewardItem(reward, LastGotSongIncome);
        }

        PlatformLog.Warning($"Reward settings is null for: {id}");
        return null;
    }
}
