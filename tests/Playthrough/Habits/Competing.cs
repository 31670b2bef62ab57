/*
 * Asks the event service which reward is waiting and fetches one per call, steps before the
 * ranking prize.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Events.ShortTerm;

namespace Korvalith.Playthrough.Habits;

/// <summary>Collects what the challenge of these days pays.</summary>
internal sealed class Competing(IContainer game, Hands hands) : IHabit
{
    private readonly STEventService _challenge = game.Resolve<STEventService>();

    public bool Act()
    {
        // The flag alone isn't enough: if no step is both achieved and uncollected, the ranking
        // prize still gets its turn. CurrentEvent is read only once the flag is set.
        if (_challenge.AwaitForCollectionMilestoneReward.CurrentValue
            && _challenge.GetMilestoneIds().FirstOrDefault(id => _challenge.IsMilestoneAchieved(id) && !_challenge.CurrentEvent!.IsMilestoneRewardCollected(id)) is { } step)
        {
            return hands.Fetch($"the challenge's step {step}", "Studio", "STEventButton", "Steps", "Collect");
        }

        return _challenge.AwaitForCollectionRankingReward.CurrentValue && hands.Fetch("the challenge's prize", "Studio", "STEventButton", "Prizes", "Collect");
    }
}
