/*
 * Lays out the intro comic as two pages of three frames, with the player's figure in the first and
 * the last frame.
 */
using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Comics;

/// <summary>How it all began.</summary>
public sealed class IntroComicsPresenter : ComicsPresenter
{
    [Template]
    private static Node Template() => Build(
        new IntroComicsPresenter(),
        ComicsPageItem.Build(Frame(1, new(631, 74)), Frame(2), Frame(3)),
        ComicsPageItem.Build(Frame(4), Frame(5), Frame(6, new(250, 73))));

    /// <summary>
    /// Number 4 gives the picture Comics/intro_4 and the text key comicsIntro4.
    /// </summary>
    private static Node Frame(int number, Vector2? hero = null) => ComicsFrameItem.Build($"Comics/intro_{number}", $"comicsIntro{number}", 640, hero);
}
