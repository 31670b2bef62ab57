namespace Korvalith.Game.Core.Swipes;

public sealed class InputSettings
{
    public SwipeInteractionSettings SwipeSettings { get; init; } = new(WidthRelativeThreshold: 0.2f, TimeThreshold: 0.5f);

    /// <param name="WidthRelativeThreshold">The share of an area's width that a swipe has to exceed.</param>
    /// <param name="TimeThreshold">The seconds below which it has to stay.</param>
    public sealed record SwipeInteractionSettings(float WidthRelativeThreshold, float TimeThreshold);
}
