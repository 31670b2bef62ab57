using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Tests;

/// <summary>Touches what is on the screen, as a player does.</summary>
internal static class Finger
{
    private const float Frame = 0.05f;

    public static void Tap(this Stage stage, Node node) => stage.Tap(stage.Screen.GetScreenRect(node).Center);

    public static void Tap(this Stage stage, Vector2 place)
    {
        stage.Pointers.Press(place);
        stage.Play(Frame, Frame);
        stage.Pointers.Release(place);
        stage.Play(Frame, Frame);
    }

    /// <summary>Taps a button that nothing may cover.</summary>
    public static void Press(this Stage stage, Node button)
    {
        Assert.Same(button.Need<Button>(), stage.Pointers.HitAt(stage.Screen.GetScreenRect(button).Center)?.GetInParents<Button>());
        stage.Tap(button);
    }

    public static void Press(this Stage stage, ConsoleKey key)
    {
        stage.Keyboard.Press(key);
        stage.Play(Frame, Frame);
        stage.Keyboard.Release(key);
        stage.Play(Frame, Frame);
    }
}
