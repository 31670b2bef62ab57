/*
 * Gives widget properties to the general tweens as getter and setter pairs, with the widget itself
 * as the target, so KillTarget must be given that widget. Each starts from the value found when it
 * first moves.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Ui;

namespace Korvalith.Engine.Motion;

/// <summary>Tweens of what the widgets show.</summary>
public static class WidgetTweens
{
    public static ValueTween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tweens.Float(group, () => group.Alpha, value => group.Alpha = value, alpha, seconds);

    public static ValueTween FillTo(this Image image, float fill, float seconds) =>
        Tweens.Float(image, () => image.Fill, value => image.Fill = value, fill, seconds);

    /// <summary>The layout around follows in every frame.</summary>
    public static ValueTween MinSizeTo(this LayoutElement element, Vector2 size, float seconds) =>
        Tweens.Vector(element, () => element.Min, value => element.Min = value, size, seconds);

    /// <summary>
    /// The position is written in every frame until the end, so scrolling done meanwhile is
    /// overwritten.
    /// </summary>
    public static ValueTween ScrollTo(this ScrollView view, float verticalPosition, float seconds) =>
        Tweens.Float(view, () => view.VerticalPosition, value => view.VerticalPosition = value, verticalPosition, seconds);
}
