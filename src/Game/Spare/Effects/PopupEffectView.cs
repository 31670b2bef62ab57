/*
 * Fills the money tag and returns a sequence that shows the panel, lowers it by one world unit,
 * waits and hides it.
 */
using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Toggles;

namespace Korvalith.Game.Ui.Effects;

/// <summary>A panel that tells an amount, sinks a little and goes.</summary>
public sealed class PopupEffectView(MoneyTagView tag) : PanelView
{
    private const float SinkTime = 1;
    private const float Stay = 0.5f;

    public Tween Show(PricePair amount)
    {
        tag.Init(amount.Currency, amount.Amount);
        // The end point is worked out here, at the call, and not when the move begins.
        return Tweens.Sequence()
            .Call(Show)
            .Append(Node.MoveWorldTo(Node.WorldPosition - Vector3.UnitY, SinkTime))
            .Wait(Stay)
            .Call(Hide);
    }
}
