/*
 * Carries requests to collect a prize, by milestone or band id, to STEventRule, which checks them
 * before it pays.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Events.ShortTerm;

public static class STEventSignals
{
    public sealed class CollectMilestoneReward : SignalClassParam<string>
    {
        public string? MilestoneId => Param;
    }

    public sealed class CollectRankingReward : SignalClassParam<string>
    {
        public string? RankingId => Param;
    }
}
