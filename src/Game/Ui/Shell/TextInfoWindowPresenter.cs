/*
 * Opens a pop-up with a fixed title and a text given by the caller. Show writes the text and then
 * calls the Show without data, which opens the window.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Shows a text that its caller has written out.</summary>
public sealed class TextInfoWindowPresenter : AnimatedPopUpWithInputView<TextInfoWindowPresenter.Data>
{
    private Label _text = null!;

    public override void Show(Data data)
    {
        // Goes straight to a label, not through localization, so the text must already be in the
        // player's language.
        _text.Text = data.Text;
        Show();
    }

    [Template]
    private static Node Template() => Kit.PopUp(Kit.WindowFrame(
            "textInfoTitle",
            Kit.Value(TextLook.Body.Sized(42), wrap: true).Fill(20).Out(out Label text)).Sized(960, 1000))
        .With(new TextInfoWindowPresenter { _text = text });

    public sealed record Data(string Text);
}
