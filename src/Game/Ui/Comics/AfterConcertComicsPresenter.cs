using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>What came of the first concert.</summary>
public sealed class AfterConcertComicsPresenter : FadingComicsPresenter
{
    [Template]
    private static Node Template() => Build(new AfterConcertComicsPresenter(), ComicsPageItem.Build(Frame(1), Frame(2), Frame(3)));

    private static Node Frame(int number) => ComicsFrameItem.Build($"Comics/concert_{number}", $"comicsConcert{number}", 640);
}
