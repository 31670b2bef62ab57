using System.Numerics;
using Korvalith.Engine.Scene;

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
}
