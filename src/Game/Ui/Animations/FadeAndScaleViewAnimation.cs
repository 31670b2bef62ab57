using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Animations;

/// <summary>Fades the whole view in while its panel swells to its size.</summary>
public sealed class FadeAndScaleViewAnimation(CanvasGroup canvasGroup, Node panel, FadeAndScaleViewAnimation.Settings? settings = null) : TweenViewAnimation
{
    private readonly Settings _settings = settings ?? Settings.Default;

    protected override Sequence Appear()
    {
        panel.LocalScale = new Vector3(_settings.Scale);
        canvasGroup.Alpha = _settings.HideFade;
        return Tweens.Sequence()
            .Append(canvasGroup.FadeTo(_settings.ShowFade, _settings.ShowingTime).SetEase(Ease.OutCirc))
            .Join(panel.ScaleTo(_settings.TargetScale, _settings.ShowingTime).SetEase(Ease.InOutBack));
    }

    protected override Sequence Vanish() => Tweens.Sequence()
        .Append(canvasGroup.FadeTo(_settings.HideFade, _settings.HidingTime).SetEase(Ease.InQuart))
        .Join(panel.ScaleTo(_settings.Scale, _settings.HidingTime).SetEase(Ease.InBack, _settings.Overshoot));

    /// <param name="Scale">The panel's scale while hidden.</param>
    /// <param name="ShowFade">The opacity while shown.</param>
    /// <param name="HideFade">The opacity while hidden.</param>
    /// <param name="TargetScale">The panel's scale while shown.</param>
    /// <param name="ShowingTime">In seconds.</param>
    /// <param name="HidingTime">In seconds.</param>
    /// <param name="Overshoot">How far the panel swells before it shrinks away.</param>
    public sealed record Settings(
        float Scale = 0.97f, float ShowFade = 1, float HideFade = 0, float TargetScale = 1, float ShowingTime = 0.4f, float HidingTime = 0.3f, float Overshoot = 2)
    {
        public static Settings Default { get; } = new();
    }
}
