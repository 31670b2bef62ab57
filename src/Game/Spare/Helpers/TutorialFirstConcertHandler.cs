using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>For a first concert that belongs to the story alone: it pays nothing and doesn't count as won.</summary>
public sealed class TutorialFirstConcertHandler(
    SignalBus signals, ConcertService concerts, SongService songs, ConcertRun play, ConcertAnimationHandler animation)
    : BaseConcertHandler(signals, concerts, songs, play, animation)
{
    public override Task ConfirmFinalize(CancellationToken run)
    {
        Concerts.SetCurrentConcertState(ConcertState.Confirmed);
        Songs.SetSongLevel(0);
        Signals.Fire<ConcertSignals.ConcertCompleted>();
        Signals.Fire<ConcertSignals.ConcertUpdated>();
        return Task.CompletedTask;
    }

    protected override Task FinalizeConcert(CancellationToken run) => Task.CompletedTask;
}
