using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>What came of the first concert.</summary>
public sealed class AfterConcertComicsPresenter : ComicsPresenter
{
    // Whoever has just tapped for a crowd taps on for a moment.
    private const float LastTapsTime = 2.2f;

    [Template]
    private static Node Template()
    {
        var page = ComicsPageItem.Build(Frame(1), Frame(2), Frame(3, new(800, 58))).Out(out ComicsPageItem item);
        item.DeafTime = LastTapsTime;
        return Build(new AfterConcertComicsPresenter(), page);
    }

    private static Node Frame(int number, Vector2? hero = null) => ComicsFrameItem.Build($"Comics/concert_{number}", $"comicsConcert{number}", 640, hero);
}
