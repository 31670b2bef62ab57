using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Comics;

/// <summary>A picture of a comic with what is said about it.</summary>
public sealed class ComicsFrameItem : Component
{
    private const float CaptionHeight = 148;

    private CanvasGroup _canvasGroup = null!;

    public float FadeInTime { get; init; } = 0.5f;

    /// <summary>How long the player has for it before the next one comes.</summary>
    public float StayTime { get; init; }

    public float FadeOutTime { get; init; }

    /// <summary>Makes room before the next one comes.</summary>
    public bool ShouldDisappear { get; init; }

    public Sequence GetAnimSequence()
    {
        var sequence = Tweens.Sequence().Append(_canvasGroup.FadeTo(1, FadeInTime)).Wait(StayTime);
        return ShouldDisappear ? sequence.Append(_canvasGroup.FadeTo(0, FadeOutTime)) : sequence;
    }

    public void ShowFrameImmediately() => _canvasGroup.Alpha = 1;

    public void DoReset() => _canvasGroup.Alpha = 0;

    /// <param name="picture">Its path.</param>
    /// <param name="textKey">What stands below it.</param>
    /// <param name="height">The picture is 1000 wide.</param>
    /// <param name="hero">Where the player stands in it, from its lower left corner.</param>
    public static Node Build(string picture, string textKey, float height, Vector2? hero = null) =>
        Build(Kit.Picture(picture).Holding(hero is { } feet ? [ComicsHero.Build(feet)] : []), textKey, height);

    /// <param name="picture">What to show.</param>
    /// <param name="textKey">What stands below it.</param>
    /// <param name="height">The picture is 1000 wide.</param>
    /// <param name="stayTime">How long the player has for it before the next one comes.</param>
    public static Node Build(Node picture, string textKey, float height, float stayTime = 1.6f)
    {
        var caption = Kit.Panel(Surface.Cream).Named("Caption").Sized(900, CaptionHeight).Bottom()
            .Holding(Kit.Text(TextLook.Body.Sized(40), textKey, wrap: true).Fill(34, 14, 34, 14));
        return new Node("Frame") { Components = { new CanvasGroup() } }.Sized(1000, height + CaptionHeight - 44)
            .Holding(picture.Sized(1000, height).Top(), caption)
            .Out(out CanvasGroup group)
            .With(new ComicsFrameItem { _canvasGroup = group, StayTime = stayTime });
    }
}
