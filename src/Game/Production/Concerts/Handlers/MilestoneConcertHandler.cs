using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts.Animation;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Chests;

namespace Korvalith.Game.Production.Concerts.Handlers;

/// <summary>A concert that is won with a chest, and over when the player has opened it.</summary>
public sealed class MilestoneConcertHandler(
    SignalBus signals, ConcertService concerts, SongService songs, ConcertRun play, MilestoneConcertAnimationHandler animation)
    : BaseConcertHandler(signals, concerts, songs, play, animation)
{
    private readonly string[] _chestIds = concerts.GetConcertLootBoxesIds();

    private Task? _collection;

    // A quick player has the chest before the curtain falls.
    protected override void OnWon(CancellationToken run) => _collection = AwaitCollection(run);

    protected override Task FinalizeConcert(CancellationToken run) => _collection ?? AwaitCollection(run);

    private Task AwaitCollection(CancellationToken run) =>
        Signals.AwaitSignal<ChestSignals.CollectChestRequest>(request => !string.IsNullOrEmpty(request.ChestId) && _chestIds.Contains(request.ChestId), run);
}
