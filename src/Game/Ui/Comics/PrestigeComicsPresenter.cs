using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>The end of a label and the beginning of the next. It is there at once, so that nobody sees the old label being emptied.</summary>
public sealed class PrestigeComicsPresenter : ComicsPresenter
{
    protected override void InitializeAnimation() => Node.Need<CanvasGroup>().Alpha = 1;

    [Template]
    private static Node Template() => Build(new PrestigeComicsPresenter(), ComicsPageItem.Build(Frame(1), Frame(2), Frame(3, new(787, 40))));

    private static Node Frame(int number, Vector2? hero = null) => ComicsFrameItem.Build($"Comics/prestige_{number}", $"comicsPrestige{number}", 640, hero);
}
