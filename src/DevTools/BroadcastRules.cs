using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;

namespace Korvalith.DevTools;

/// <summary>
/// Carries progress to every keeper of the container, for trying out classes that have no place in the game's order yet.
/// Like the other broadcasts it works for whoever initialises it.
/// </summary>
public sealed class LoadPlayerStateTestRule(SignalBus signals, IContainer container) : IGameRule, IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<ProgressSignals.LoadPlayerData>(signal =>
        {
            foreach (var keeper in container.ResolveAll<IPlayerStateInitializer>())
            {
                keeper.LoadFromPlayerState(signal.PlayerData);
            }

            signals.Fire(new StudioSignals.ChangeStudioRequest(0));
        });
        signals.Subscribe<ProgressSignals.SavePlayerData>(signal =>
        {
            foreach (var keeper in container.ResolveAll<IPlayerStateInitializer>())
            {
                keeper.SaveToPlayerState(signal.PlayerData);
            }
        });
    }
}

/// <summary>Resets every service of the container with the progress.</summary>
public sealed class ResetServicesProgressTestRule(SignalBus signals, IContainer container) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ProgressSignals.ResetServicesProgressRequest>(() =>
    {
        foreach (var service in container.ResolveAll<IGameService>())
        {
            service.ResetProgress();
        }
    });
}

/// <summary>Resets every service of the container with a new label.</summary>
public sealed class PrestigeResetServicesTestRule(SignalBus signals, IContainer container) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.PrestigeResetServicesRequest>(() =>
    {
        foreach (var service in container.ResolveAll<IGameService>())
        {
            service.PrestigeReset();
        }
    });
}

/// <summary>Ticks every rule of the container that can tick.</summary>
public sealed class UpdateGameTickTestRule(SignalBus signals, IContainer container) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameSignals.TimeTick>(tick =>
    {
        foreach (var rule in container.ResolveAll<IGameTickRule>())
        {
            rule.GameTick(tick.DeltaTime);
        }
    });
}
