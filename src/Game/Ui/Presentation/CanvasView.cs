using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>Scales the canvas beside it by the screen's shape: tall phones keep its width, tablets its height, others go half way.</summary>
public sealed class CanvasView : Component
{
    private const float RatioMatchByHeight = 1.93f;
    private const float RatioMatchByWidth = 1.33f;
    private const float WidthMatch = 0;
    private const float MiddleMatch = 0.5f;
    private const float HeightMatch = 1;

    protected override void OnCreated() => Node.Need<CanvasScaler>().Match = ((float)Stage.Screen.Height / Stage.Screen.Width) switch
    {
        >= RatioMatchByHeight => WidthMatch,
        <= RatioMatchByWidth => HeightMatch,
        _ => MiddleMatch,
    };
}
