/*
 * Shows a pop-up whose button opens the address of the newer version on the device. Template
 * builds the window and keeps the button, Construct brings the device, and each Show binds the
 * button to the address in its data. A click leaves the window open, so that the player still
 * finds it on coming back.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Asks for the newer version of the game, without which nothing goes on.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class WarningWindowPresenter : BaseViewWithInput<WarningWindowPresenter.Data>
{
    private Button _btnUpdate = null!;
    private IDevice _device = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    [Inject]
    public void Construct(IDevice device) => _device = device;

    public override void Show(Data data)
    {
        Show();
        // Without this, a second Show would leave the former handler in place and one click would
        // open two addresses.
        _btnUpdate.Click.Clear();
        _btnUpdate.Click.Add(() => _device.OpenUrl(data.URL));
    }

    [Template]
    private static Node Template() => Kit.PopUp(Kit.MessageFrame(
            Kit.WindowTitle("newVersionTitle"),
            Kit.Paragraph(TextLook.Body.Sized(44), "newVersionMessage").Sized(820, 60),
            Kit.Button(ButtonLook.Gold, "newVersionButton").Sized(520, 132).Out(out Button update)).Sized(960, 860))
        .With(new WarningWindowPresenter { _btnUpdate = update });

    public sealed record Data(string URL);
}
