using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A coin that rises and is seen for the first half of its way.</summary>
public sealed class FXCurrencyPopup(Image currencyIcon) : BaseEffect
{
    private const float Size = 60;

    // Of the whole time: to appear, to stay and to fade.
    private const float Phase = 0.2f;

    private static readonly Vector2 Rise = new(0, 150);

    public override FXType Type => FXType.FXCurrencyPopup;

    public void Initialize(Vector3? startPosition, float duration)
    {
        base.Initialize(startPosition);
        Node.Size = new Vector2(Size);
        currencyIcon.Color = currencyIcon.Color.WithAlpha(0);
        Animate()
            .Append(Node.MoveAnchoredTo(Node.AnchoredPosition + Rise, duration).SetEase(Ease.Linear))
            .Join(currencyIcon.FadeTo(1, duration * Phase))
            .Insert(duration * Phase * 2, currencyIcon.FadeTo(0, duration * Phase));
    }

    [Template(EffectsPool.Folder)]
    private static Node Template() => new Node("Coin")
        .Holding(Kit.Icon(CurrencyType.Hard).Fill().Out(out Image icon))
        .With(new FXCurrencyPopup(icon));
}
