/*
 * Carries the request to collect an achievement's reward, with the reward's id as the signal's
 * parameter.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Progression.Achievements;

public static class AchievementSignals
{
    public sealed class CollectAchievementRewardRequest : SignalClassParam<string>
    {
        public string? AchievementRewardId => Param;
    }
}
