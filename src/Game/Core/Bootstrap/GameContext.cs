using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>Tells the game that the player comes and goes, and picks the tip that the loading screens of this run show.</summary>
public sealed class GameContext : IDisposable
{
    private readonly IDisposable _life;

    public GameContext(SignalBus signals, IDevice device)
    {
        _life = Disposable.Combine(
            device.Quitting.Subscribe(_ => signals.Fire<GameSignals.GameQuit>()),
            device.Paused.Subscribe(paused => signals.Fire(new GameSignals.GamePause(paused))));
        GeneratedTooltipKey = GameConstants.TooltipKey + SharedRandom.Range(GameConstants.MinTooltopIndex, GameConstants.MaxTooltopIndex);
    }

    public string GeneratedTooltipKey { get; set; }

    public void Dispose() => _life.Dispose();
}
