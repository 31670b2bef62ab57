/*
 * Builds a finished node tree from the caller's texts, with one button that runs the caller's
 * close action.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Ui.Shell;

/// <summary>All that a second start of the program shows. There is no game behind it.</summary>
public static class AlreadyRunning
{
    public static Node Build(string message, string buttonText, Action close)
    {
        var words = Kit.Value(TextLook.Body.Sized(64), message, wrap: true).Fill(60, 230, 60, 60);
        var button = Kit.Button(ButtonLook.Gold, Kit.Value(TextLook.Button, buttonText).Fill(28, 26, 28, 14)).Sized(520, 132).Bottom(60).Out(out Button tap);
        tap.Click.Add(close);
        var picture = StartPicture.Build(Kit.Shade(), Kit.Panel().Sized(1040, 900).Center().Holding(words, button));
        // Injection is done by hand here: only a CustomButton is constructed, with a fresh
        // ViewConfig, and other components get nothing.
        picture.SetInjector(component => (component as CustomButton)?.Construct(new ViewConfig()));
        return picture;
    }
}
