using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Ui.Screens;

/// <summary>Shows its node while the named level is the one loaded last.</summary>
public sealed class SceneObjectForActiveLevelView(string sceneName) : Component
{
    [Inject]
    public void Construct(SignalBus signalBus) =>
        Life.Add(signalBus.GetStream<LoadingSignals.LoadingCompleted>().Subscribe(signal => Node.SetActive(signal.Data == sceneName)));
}
