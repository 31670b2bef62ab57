/*
 * Hands the signal's step to StudioService, which wraps at both ends: 1 from the last studio gives
 * index 0.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;

namespace Korvalith.Game.Production.Studios;

/// <summary>Walks from studio to studio.</summary>
public sealed class SwitchStudioRule(SignalBus signals, StudioService studios) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<StudioSignals.SwitchStudio>(request => studios.SwitchStudioIndex(request.UpdateIndex));
}
