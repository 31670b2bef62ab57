namespace Korvalith.Engine.Drawing;

/// <summary>What a graphic's colours go through on their way to the screen: grey 1 takes all colour away, brighten adds light.</summary>
public readonly record struct Look(float Grey, float Brighten)
{
    public static Look Normal { get; }

    /// <summary>Under the mouse.</summary>
    public static Look Hovered { get; } = new(0, 0.07f);

    /// <summary>Not yet in its full colours.</summary>
    public static Look Fresh { get; } = new(0.5f, -0.1f);

    public static Look Disabled { get; } = new(1, 0);

    public static Look Pressed { get; } = new(0, -0.12f);

    public static Look Between(Look from, Look to, float t) => new(float.Lerp(from.Grey, to.Grey, t), float.Lerp(from.Brighten, to.Brighten, t));
}
