using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Ui.Shell;
using R3;

namespace Korvalith.Game.Tests.Ui;

public sealed class MessageTests : IDisposable
{
    private readonly UiWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void MessagesAreToldOneByOneAndTheLastOneCloses()
    {
        Tell("one");
        Tell("two");
        _world.Views.ShowView<MessagePresenter, Exception>(new InvalidOperationException("<b>three"));
        var window = _world.Find<MessagePresenter>().Node;
        _world.Stage.Play(1);
        foreach (var text in new[] { "one", "two", "<b>three" })
        {
            Assert.Contains(text, window.AllInChildren<Label>().Select(label => label.Text));
            _world.Stage.Tap(window.GetInChildren<Button>()!.Node);
        }

        _world.Stage.Play(1);
        Assert.False(_world.Views.IsViewShowing(typeof(MessagePresenter)));

        Tell("unread");
        Tell("next");
        _world.Views.HideAll();
        Tell("last");
        Assert.Contains("next", window.AllInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void TheDetailsOfAnErrorCanBeCopied()
    {
        Show(bugReport: false);
        var window = _world.Find<MessageWindowPresenter>().Node;
        Assert.Single(Offers());
        _world.Views.HideView<MessageWindowPresenter>();
        _world.Stage.Play(1);
        Show(bugReport: true);
        _world.Stage.Play(1);
        _world.Stage.Tap(Offers().First());
        Assert.Equal($"{AppVersion.ToString()}\nnetworkError\nnetworkErrorMessage\nOrigin: Save", _world.Stage.Keyboard.Clipboard.Text);

        Node[] Offers() => [.. window.Find("Panel")!.AllInChildren<Button>().Where(button => button.Node.Name != "Close").Select(button => button.Node)];
    }

    [Fact]
    public void AMessageWaitsForTheOneBeforeUnlessThatGivesWay()
    {
        var done = new List<string>();
        Open("offline", givesWay: true);
        Open("owed");
        Open("refused");
        _world.Stage.Play(1);
        Assert.Equal("owed", Title());
        foreach (var next in (string[])["refused", ""])
        {
            _world.Views.HideAll();
            _world.Stage.Play(1);
            Assert.Equal(next, Title());
        }

        Assert.Equal(["owed", "refused"], done);

        string Title() => !_world.Views.IsViewShowing(typeof(MessageWindowPresenter)) ? ""
            : _world.Find<MessageWindowPresenter>().Node.GetInChildren<Label>()!.Text;

        void Open(string title, bool givesWay = false) => _world.Views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
        {
            TitleKey = title,
            GivesWay = givesWay,
            OnHide = givesWay ? null : () => done.Add(title),
        });
    }

    [Fact]
    public void TheEndOfAnOperationClosesItsCover()
    {
        using var operation = new Subject<float>();
        _world.Views.ShowView<LoadingPresenter>();
        _world.Find<LoadingPresenter>().BindToOperation(operation);
        operation.OnNext(0.5f);
        Assert.True(_world.Views.IsViewShowing(typeof(LoadingPresenter)));
        operation.OnCompleted(new InvalidOperationException());
        Assert.False(_world.Views.IsViewShowing(typeof(LoadingPresenter)));
    }

    private void Tell(string message) => _world.Views.ShowView<MessagePresenter, string>(message);

    private void Show(bool bugReport) => _world.Views.ShowView<MessageWindowPresenter, MessageWindowPresenter.Data>(new MessageWindowPresenter.Data
    {
        TitleKey = "networkError",
        MessageKey = "networkErrorMessage",
        DetailsKey = "Origin: Save",
        ButtonKey = "ok",
        ActivateBugReportButton = bugReport,
    });
}
