using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class EveryWindowTests
{
    [Fact]
    public void EveryViewOpensAndClosesAgainAndAgainWithoutLeavingAnythingBehind()
    {
        using var game = new GameHarness().Start();
        var controller = game.Get<IViewController>();
        var views = game.Get<Templates>().Under(ViewFactory.Folder).Select(path => ViewTypes.Find(path.Split('/')[^1])!).ToArray();
        Assert.NotEmpty(views);
        OpenAndClose();
        var nodes = Count();
        for (var i = 0; i < 9; i++)
        {
            OpenAndClose();
        }

        Assert.Equal(nodes, Count());
        Assert.Empty(game.Problems);

        int Count() => game.Stage.Root.Descendants(inactive: true).Count();

        void OpenAndClose()
        {
            foreach (var view in views)
            {
                controller.ShowView(view);
                Assert.True(controller.IsViewShowing(view), $"{view.Name} does not open");
                game.Play(0.2);
                controller.HideView(view);
                game.Play(0.6);
                Assert.False(controller.IsViewShowing(view), $"{view.Name} does not close");
            }
        }
    }
}
