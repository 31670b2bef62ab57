/*
 * Builds a pop-up with its class name as the title, the app version in the middle and a close
 * button, and leaves showing and hiding entirely to BaseView.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>For developers who want to see how a window opens and closes.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class TestWindow : BaseView
{
    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Template]
    private static Node Template() => Kit.PopUp(Kit.Frame(
            Kit.Value(TextLook.Title, nameof(TestWindow)).Fill(110, 16, 110, 10),
            Kit.Value(TextLook.Body, AppVersion.ToString()).Center()).Sized(960, 600).Holding(Kit.CloseButton()))
        .With(new TestWindow());
}
