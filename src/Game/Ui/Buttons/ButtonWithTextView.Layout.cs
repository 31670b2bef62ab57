/*
 * Builds the button's node tree and fills the label, button and slab fields that the other half of
 * the class works on.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Buttons;

public sealed partial class ButtonWithTextView
{
    [Template]
    private static Node Build()
    {
        var view = new ButtonWithTextView();
        var button = Kit.Button(ButtonLook.Sky, Kit.Value(TextLook.Button).Fill(28, 26, 28, 14).Out(out view._text)).Out(out view._button);
        view._slab = button.Need<CustomButton>().Slab.Need<Engine.Drawing.Image>();
        return button.With(view);
    }
}
