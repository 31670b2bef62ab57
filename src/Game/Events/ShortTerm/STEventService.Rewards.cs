/*
 * Answers what the current event's milestones and ranking bands ask and pay, and records what was
 * collected. Lookups go to STEventTables, while progress and place come from the score state of
 * this same service. The collect methods check nothing themselves: the caller makes sure that an
 * event is current and the reward is due.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Events.ShortTerm;

public sealed partial class STEventService
{
    public IReadOnlyList<string> GetMilestoneIds() => CurrentEvent?.Settings.MilestoneIds ?? [];

    public Currency? GetMilestoneTargetProgress(string milestoneId) => tables.GetMilestoneTargetProgress(milestoneId);

    /// <summary>
    /// An unknown milestone has no goal and counts as not achieved; reaching the goal exactly is
    /// enough.
    /// </summary>
    public bool IsMilestoneAchieved(string milestoneId) => GetMilestoneTargetProgress(milestoneId) is { } goal && CurrentDiscsProgress >= goal;

    public List<RewardItem> GetMilestoneRewards(string milestoneId) => tables.GetMilestoneRewards(milestoneId);

    public IEnumerable<string> GetRankingIds() => tables.Rankings.Select(band => band.Id);

    public STEventRankingSettings? GetRankingSettingById(string? id) => tables.GetRankingSettingById(id);

    public STEventRewardSettings? GetEventRewardSettingById(string? id) => tables.GetEventRewardSettingById(id);

    /// <returns>The band in which the player stands; none without a disc, even if the board has his card.</returns>
    public string? GetCurrentRankingId() => UserRanking < 0 || _selfUser.Score <= 0 ? null : tables.GetRankingIdOfPlace(UserRanking + 1);

    public RewardItem? GetRankingReward(string? rankingId) => tables.GetRankingReward(rankingId);

    public void CollectMilestoneReward(string milestoneId)
    {
        CurrentEvent!.CollectMilestoneReward(milestoneId);
        // Told after the model is marked, so that badges and rows which redraw on it read the new
        // state.
        _rewardCollected.OnNext(milestoneId);
    }

    public void CollectRankingReward(string rankingId)
    {
        signals.Fire(new AnalyticsSignals.SendEventRequest(new CollectedRankingChestEvent(CurrentEvent!.EventId, rankingId)));
        CurrentEvent.CollectRankingReward(rankingId);
        _rewardCollected.OnNext(rankingId);
    }
}
