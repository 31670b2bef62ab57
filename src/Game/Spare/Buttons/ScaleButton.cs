/*
 * Gives BaseButton a scale animation on the given node, made when the component is created.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Buttons;

public sealed class ScaleButton(Node animationTransform) : BaseButton<ButtonScaleAnimation>
{
    protected override void OnCreated()
    {
        base.OnCreated();
        Animation = new ButtonScaleAnimation(animationTransform);
    }
}
