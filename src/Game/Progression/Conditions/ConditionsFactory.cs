using Korvalith.Engine.Composition;

namespace Korvalith.Game.Progression.Conditions;

public sealed class ConditionsFactory(IContainer container)
{
    /// <returns>Nothing for a kind of goal that can't be measured.</returns>
    public ICondition? SpawnNewCondition(GoalTypes goalType) => container.TryResolve<ICondition>(goalType);
}
