using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Bars;

/// <summary>A share of something, eased to whenever it changes.</summary>
public sealed class ProgressView(Image foreground) : Component
{
    private Tween? _fillTween;

    /// <summary>Hears the fill at every call; of an eased change that is the fill from which it starts.</summary>
    public event Action<float>? PercentChanged;

    /// <summary>Seconds of an eased change.</summary>
    public float TweenSpeed { get; init; } = 0.1f;

    public Ease EaseType { get; init; } = Ease.InOutCubic;

    /// <summary>Empties as the share grows.</summary>
    public bool Reversed { get; init; }

    public float Percent => foreground.Fill;

    public Node FilledImage => foreground.Node;

    public void Init(float percent) => UpdateProgress(percent);

    /// <summary>Shows the share at once.</summary>
    public void UpdateProgress(float percent)
    {
        _fillTween?.Kill();
        foreground.Fill = ToFill(percent);
        SetPercent();
    }

    /// <summary>Eases to the share.</summary>
    public void UpdatePercent(float percent)
    {
        _fillTween?.Kill();
        _fillTween = foreground.FillTo(ToFill(percent), TweenSpeed).SetEase(EaseType);
        SetPercent();
    }

    public void SetPercent() => PercentChanged?.Invoke(Percent);

    private float ToFill(float percent) => Reversed ? 1 - percent : percent;
}
