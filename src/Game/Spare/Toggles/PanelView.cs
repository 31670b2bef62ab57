/*
 * Fades a panel's CanvasGroup, activating the node before it appears and deactivating it only once
 * it has faded out.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>Fades in and out with the group beside it.</summary>
public class PanelView : Component
{
    private const float FadeTime = 0.5f;

    private Tween? _fade;

    public virtual void Show()
    {
        Node.SetActive(true);
        Fade(1);
    }

    public virtual void Hide() => Fade(0).OnComplete(() => Node.SetActive(false));

    private Tween Fade(float alpha)
    {
        // Stops the running fade first, so Show and Hide can't pull the alpha both ways.
        _fade?.Kill();
        return _fade = Node.Need<CanvasGroup>().FadeTo(alpha, FadeTime);
    }
}
