using Korvalith.Engine.Composition;
using Korvalith.Game.Events.ShortTerm;

namespace Korvalith.Playthrough.Habits;

/// <summary>Collects what the challenge of these days pays.</summary>
internal sealed class Competing(IContainer game) : IHabit
{
    private readonly STEventService _challenge = game.Resolve<STEventService>();
    private readonly SignalBus _signals = game.Resolve<SignalBus>();

    public bool Act()
    {
        if (_challenge.AwaitForCollectionMilestoneReward.CurrentValue
            && _challenge.GetMilestoneIds().FirstOrDefault(id => _challenge.IsMilestoneAchieved(id) && !_challenge.CurrentEvent!.IsMilestoneRewardCollected(id)) is { } step)
        {
            _signals.Fire(new STEventSignals.CollectMilestoneReward { Param = step });
            return true;
        }

        if (_challenge.AwaitForCollectionRankingReward.CurrentValue)
        {
            _signals.Fire(new STEventSignals.CollectRankingReward { Param = _challenge.GetCurrentRankingId() });
            return true;
        }

        return false;
    }
}
