using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Data.Progress;

public static class ProgressStreams
{
    /// <summary>Speaks when the game is on, and again whenever another progress takes the place of the one that ran.</summary>
    public static Observable<Unit> ProgressBegun(this SignalBus signals)
    {
        var gameOn = signals.GetStream<GameSignals.GameOnSignal>().AsUnitObservable();
        return gameOn.Merge(signals.GetStream<ProgressSignals.LoadPlayerData>().AsUnitObservable().SkipUntil(gameOn));
    }
}
