/*
 * Hands the bound action to the press animation instead of running it itself, so the animation
 * decides when it happens.
 */
using Korvalith.Game.Ui.Commands;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>Acts only after its press has been seen.</summary>
public abstract class BaseButton<TAnimation> : AbstractButtonCommand
    where TAnimation : class, IButtonAnimation
{
    private Action? _pressAction;

    protected TAnimation? Animation { get; set; }

    public void BindPressAction(Action action) => _pressAction = action;

    public void Clear()
    {
        Animation?.Clear();
        _pressAction = null;
    }

    /// <summary>
    /// Until a subclass has set Animation, a press does nothing and the action isn't run either.
    /// </summary>
    public override void Activate() => Animation?.AnimatePress(_pressAction);
}
