namespace Korvalith.Engine.Drawing;

/// <summary>What a graphic's colours go through on their way to the screen: grey 1 takes all colour away, brighten adds light.</summary>
public readonly record struct Look(float Grey, float Brighten)
{
    public static Look Normal { get; }

    /// <summary>Under the mouse.</summary>
    public static Look Hovered { get; } = new(0, 0.07f);

    public static Look Disabled { get; } = new(1, 0);

    public static Look Pressed { get; } = new(0, -0.12f);
}
