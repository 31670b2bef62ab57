/*
 * Finalizes a won concert by requesting its rewards; play, end animation and confirmation come
 * from the base class.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>A concert that pays at once.</summary>
public sealed class ConcertHandler(SignalBus signals, ConcertService concerts, SongService songs, ConcertRun play, ConcertAnimationHandler animation)
    : BaseConcertHandler(signals, concerts, songs, play, animation)
{
    protected override Task FinalizeConcert(CancellationToken run)
    {
        // The rewards are spread into a new collection. Nothing is awaited, so the confirmation
        // follows at once.
        Signals.Fire(new RewardSignals.ApplyRewardRequest([.. Concerts.ConcertRewards], SourceType.Concert));
        return Task.CompletedTask;
    }
}
