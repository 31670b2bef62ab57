using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>Measures one kind of progress towards the goal of somebody else, who names it and compares it with a target.</summary>
public interface ICondition : IDisposable
{
    string Id { get; }

    GoalTypes GoalType { get; }

    /// <summary>What was reached since the goal was set, never less than nothing.</summary>
    ReadOnlyReactiveProperty<Currency> CurrentProgress { get; }

    /// <summary>The owner's target, kept only where he can't work it out again.</summary>
    Currency GoalValue { get; }

    /// <param name="id">The owner's name for the goal.</param>
    /// <param name="offset">What had been reached before; without one the kind of goal decides.</param>
    /// <param name="goalValue">See <see cref="GoalValue"/>.</param>
    /// <param name="targetIds">What counts; everything when there are none.</param>
    void Initialize(string id, Currency? offset, Currency goalValue, IReadOnlyCollection<string>? targetIds);

    /// <summary>Looks how far the player is; for changes that the condition can't hear of.</summary>
    void Measure();

    ConditionData GetConditionData();
}
