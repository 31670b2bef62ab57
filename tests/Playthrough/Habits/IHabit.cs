namespace Korvalith.Playthrough.Habits;

/// <summary>What a sensible player looks after, some times a second.</summary>
internal interface IHabit
{
    /// <returns>Whether there was or is something to do.</returns>
    bool Act();
}
