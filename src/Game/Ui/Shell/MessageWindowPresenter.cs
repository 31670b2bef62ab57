/*
 * Shows one message at a time and keeps the others in a queue. Show either fills the window or,
 * while a message stands that doesn't give way, enqueues the new one. Hide ends the current
 * message and calls its OnHide; once the hiding animation is over, the next message goes through
 * the view controller and so back into Show. _told and _waiting hold the state between these
 * steps.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Tells the player what went wrong or has changed, one thing after the other: each may hold something that he is owed.</summary>
public sealed class MessageWindowPresenter : AnimatedPopUpWithInputView<MessageWindowPresenter.Data>
{
    private readonly Queue<Data> _waiting = [];
    private IViewController _viewController = null!;
    private LocalizationText _title = null!;
    private LocalizationText _message = null!;
    private LocalizationText _details = null!;
    private LocalizationText _buttonText = null!;
    private Button _button = null!;
    private Button _bugReportButton = null!;
    /// <summary>
    /// The message on display, null when there is none; Show decides by it whether to fill the
    /// window or to queue.
    /// </summary>
    private Data? _told;

    public override ViewLayer ViewLayer => ViewLayer.Global;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public override void Show(Data data)
    {
        // Null doesn't match this pattern, so the first message is shown at once. One that gives
        // way is overwritten in place, without a Hide.
        if (_told is { GivesWay: false })
        {
            _waiting.Enqueue(data);
            return;
        }

        _told = data;
        Fill(_message, data.MessageKey);
        Fill(_details, data.DetailsKey);
        _title.Id = data.TitleKey;
        // The same button serves message after message; without this a tap would also run the
        // handlers of earlier ones.
        _button.Click.Clear();
        _button.Node.SetActive(data.ButtonKey.Length > 0);
        _buttonText.Id = data.ButtonKey;
        _button.Click.Add(() =>
        {
            // Cleared before hiding, so that a second tap while the window fades out can't run
            // OnButtonTap again.
            _button.Click.Clear();
            _viewController.HideView(this);
            data.OnButtonTap?.Invoke();
        });
        _bugReportButton.Node.SetActive(data.ActivateBugReportButton);
        Show();
    }

    public override void Hide()
    {
        // Taken out and cleared before OnHide runs: a Show from inside that callback then finds no
        // current message and isn't queued, and a second Hide calls nothing.
        var told = _told;
        _told = null;
        base.Hide();
        told?.OnHide?.Invoke();
    }

    protected override void OnEndAnimatingHide()
    {
        base.OnEndAnimatingHide();
        // Waits for the end of the animation, so that the next text doesn't appear in a window
        // that is still closing. With B and C waiting behind A, the end of A shows B, and C stays
        // queued until B has gone.
        if (_waiting.TryDequeue(out var next))
        {
            _viewController.ShowView<MessageWindowPresenter, Data>(next);
        }
    }

    // Nobody but the player decides where the report goes.
    private void CopyBugReport() => Stage.Keyboard.Clipboard.Text = string.Join(
        '\n', [AppVersion.ToString(), .. new[] { _title, _message, _details }.Select(text => text.Node.Need<Label>().Text).Where(text => text.Length > 0)]);

    /// <summary>
    /// A key of length zero switches the whole node off, not just its text.
    /// </summary>
    private static void Fill(LocalizationText text, string key)
    {
        text.Node.SetActive(key.Length > 0);
        text.Id = key;
    }

    [Template]
    private static Node Template()
    {
        var message = Kit.Paragraph(TextLook.Body.Sized(44)).Sized(800, 60).Out(out LocalizationText messageText);
        var details = Kit.Paragraph(TextLook.Note).Sized(800, 60).Out(out LocalizationText detailsText);
        var bugReport = Kit.Button(ButtonLook.Plum, Kit.Text(TextLook.Button.Sized(36), "copyBugReport").Fill(20, 22, 20, 12)).Sized(430, 104).Out(out Button report);
        var button = Kit.Button(ButtonLook.Gold, Kit.Text(TextLook.Button).Fill(28, 26, 28, 14).Out(out LocalizationText buttonText)).Sized(520, 132).Out(out Button tap);
        var title = Kit.WindowTitle().Out(out LocalizationText titleText);
        var view = new MessageWindowPresenter
        {
            _title = titleText,
            _message = messageText,
            _details = detailsText,
            _button = tap,
            _buttonText = buttonText,
            _bugReportButton = report,
        };
        // Added once for all messages, because CopyBugReport reads the labels at the moment of the
        // click and needs nothing from Data.
        report.Click.Add(view.CopyBugReport);
        return Kit.PopUp(Kit.MessageFrame(title, message, details, bugReport, button).Sized(960, 940).Holding(Kit.CloseButton())).With(view);
    }

    public sealed record Data
    {
        public string TitleKey { get; init; } = "";

        public string MessageKey { get; init; } = "";

        public string DetailsKey { get; init; } = "";

        /// <summary>Without it there is no button.</summary>
        public string ButtonKey { get; init; } = "";

        /// <summary>Offers to copy what happened, for whoever can help.</summary>
        public bool ActivateBugReportButton { get; init; }

        /// <summary>The next message takes the place of this one, which matters only while there is nothing else to tell.</summary>
        public bool GivesWay { get; init; }

        /// <summary>
        /// Called after the view controller has been asked to hide the window.
        /// </summary>
        public Action? OnButtonTap { get; init; }

        /// <summary>
        /// Called from Hide, so also when something other than the button closes the window.
        /// </summary>
        public Action? OnHide { get; init; }
    }
}
