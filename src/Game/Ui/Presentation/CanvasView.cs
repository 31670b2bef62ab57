using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using R3;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>Scales the canvas beside it by the screen's shape: tall phones keep its width, tablets its height, others go half way.</summary>
public sealed class CanvasView : Component
{
    private const float RatioMatchByHeight = 1.93f;
    private const float RatioMatchByWidth = 1.33f;
    private const float WidthMatch = 0;
    private const float MiddleMatch = 0.5f;
    private const float HeightMatch = 1;

    /// <summary>How much the height counts on a screen of this shape.</summary>
    public static float MatchFor(Vector2 screen) => (screen.Y / screen.X) switch
    {
        >= RatioMatchByHeight => WidthMatch,
        <= RatioMatchByWidth => HeightMatch,
        _ => MiddleMatch,
    };

    protected override void OnCreated()
    {
        var stage = Stage;
        stage.Resized += Fit;
        Life.Add(Disposable.Create(() => stage.Resized -= Fit));
        Fit();
    }

    private void Fit() => Node.Need<CanvasScaler>().Match = MatchFor(Stage.CanvasSize);
}
