/*
 * Measures how many daily rewards and achievement rewards were collected, by reading the count
 * from the service that pays them out; the ids play no part.
 */
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.DailyRewards;
using R3;

namespace Korvalith.Game.Progression.Conditions;

public sealed class DailyRewardTimesCondition(DailyRewardService dailyRewards)
    : AbstractCondition(GoalTypes.DailyRewards, _ => new Currency(dailyRewards.DailyRewardDay.CurrentValue), dailyRewards.DailyRewardDay.AsUnitObservable());

/// <summary>
/// Counts the collected rewards anew each time the subject fires.
/// </summary>
public sealed class GetAchievementRewardTimesCondition(AchievementService achievements)
    : AbstractCondition(
        GoalTypes.Achievements,
        _ => new Currency(achievements.GetCollectedAchievementRewards().Count),
        achievements.CollectedAchievementsSubject);
