/*
 * Registers itself with the effects manager on injection and takes itself off when its life ends,
 * so the manager keeps no holder that is gone; Bounce then swells the node briefly.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Effects;

/// <summary>Marks a place to which the icons of a currency fly.</summary>
public sealed class FXCurrencyHolder(CurrencyType currencyType) : Component
{
    private const float Swollen = 1.3f;
    private const float SwellTime = 0.07f;
    private const float CalmTime = 0.2f;

    private Sequence? _bounce;

    public CurrencyType CurrencyType => currencyType;

    [Inject]
    public void Construct(EffectsManager effectsManager)
    {
        effectsManager.AddFxCurrencyHolders(this);
        Life.Add(Disposable.Create(() => effectsManager.RemoveFxCurrencyHolders(this)));
    }

    /// <summary>Answers an icon that has landed.</summary>
    public void Bounce()
    {
        // Icons may land faster than a bounce lasts, so the old one is stopped and the scale reset
        // before the next.
        _bounce?.Kill();
        Node.LocalScale = Vector3.One;
        _bounce = Tweens.Sequence().Append(Node.ScaleTo(Swollen, SwellTime)).Append(Node.ScaleTo(1, CalmTime).SetEase(Ease.OutBack));
        _bounce.For(this);
    }
}
