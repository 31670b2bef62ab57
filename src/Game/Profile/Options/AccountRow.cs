/*
 * Builds the options row that joins a connection label, driven by ConnectionsView, to a sign-in
 * button, driven by LoginButtonView.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Profile.Options;

/// <summary>Tells whether the internet can be reached, and signs in with the platform's account or out of it.</summary>
public static class AccountRow
{
    public const float Height = 120;

    public static Node Build()
    {
        // The button is built first because its Out calls yield the label and the loading nodes
        // that LoginButtonView takes in its constructor below.
        var button = Kit.Button(
            ButtonLook.Sky,
            Kit.Text(TextLook.Button).Fill(28, 26, 28, 14).Out(out LocalizationText action),
            new Node("Loading").Fill().Out(out Node loading).Holding(Kit.Icon("ui/refresh", 64).Right(16, 4).Out(out Node circle)));
        return new Node("Account").Sized(860, Height).Holding(
            Kit.Text(TextLook.Name.Left, "settingsConnection").Fill(10, 30, 390, 30).Out(out Label connection).With(new ConnectionsView(connection)),
            button.Sized(370, Height).Right().With(new LoginButtonView(action, loading, circle)));
    }
}
