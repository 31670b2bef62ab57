/*
 * Builds a confirmation dialog for one product and reports the player's choice through a callback.
 * Build makes the buttons and the panel, then puts the component into a node with its own canvas.
 * OnCreated wires the buttons and starts the opening animation, for which the signal bus must have
 * been injected. Both buttons and the Escape key end in Close, which passes on the first answer
 * alone.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.LocalServices.Store;

/// <summary>Asks whether the player means it, and says that it costs nothing.</summary>
internal sealed class CheckoutSlip(Action<bool> onAnswered) : Component, IUpdated
{
    /// <summary>
    /// Used with overriding sorting, so the slip's place in the drawing order doesn't depend on
    /// where its node hangs.
    /// </summary>
    private const int AboveWindows = 90;

    private SignalBus _signals = null!;
    private CanvasGroup _whole = null!;
    private Node _panel = null!;
    private Node _buy = null!;
    private Node _cancel = null!;
    /// <summary>
    /// Set by the first answer and not reset, as a slip serves a single purchase.
    /// </summary>
    private bool _isAnswered;

    [Inject]
    public void Construct(SignalBus signals) => _signals = signals;

    public static Node Build(StoreProduct product, string nameKey, Sprite? picture, Action<bool> onAnswered)
    {
        // The component comes first because its fields must hold the buttons, panel and canvas
        // group before OnCreated uses them.
        var slip = new CheckoutSlip(onAnswered) { _whole = new CanvasGroup() };
        slip._buy = Kit.Button(ButtonLook.Lime, "localStoreBuy").Sized(410, 140).BottomRight();

        // The second half of a double click on the price agrees to nothing.
        slip._buy.Need<Button>().IsWary = true;
        slip._cancel = Kit.Button(ButtonLook.Plum, "localStoreCancel").Sized(410, 140).BottomLeft();
        slip._panel = Kit.Frame(
            Kit.Text(TextLook.Title, "localStoreTitle").Fill(60, 16, 60, 10),
            Kit.Icon(size: 250).Top().Out(out Image icon),
            Kit.Text(TextLook.Name.Sized(50), nameKey).AcrossTop(70, 262, 10),
            Kit.Value(TextLook.Title, $"{product.IsoCurrencyCode} {product.Price}").AcrossTop(84, 336),
            Kit.Text(TextLook.Body, "localStoreNote", wrap: true).AcrossTop(190, 430, 10),
            slip._buy,
            slip._cancel).Sized(960, 1040).Center();
        icon.Sprite = picture;
        return new Node("CheckoutSlip")
        {
            Components = { new CanvasScaler(), new CanvasView(), new Canvas { OverrideSorting = true, Order = AboveWindows }, slip._whole, slip },
            Children = { Kit.Shade(), slip._panel },
        };
    }

    public void Update(float seconds)
    {
        // Escape counts as a refusal, so the caller gets an answer this way too.
        if (Stage.Keyboard.WasPressed(ConsoleKey.Escape))
        {
            Close(agreed: false);
        }
    }

    protected override void OnCreated()
    {
        _buy.Need<Button>().Click.Add(() => Close(agreed: true));
        _cancel.Need<Button>().Click.Add(() => Close(agreed: false));
        // Starts invisible and at 70 percent size, then fades in over 0.2 seconds while the panel
        // grows for 0.3 and swings slightly past its full size.
        _whole.Alpha = 0;
        _whole.FadeTo(1, 0.2f);
        _panel.LocalScale = new(0.7f);
        _panel.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_OPEN));
    }

    private void Close(bool agreed)
    {
        // The slip is still there during its fade, so a second click or Escape can arrive. Without
        // this guard one slip could report two purchases.
        if (_isAnswered)
        {
            return;
        }

        _isAnswered = true;
        _signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_POPUP_CLOSE));
        // The node goes once the fade of 0.15 seconds has ended, while the callback below runs at
        // once and must not wait for the slip to be gone.
        Tweens.Sequence().Append(_whole.FadeTo(0, 0.15f)).Call(Node.Destroy);
        onAnswered(agreed);
    }
}
