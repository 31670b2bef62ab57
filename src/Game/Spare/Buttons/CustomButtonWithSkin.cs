/*
 * Follows the state of the given button, or of the one on its own node, and picks the sprite of an
 * image by it.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using R3;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>Shows another picture while a button is off.</summary>
public sealed class CustomButtonWithSkin(Image skin, Sprite? spriteLocked, Sprite? spriteUnlocked, CustomButton? customButton = null) : Component
{
    /// <summary>
    /// Pressed is skipped, so the picture doesn't change during a press.
    /// </summary>
    protected override void OnCreated() => Life.Add((customButton ?? Node.Need<CustomButton>()).State
        .Where(state => state != ButtonState.Pressed)
        .Subscribe(state => skin.Sprite = state == ButtonState.Disabled ? spriteLocked : spriteUnlocked));
}
