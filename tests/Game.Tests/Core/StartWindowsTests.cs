using Korvalith.Game.Profile;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Core;

/// <summary>What the start has to ask or tell, on the canvas of the whole game.</summary>
public sealed class StartWindowsTests
{
    public static TheoryData<Type, bool> Windows => new MatrixTheoryData<Type, bool>(
        [typeof(MessageWindowPresenter), typeof(WarningWindowPresenter), typeof(ChooseProgressWindowPresenter)], [false, true]);

    [Theory]
    [MemberData(nameof(Windows))]
    public void AWindowOfTheStartLiesAboveTheLoadingPictureWhicheverOpensFirst(Type window, bool isFirst)
    {
        using var game = new GameHarness();
        var views = game.Get<IViewController>();
        if (isFirst)
        {
            Open(game, window);
        }

        views.ShowView<LoadingTextWindowPresenter>();
        if (!isFirst)
        {
            game.Play(1);
            Assert.Equal(typeof(LoadingTextWindowPresenter), Touched(game));
            Open(game, window);
        }

        game.Play(1);
        Assert.Equal(window, Touched(game));
    }

    private static void Open(GameHarness game, Type window)
    {
        if (window == typeof(WarningWindowPresenter))
        {
            game.Get<IViewController>().ShowView<WarningWindowPresenter, WarningWindowPresenter.Data>(new WarningWindowPresenter.Data(""));
        }
        else if (window == typeof(ChooseProgressWindowPresenter))
        {
            game.Get<IProgressChooser>().Choose(new PlayerData(), new PlayerData { Version = 7 });
        }
        else
        {
            game.Get<IProgressNotice>().TellOfUnreadable("/home/player/PlayerData", () => { });
        }
    }

    private static Type? Touched(GameHarness game) => game.Stage.Pointers.HitAt(game.Stage.CanvasSize / 2)?.GetInParents<IView>()?.GetType();
}
