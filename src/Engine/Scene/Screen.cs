using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Scene;

/// <summary>
/// The logical device on which the game is shown, whatever window it is stretched into. Its pixels count from the lower left corner;
/// the world's origin is its centre.
/// </summary>
public sealed class Screen(Stage stage)
{
    private Rect? _safeArea;

    public int Width => (int)stage.CanvasSize.X;

    public int Height => (int)stage.CanvasSize.Y;

    public Orientation Orientation => Width > Height ? Orientation.Landscape : Orientation.Portrait;

    /// <summary>The part that no notch or bar of the device covers.</summary>
    public Rect SafeArea
    {
        get => _safeArea ?? new Rect(Vector2.Zero, stage.CanvasSize);
        set => _safeArea = value;
    }

    /// <summary>How many of the screen's pixels one of the monitor's shows.</summary>
    public float MonitorPixel { get; set; } = 1;

    /// <summary>Takes pictures of the screen; none when nobody draws it.</summary>
    public ICamera? Camera { get; set; }

    private float PixelsPerUnit => stage.CanvasSize.Y / Stage.WorldHeight;

    public Vector3 ToWorld(Vector2 pixels) => new((pixels - (stage.CanvasSize / 2)) / PixelsPerUnit, 0);

    public Vector2 ToScreen(Vector3 world) => (new Vector2(world.X, world.Y) * PixelsPerUnit) + (stage.CanvasSize / 2);

    /// <summary>The screen as it stands, or a node's part of it, until the next snapshot is taken.</summary>
    public Sprite? TakeSnapshot(Node? region = null) => Camera?.Take(GetScreenRect(region ?? stage.Root));

    /// <summary>Where on a node's plane a pixel falls.</summary>
    public Vector2 ToLocal(Node node, Vector2 pixels)
    {
        var world = ToWorld(pixels);
        Projection.TryToLocal(node.ToWorldMatrix, new Vector2(world.X, world.Y), out var local);
        return local;
    }

    /// <summary>The pixels that a node covers, with all changes of this frame laid out.</summary>
    public Rect GetScreenRect(Node node)
    {
        stage.SettleLayout();
        var world = Projection.ToWorld(node.ToWorldMatrix, node.Rect);
        return new Rect(ToScreen(new Vector3(world.Min, 0)), world.Size * PixelsPerUnit);
    }
}
