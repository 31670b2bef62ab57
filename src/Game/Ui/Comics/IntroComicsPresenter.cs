using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>How it all began.</summary>
public sealed class IntroComicsPresenter : ComicsPresenter
{
    [Template]
    private static Node Template() => Build(
        new IntroComicsPresenter(),
        ComicsPageItem.Build(Frame(1), Frame(2), Frame(3)),
        ComicsPageItem.Build(Frame(4), Frame(5), Frame(6)));

    private static Node Frame(int number) => ComicsFrameItem.Build($"Comics/intro_{number}", $"comicsIntro{number}", 640);
}
