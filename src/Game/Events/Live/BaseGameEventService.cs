/*
 * Holds the settings tables of one kind of event, creates and removes its models through the
 * inventory and keeps the player's record of them. CreateEvent resumes an event found in _known
 * and starts any other over, while RemoveEvent and SaveToPlayerState write running events into
 * that list. LoadFromPlayerState fills the list but makes no models, so it has to come before
 * CreateEvent if an event is to go on. One stream tells of events that come, go or are rewarded,
 * the other of new tables.
 */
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
    /// <summary>
    /// The number of records kept in _known, running events included.
    /// </summary>
    private const int KnownEvents = 8;

    // Saved names.
    private static readonly string Kind = typeof(TSettings).Name;

    /// <summary>
    /// Ordered by when each event was last remembered, newest at the end. LatestEventId and the
    /// trimming in Remember rely on that.
    /// </summary>
    private readonly List<KnownGameEventData> _known = [];
    private readonly Subject<Unit> _eventsUpdated = new();
    private readonly Subject<Unit> _dataUpdated = new();
    private HashSet<string> _rewardedGameEventsIds = [];

    public Observable<Unit> GameEventsUpdated => _eventsUpdated;

    public Observable<Unit> GameDataUpdated => _dataUpdated;

    public Currency LastGotSongIncome => songs.LastSongIncome;

    protected TInventory Inventory => inventory;

    protected IReadOnlyCollection<string> RewardedGameEventsIds => _rewardedGameEventsIds;

    /// <summary>The one that ran last, if none runs.</summary>
    protected string? LatestEventId => _known.LastOrDefault()?.Id;

    public bool IsAnyEventActive() => inventory.Any;

    public virtual bool CreateEvent(GameEventSettings gameEventSettings)
    {
        var model = inventory.ResolveModelById(gameEventSettings.Id);
        if (_known.Find(known => known.Id == gameEventSettings.Id) is { } known)
        {
            model?.GoOn(known);
        }
        else
        {
            model?.StartOver();
        }

        _eventsUpdated.OnNext(Unit.Default);
        // False if the inventory gave no model; GameEventsUpdated has fired all the same.
        return model is not null;
    }

    public void RemoveEvent(GameEventSettings gameEventSettings)
    {
        if (inventory.GetModelById(gameEventSettings.Id) is { } model)
        {
            // Has to come before ForgetProgress, which removes the conditions from which the
            // record takes its goals.
            Remember(model);
            model.ForgetProgress();
        }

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
        // Replaces the whole set, where the overload for a single id adds to it.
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
        // Emptied before SetGameEventRewarded fires GameEventsUpdated, so that listeners find no
        // model of the old progress.
        inventory.ResetInventory();
        _known.Clear();
        SetGameEventRewarded([]);
    }

    public virtual void UpdateGameData(GameData gameData)
    {
        // A table missing from the new data leaves the present one in use. The stream fires only
        // after all three are set, because models look their tasks up again in response.
        events = TableOf(gameData) ?? events;
        tasks = gameData.GameEventTasks ?? tasks;
        rewards = gameData.GameEventRewards ?? rewards;
        _dataUpdated.OnNext(Unit.Default);
    }

    public virtual void SaveToPlayerState(PlayerData playerData)
    {
        // Brings the records of running events up to date before the list is written.
        Array.ForEach(inventory.Models, Remember);
        // Records of other kinds are kept and those of this kind replaced; without the filter each
        // save would add them once more.
        playerData.KnownGameEvents = [.. playerData.KnownGameEvents.Where(known => known.Kind != Kind), .. _known];
        SaveRewarded(playerData);
    }

    public virtual void LoadFromPlayerState(PlayerData playerData)
    {
        _known.Clear();
        _known.AddRange(playerData.KnownGameEvents.Where(known => known.Kind == Kind));
        SetGameEventRewarded(LoadRewarded(playerData));
    }

    public virtual void Dispose()
    {
        _eventsUpdated.Dispose();
        _dataUpdated.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The kind's own table.</summary>
    protected abstract TSettings[]? TableOf(GameData gameData);

    /// <summary>The kinds share one list of finished events, to which each adds its own.</summary>
    protected virtual void SaveRewarded(PlayerData playerData) =>
        playerData.RewardedGameEventsIds = [.. playerData.RewardedGameEventsIds.Union(_rewardedGameEventsIds)];

    /// <summary>
    /// The shared list comes back whole, so after loading the set can hold ids of other kinds as
    /// well.
    /// </summary>
    protected virtual string[] LoadRewarded(PlayerData playerData) => playerData.RewardedGameEventsIds;

    /// <summary>
    /// A null list gives an empty array. Empty ids and ids without settings are left out.
    /// </summary>
    protected RewardItem[] GetRewardItems(IEnumerable<string>? rewardIds) =>
        [.. (rewardIds ?? []).Where(id => !string.IsNullOrEmpty(id)).Select(GetRewardItem).OfType<RewardItem>()];

    private void Remember(TModel model)
    {
        var known = model.Remember();
        known.Kind = Kind;
        // Removing the former record and adding the new one moves the event to the end of the
        // list.
        _known.RemoveAll(former => former.Id == known.Id);
        _known.Add(known);
        // Nine records against a limit of eight remove one from the front; with eight or fewer the
        // count is 0 and nothing goes.
        _known.RemoveRange(0, Math.Max(0, _known.Count - KnownEvents));
    }

    private RewardItem? GetRewardItem(string id)
    {
        if (rewards.GetSettings(id) is { } reward)
        {
            // The income is read at each call, so items built earlier carry the income of their
            // own time.
            return new RewardItem(reward, LastGotSongIncome);
        }

        PlatformLog.Warning($"Reward settings is null for: {id}");
        return null;
    }
}
