/*
 * Answers ChangeManagerExperienceRequest by adding a card to the model first and firing
 * ExpirienceChanged after it, so that listeners read the new count. An id that isn't in the
 * inventory is passed over silently.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;

namespace Korvalith.Game.Production.Managers;

/// <summary>Gives single cards of managers who are owned.</summary>
public sealed class ManagerExperienceRule(SignalBus signals, ManagerInventory managers) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<ManagerSignals.ChangeManagerExperienceRequest>(request =>
    {
        if (managers.GetModelById(request.ManagerId) is { } manager)
        {
            manager.AddExperience(1);
            signals.Fire(new ManagerSignals.ExpirienceChanged { Param = manager.Id });
        }
    });
}
