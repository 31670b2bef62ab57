namespace Korvalith.Game.Ui.Animations;

/// <summary>How a view comes and goes. Starting either way stops the other, whose callback then never comes.</summary>
public interface IViewAnimation
{
    void AnimateShow(Action? callback);

    void AnimateHide(Action? callback);

    void Clear();
}
