/*
 * Keeps quest ids in two places beside the inventory, which holds the models: the active ones
 * listed by city, and the reserved ones whose reward was collected. CreateQuest has the inventory
 * resolve a model, sets its goal and attaches it to its city, while a saved quest arrives through
 * ModelInitialized and is sorted by AttachLoadedQuestModel. RemoveQuest only asks the inventory;
 * its ModelRemoved then leads to Forget, which cleans the lists. Initialize must therefore run
 * before models are loaded or removed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Road;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>
/// Which city offers which quests, and which quests were collected for the daily mission. A new label keeps them all.
/// </summary>
public sealed class QuestService(
    UniqueQuestInventory quests,
    RoadToGloryService road,
    SongService songs,
    ManagerSlotService managers,
    GeneralQuestSettings general,
    QuestRewardSettingsRegistry rewards,
    RarityUpgradeSettingsRegistry rarities)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    public const int ConcertsPassedToUnlockQuests = 3;

    /// <summary>
    /// City id to the ids of its active quests. A key with an empty list is an open city without
    /// quests, so IsContainerActive and HasActiveQuestsInContainer can give different answers.
    /// </summary>
    private readonly Dictionary<string, List<string>> _containers = [];
    private readonly List<string> _reserved = [];
    private readonly Subject<string> _questAdded = new();
    private readonly Subject<string> _questRemoved = new();
    /// <summary>
    /// Fires on creation, completion, reservation and removal alike, so a listener must expect that
    /// the model of the id is already gone.
    /// </summary>
    private readonly Subject<string> _questUpdated = new();
    private readonly Subject<string> _rewardReserved = new();
    private readonly Subject<string> _containerUpdated = new();
    private readonly CompositeDisposable _following = [];

    /// <summary>Like the other streams here, it tells ids.</summary>
    public Observable<string> QuestAdded => _questAdded;

    public Observable<string> QuestRemoved => _questRemoved;

    public Observable<string> QuestUpdated => _questUpdated;

    public Observable<string> QuestRewardReserved => _rewardReserved;

    public Observable<string> ContainerUpdated => _containerUpdated;

    public IReadOnlyList<string> ActiveContainerIds => [.. _containers.Keys];

    /// <summary>
    /// A copy, which lets RemoveAllReservedQuests loop over it while Forget shortens the real list.
    /// </summary>
    public IReadOnlyList<string> ReservedQuestIds => [.. _reserved];

    public void Initialize()
    {
        _following.Add(quests.ModelInitialized.Subscribe(AttachLoadedQuestModel));
        _following.Add(quests.ModelRemoved.Subscribe(Forget));
    }

    public QuestModel? GetModelById(string? questId) => quests.GetModelById(questId);

    /// <summary>
    /// The lists are asked first. A quest in none of them, such as a reserved one, yields a null
    /// key and falls back to the city written into its id.
    /// </summary>
    public string GetContainerIdByQuestId(string questId) =>
        _containers.FirstOrDefault(container => container.Value.Contains(questId)).Key ?? GameExtensions.ParseContainerId(questId, road.GetCitySettings());

    /// <summary>Whether the player has reached the city; it may be waiting for new quests.</summary>
    public bool IsContainerActive(string? containerId) => containerId is not null && _containers.ContainsKey(containerId);

    public bool HasActiveQuestsInContainer(string? containerId) => GetActiveQuestIdsInContainer(containerId).Count > 0;

    /// <summary>
    /// Gives a copy, so callers may remove quests while they loop; a null or unknown city gives an
    /// empty list.
    /// </summary>
    public IReadOnlyList<string> GetActiveQuestIdsInContainer(string? containerId) =>
        containerId is not null && _containers.TryGetValue(containerId, out var ids) ? [.. ids] : [];

    public bool IsQuestActive(string? questId) => questId is not null && _containers.Values.Any(ids => ids.Contains(questId));

    public bool IsQuestCompleted(string? questId) => GetModelById(questId) is { IsCompleted: true };

    /// <summary>
    /// An id whose model the inventory can't find becomes null here and is dropped by OfType.
    /// </summary>
    public IReadOnlyList<QuestModel> GetActiveQuests() => [.. _containers.Values.SelectMany(ids => ids).Select(GetModelById).OfType<QuestModel>()];

    /// <summary>
    /// Asks the inventory instead of the city lists, so completed quests that are already reserved
    /// are included.
    /// </summary>
    public IReadOnlyList<QuestModel> GetCompletedQuests() => Array.FindAll(quests.Models, quest => quest.IsCompleted);

    /// <summary>
    /// Without a row for the city the factor is 1, which leaves the goal amount as it was set.
    /// </summary>
    public double GetQuestModifier(string? containerId) => MultiplierOf(containerId)?.GoalMultiplier ?? 1;

    /// <summary>Whether the reward is money, or cards that somebody can use.</summary>
    public bool IsOfUse(QuestRewardSettings reward) =>
        reward.RewardType != RewardTypes.Manager || managers.CanAnybodyUseCards(reward.ItemId.ToEnum(RarityTypes.Common));

    /// <summary>
    /// Cash follows the income of the songs until the reward is collected. Cards turn into Talent if nobody can use them by then.
    /// </summary>
    public RewardItem GetQuestRewardItem(string questId) =>
        GetModelById(questId) is not { } quest || rewards.GetItems().GetSettings(quest.RewardId) is not { } reward ? new RewardItem()
        : IsOfUse(reward) ? new RewardItem(reward, MultiplierOf(GetContainerIdByQuestId(questId))?.RewardMultiplier ?? 1, songs.LastSongIncome.ToDouble())
        : new RewardItem(nameof(CurrencyType.Talent), RewardTypes.Currency, new Currency(rarities.GetById(reward.ItemId)?.MaxManagerLevelTalentReward ?? 0));

    /// <returns>The quest's own id, which differs from that of its kind.</returns>
    public string? CreateQuest(string? settingId, string? containerId, string? rewardId)
    {
        if (string.IsNullOrEmpty(settingId) || string.IsNullOrEmpty(containerId))
        {
            return null;
        }

        // The city goes into the id so that it can be parsed out again when no list holds the
        // quest, and the new Guid lets one city hold several quests of the same setting.
        var id = GameExtensions.CreateComplexId(containerId, settingId, Guid.NewGuid().ToString());
        if (quests.ResolveModelById(id) is not { } quest)
        {
            return null;
        }

        // Goal and city are in place before QuestAdded fires, so its listeners can look up both.
        quest.Initialize(rewardId, GetQuestModifier(containerId));
        AttachQuestToContainer(id, containerId);
        _questAdded.OnNext(id);
        Announce(id, containerId);
        return id;
    }

    public void AttachQuestToContainer(string questId, string containerId)
    {
        AddContainer(containerId);
        // A second attach of the same id is logged and ignored, otherwise the city would list the
        // quest twice.
        if (_containers[containerId].Contains(questId))
        {
            Tell(questId, "Quest is already attached to this city").PrintError();
            return;
        }

        _containers[containerId].Add(questId);
        Tell(questId, $"attached to City {containerId}").PrintLog();
    }

    public void AddContainer(string containerId)
    {
        // TryAdd leaves an existing list alone, so opening a city again neither loses its quests
        // nor tells the listeners.
        if (_containers.TryAdd(containerId, []))
        {
            _containerUpdated.OnNext(containerId);
        }
    }

    /// <summary>Takes a quest off its city and keeps it until the daily mission is over.</summary>
    public void ReserveQuestForReward(string questId)
    {
        // A repeated call ends here, so the id is stored once and listeners hear of the
        // reservation once.
        if (_reserved.Contains(questId))
        {
            return;
        }

        if (GetModelById(questId) is { } quest)
        {
            quest.IsRewardCollected = true;
        }

        var containerId = GetContainerIdByQuestId(questId);
        _reserved.Add(questId);
        // A quest that was loaded as collected is in no list, so nothing is taken out for it. The
        // city keeps its key even if this was its last quest.
        if (_containers.TryGetValue(containerId, out var ids) && ids.Remove(questId))
        {
            Tell(questId, "quest with reward reserved").PrintLog();
        }

        _rewardReserved.OnNext(questId);
        Announce(questId, containerId);
    }

    /// <summary>
    /// Changes no state; it only makes listeners look at the quest and its city again, and stays
    /// silent if no city can be told from the id.
    /// </summary>
    public void NotifyQuestCompletion(string questId)
    {
        if (GetContainerIdByQuestId(questId) is { Length: > 0 } containerId)
        {
            Announce(questId, containerId);
        }
    }

    public void CompleteQuest(string questId) => GetModelById(questId)?.CompleteQuest();

    /// <summary>
    /// The lists here aren't touched directly; they follow in Forget once the inventory reports the
    /// removal.
    /// </summary>
    public void RemoveQuest(string questId) => quests.RemoveModel(questId);

    /// <summary>
    /// Drops only the key and its list. Models of quests still listed would stay in the inventory,
    /// which is why RemoveQuestsByContainer deals with the quests first.
    /// </summary>
    public void RemoveContainer(string containerId)
    {
        if (_containers.Remove(containerId))
        {
            _containerUpdated.OnNext(containerId);
        }
        else
        {
            new Log().Custom($"ContainerId {containerId} isn't active, but you trying to remove it!").PrintError();
        }
    }

    /// <summary>Closes a city: what is completed there is reserved, the rest is gone. One that waits for new quests stays.</summary>
    public void RemoveQuestsByContainer(string containerId)
    {
        if (!HasActiveQuestsInContainer(containerId))
        {
            return;
        }

        // Walks a copy, because both branches take ids out of the city's own list.
        foreach (var id in GetActiveQuestIdsInContainer(containerId))
        {
            if (IsQuestCompleted(id))
            {
                ReserveQuestForReward(id);
            }
            else
            {
                RemoveQuest(id);
            }
        }

        // Comes after the loop, since Forget finds the city to announce through the list that
        // still holds the quest.
        RemoveContainer(containerId);
    }

    public void RemoveAllReservedQuests()
    {
        foreach (var id in ReservedQuestIds)
        {
            RemoveQuest(id);
        }
    }

    public void PrestigeReset()
    {
    }

    /// <summary>The cities stay open, without quests.</summary>
    public void ResetProgress() => quests.ResetInventory();

    public void SaveToPlayerState(PlayerData playerData)
    {
    }

    /// <summary>The quests themselves are saved; they find back to their cities one by one.</summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        // Empties both lists without telling the streams. It has to happen before the saved models
        // arrive, or it would wipe what AttachLoadedQuestModel has already sorted in.
        _containers.Clear();
        _reserved.Clear();
    }

    public void Dispose()
    {
        // Lets go of the inventory first, so that a late removal can't push into a stream that is
        // already disposed.
        _following.Dispose();
        foreach (var stream in new[] { _questAdded, _questRemoved, _questUpdated, _rewardReserved, _containerUpdated })
        {
            stream.Dispose();
        }
    }

    private static Log Tell(string questId, string what) => new Log().Quest(questId).Custom(what);

    /// <summary>
    /// Takes the first row whose route contains the city. A route that isn't found compares null
    /// with true and is passed over, so the result is null if no row fits.
    /// </summary>
    private QuestMultiplierSettings? MultiplierOf(string? cityId) =>
        Array.Find(general.QuestMultiplierSettings, row => road.GetRouteSetting(row.RouteId)?.CityIds.Contains(cityId) == true);

    private void Announce(string questId, string containerId)
    {
        _questUpdated.OnNext(questId);
        _containerUpdated.OnNext(containerId);
    }

    private void AttachLoadedQuestModel(QuestModel quest)
    {
        var containerId = GetContainerIdByQuestId(quest.Id);
        // Without a city or a reward the saved quest can't be offered, so it is removed instead of
        // listed.
        if (containerId.Length == 0 || string.IsNullOrEmpty(quest.RewardId))
        {
            RemoveQuest(quest.Id);
        }
        else if (quest.IsRewardCollected)
        {
            ReserveQuestForReward(quest.Id);
        }
        else
        {
            AttachQuestToContainer(quest.Id, containerId);
            // For a new city, AddContainer has fired while the list was still empty, so the city
            // is told again now that the quest is in it.
            _containerUpdated.OnNext(containerId);
        }
    }

    private void Forget(QuestModel quest)
    {
        _reserved.Remove(quest.Id);
        // Remove doubles as the test: the search stops at the list that held the id and has taken
        // it out by then. For a reserved quest no list matches, the key is null and no city is
        // told.
        if (_containers.FirstOrDefault(container => container.Value.Remove(quest.Id)).Key is { } containerId)
        {
            Tell(quest.Id, $"removed from ContainerId {containerId}").PrintLog();
            _containerUpdated.OnNext(containerId);
        }

        _questRemoved.OnNext(quest.Id);
        _questUpdated.OnNext(quest.Id);
    }
}
