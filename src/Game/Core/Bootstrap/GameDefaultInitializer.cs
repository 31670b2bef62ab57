using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Opens the studio and declares the game on, one frame after the game level was injected.</summary>
public sealed class GameDefaultInitializer : Component
{
    [Inject]
    public void Construct(SignalBus signalBus)
    {
        var area = Stage.Screen.SafeArea;
        PlatformLog.Info($"[SafeArea] {area.X}, {area.Y}, {area.Width}, {area.Height}");
        Life.Add(Observable.NextFrame().Subscribe(_ =>
        {
            signalBus.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
            signalBus.Fire<GameSignals.GameOnSignal>();
        }));
    }
}
