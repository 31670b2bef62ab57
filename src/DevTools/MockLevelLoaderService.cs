using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Levels;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.DevTools;

/// <summary>Loads nothing and says that it did, for developers who try out a feature without its level.</summary>
public sealed class MockLevelLoaderService(SignalBus signals) : ILevelLoaderService
{
    public void LoadLevel(LevelData level)
    {
        signals.Fire(new LoadingSignals.LoadingStarted(Observable.Empty<float>()));
        signals.Fire(new LoadingSignals.LoadingCompleted(level.Name));
    }
}
