/*
 * Joins the settings tables of the contests: milestones and ranking bands name rewards by id, and
 * GetReward turns such an id into a RewardItem with its amount worked out. Unknown ids mostly come
 * out as null or an empty list, so callers have to check. No state is kept here, but the value of
 * a cash reward follows the songs' income at the time of the call.
 */
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Events.ShortTerm;

/// <summary>What the challenges ask and pay.</summary>
public sealed class STEventTables(
    GeneralSTEventSettings general,
    STEventChallengeSettingsRegistry challenges,
    STEventMilestoneSettingsRegistry milestones,
    STEventRankingSettingsRegistry rankings,
    STEventRewardSettingsRegistry rewards,
    SongService songs)
{
    public int ConcertsPassedPrerequisite => general.ConcertsPassedPrerequisite;

    public STEventRankingSettings[] Rankings => rankings.GetItems();

    /// <returns>The challenge that a board is for, if it is for any.</returns>
    public string? FindChallenge(string boardName) => GameExtensions.ParseSTEventSettingsId(boardName, challenges.GetItems());

    public Currency? GetMilestoneTargetProgress(string milestoneId) =>
        milestones.GetById(milestoneId) is { } milestone ? new Currency(milestone.GoalAmount) : null;

    /// <summary>
    /// Ids without a reward are dropped by OfType, so the list can be shorter than RewardIds or
    /// empty.
    /// </summary>
    public List<RewardItem> GetMilestoneRewards(string milestoneId) =>
        [.. (milestones.GetById(milestoneId)?.RewardIds ?? []).Select(GetReward).OfType<RewardItem>()];

    public STEventRankingSettings? GetRankingSettingById(string? id) => rankings.GetById(id);

    public STEventRewardSettings? GetEventRewardSettingById(string? id) => rewards.GetById(id);

    /// <param name="place">Counts from 1.</param>
    public string? GetRankingIdOfPlace(int place) => Array.Find(Rankings, band => band.FromRank <= place && place <= band.ToRank)?.Id;

    /// <summary>
    /// With a last song income of 200, a Cash reward of amount 3 gives 600; a reward of another
    /// kind with that amount gives 3.
    /// </summary>
    public RewardItem? GetRankingReward(string? rankingId) => GetReward(rankings.GetById(rankingId)?.RewardId);

    /// <summary>Cash is worth as much as songs are.</summary>
    private RewardItem? GetReward(string? id) => rewards.GetById(id) is not { } reward ? null : new RewardItem(
        reward.RewardId,
        reward.RewardType,
        reward is { RewardType: RewardTypes.Currency, RewardId: nameof(CurrencyType.Cash) }
            ? songs.LastSongIncome * reward.RewardAmount
            : new Currency(reward.RewardAmount));
}
