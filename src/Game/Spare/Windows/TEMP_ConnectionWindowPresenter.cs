using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Tells that there is no connection, and that this is no reason to stop.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class TEMP_ConnectionWindowPresenter : BaseView
{
    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    [Template]
    private static Node Template() => Kit.PopUp(Kit.WindowFrame(
            "noConnection",
            Kit.Icon("ui/offline", 200).Top(10),
            Kit.Text(TextLook.Body.Sized(44), "networkErrorMessage", wrap: true).Fill(20, 10, 20, 230)).Sized(960, 760))
        .With(new TEMP_ConnectionWindowPresenter());
}
