/*
 * Asks the container for its registered lessons whenever somebody wants the list.
 */
using Korvalith.Engine.Composition;

namespace Korvalith.Game.Tutorial;

public sealed class TutorialProvider(IContainer container) : ITutorialProvider
{
    public IEnumerable<ITutorialScenario> ResolveScenarios() => container.ResolveAll<ITutorialScenario>();
}
