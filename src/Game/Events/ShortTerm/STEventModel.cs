/*
 * Keeps what the player has collected of each challenge and carries it to and from the player
 * data. STEventModel joins the fixed settings with the changing state, and the inventory creates
 * the models through its factory. The adapter turns a model into save data and, on loading, hands
 * the saved values back through SetInitialState.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>A challenge that runs or ran, and what the player has collected of it.</summary>
public sealed class STEventModel(STEventChallengeSettings settings) : IModel
{
    /// <summary>
    /// A set, so that collecting the same milestone twice leaves a single entry.
    /// </summary>
    private readonly HashSet<string> _rewardedMilestoneIds = [];

    public STEventChallengeSettings Settings => settings;

    public string Id => settings.Id;

    public IReadOnlyCollection<string> RewardedMilestoneIds => _rewardedMilestoneIds;

    /// <summary>Empty until the prize for the player's place is collected.</summary>
    public string RewardedRankId { get; private set; } = "";

    /// <summary>
    /// Derived from the rank id, so there is no second flag to save or to keep in step.
    /// </summary>
    public bool IsRankRewardCollected => RewardedRankId.Length > 0;

    /// <summary>The name of the board on which this instance of the challenge is fought out.</summary>
    public string EventId { get; private set; } = "";

    /// <summary>In seconds since 1970, UTC.</summary>
    public long EventStartTime { get; private set; }

    /// <inheritdoc cref="EventStartTime"/>
    public long EventEndTime { get; private set; }

    /// <summary>
    /// Sets the board's name alone; the times come separately through SetTimes.
    /// </summary>
    public void Initialize(string eventId) => EventId = eventId;

    /// <summary>
    /// Start and end are set in one call, so that they belong to the same run.
    /// </summary>
    public void SetTimes(long start, long end) => (EventStartTime, EventEndTime) = (start, end);

    public void CollectMilestoneReward(string milestoneId) => _rewardedMilestoneIds.Add(milestoneId);

    public void CollectRankingReward(string rankId) => RewardedRankId = rankId;

    public bool IsMilestoneRewardCollected(string milestoneId) => _rewardedMilestoneIds.Contains(milestoneId);

    /// <summary>
    /// Replaces the collected state instead of adding to it. Null is accepted for each argument and
    /// stands for nothing collected, or for no board.
    /// </summary>
    public void SetInitialState(IEnumerable<string>? rewardedMilestoneIds, string? rewardedRankId, string? eventId)
    {
        _rewardedMilestoneIds.Clear();
        // The ids are copied into the model's own set, so later collecting doesn't change the
        // collection passed in.
        _rewardedMilestoneIds.UnionWith(rewardedMilestoneIds ?? []);
        (RewardedRankId, EventId) = (rewardedRankId ?? "", eventId ?? "");
    }

    /// <summary>
    /// There is nothing to release: the model holds settings, plain values and a set.
    /// </summary>
    public void Dispose()
    {
    }
}

public sealed class STEventInventory(Func<STEventChallengeSettings, STEventModel> factory, STEventDataAdapter adapter)
    : AbstractInventory<STEventModel, STEventChallengeSettings, STEventData>(factory, adapter);

/// <summary>New challenges count only together with the milestones that they name.</summary>
public sealed class STEventDataAdapter(STEventChallengeSettings[] settings)
    : DataAdapter<STEventModel, STEventChallengeSettings, STEventData>(settings, data => data.STEventMilestone is null ? null : data.STEventChallenge)
{
    public override IEnumerable<STEventData> GetSaveDataFromPlayerData(PlayerData data) => data.STEvents;

    /// <summary>
    /// Overwrites the whole stored array, so a challenge that is absent from saveData is no longer
    /// in the player data afterwards.
    /// </summary>
    public override void SaveToPlayerData(PlayerData data, STEventData[] saveData) => data.STEvents = saveData;

    /// <summary>
    /// The milestone ids are copied, so save data made earlier doesn't change when another reward
    /// is collected.
    /// </summary>
    public override STEventData ModelToSaveData(STEventModel model) => new()
    {
        Id = model.Id,
        EventId = model.EventId,
        RewardedRankId = model.RewardedRankId,
        EventStartTime = model.EventStartTime,
        RewardedMilestoneIds = [.. model.RewardedMilestoneIds],
    };

    public override void SaveDataToModel(STEventModel model, STEventData saveData) =>
        model.SetInitialState(saveData.RewardedMilestoneIds, saveData.RewardedRankId, saveData.EventId);
}
