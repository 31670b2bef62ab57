/*
 * Follows the state of the given button, or of the one on its own node, and turns it into the
 * alpha of a canvas group.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>Fades what belongs to a button while the button is off.</summary>
public sealed class CustomButtonWithAlpha(CanvasGroup canvasGroup, CustomButton? customButton = null) : Component
{
    public float LockedAlpha { get; init; } = 0.7f;

    /// <summary>
    /// Pressed is skipped, so a press leaves the alpha as the state before it set it.
    /// </summary>
    protected override void OnCreated() => Life.Add((customButton ?? Node.Need<CustomButton>()).State
        .Where(state => state != ButtonState.Pressed)
        .Subscribe(state => canvasGroup.Alpha = state == ButtonState.Disabled ? LockedAlpha : 1));
}
