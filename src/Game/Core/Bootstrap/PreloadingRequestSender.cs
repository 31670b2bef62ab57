using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Sets the game's flow going once the preloader scene lives.</summary>
public sealed class PreloadingRequestSender : Component
{
    private SignalBus _signals = null!;

    [Inject]
    public void Construct(SignalBus signalBus) => _signals = signalBus;

    protected override void OnStarted() => _signals.Fire<GameSignals.PreloadingRequestSignal>();
}
