/*
 * Queues texts and shows them one at a time. Show adds to the queue and opens the view only if it
 * isn't telling yet; the button runs TellNext, which shows the next text or, when none is left,
 * hides the view.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Shell;

/// <summary>Tells plain messages one after another. What is closed unread from outside comes first the next time.</summary>
public sealed class MessagePresenter : AnimatedPopUpWithInputView<string>, IViewWithInput<Exception>
{
    private readonly Queue<string> _messageList = new();
    private IViewController _viewController = null!;
    private Label _output = null!;
    /// <summary>
    /// True from the first message until Hide. With it set, Show only queues, so a second message
    /// waits for the button instead of replacing the first.
    /// </summary>
    private bool _isTelling;

    [Inject]
    public void Construct(IViewController viewController) => _viewController = viewController;

    public void Show(Exception data) => Show(data.Message);

    public override void Show(string data)
    {
        _messageList.Enqueue(data);
        if (!_isTelling)
        {
            _isTelling = true;
            Show();
            TellNext();
        }
    }

    public override void Hide()
    {
        // Without this reset later messages would only be queued and the view would not open
        // again. The queue itself is left as it is.
        _isTelling = false;
        base.Hide();
    }

    private void TellNext()
    {
        // A text leaves the queue when it is shown, so closing the view doesn't bring it back.
        if (_messageList.TryDequeue(out var message))
        {
            _output.Text = message;
        }
        else
        {
            _viewController.HideView(this);
        }
    }

    [Template]
    private static Node Template()
    {
        var frame = Kit.Frame(
            Kit.Text(TextLook.Title, "textInfoTitle").Fill(40, 16, 40, 10),
            Kit.Value(TextLook.Body.Sized(44), wrap: true).Fill(20, 180, 20, 20).Out(out Label output),
            Kit.Button(ButtonLook.Gold, "ok").Sized(420, 132).Bottom(10).Out(out Button close));
        output.Rich = false;
        var view = new MessagePresenter { _output = output };
        close.Click.Add(view.TellNext);
        return Kit.PopUp(frame.Sized(960, 760)).With(view);
    }
}
