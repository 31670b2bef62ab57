using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Has the pictures of a scene's sleeping parts drawn while the player looks at the others, so that they are there when he gets to them.
/// It lets those parts paint themselves, and only notes with what. It goes round the scene again and again, as its parts change:
/// the next concert may have another stage than the last.
/// </summary>
internal sealed class Foresight(Painter painter) : IPainter
{
    private static readonly TimeSpan TimePerFrame = TimeSpan.FromMilliseconds(0.5);
    private static readonly TimeSpan BetweenRounds = TimeSpan.FromSeconds(3);

    private readonly Stack<Node> _ahead = [];
    private long _roundEnd;

    /// <summary>Looks ahead a little, unless the workers are busy.</summary>
    public void Look(Stage stage)
    {
        var start = Stopwatch.GetTimestamp();
        if (_ahead.Count == 0 && Stopwatch.GetElapsedTime(_roundEnd, start) > BetweenRounds)
        {
            _ahead.Push(stage.Root.Children[^1]);
        }

        while (painter.IsIdle && Stopwatch.GetElapsedTime(start) < TimePerFrame && _ahead.TryPop(out var node))
        {
            _roundEnd = start;
            if (!node.IsDestroyed)
            {
                Look(stage, node);
            }
        }
    }

    public void Quad(Sprite? sprite, Rect target, Rect part, in Matrix4x4 toWorld, Color color, Look look)
    {
        if (sprite is not null)
        {
            painter.Prepare(sprite, target, part, toWorld);
        }
    }

    public void Mesh(Sprite? sprite, ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix4x4 toWorld, Look look)
    {
        if (sprite is not null)
        {
            painter.Prepare(sprite, new Rect(Vector2.Zero, sprite.Size), new Rect(0, 0, 1, 1), toWorld);
        }
    }

    public void Text(ITextBlock text, Vector2 origin, in Matrix4x4 toWorld, Color color, Look look)
    {
    }

    public void PushClip(Rect area, in Matrix4x4 toWorld)
    {
    }

    public void PopClip()
    {
    }

    public void PushMask(Sprite shape, Rect target, in Matrix4x4 toWorld, bool inverted) => painter.Prepare(shape, target, new Rect(0, 0, 1, 1), toWorld);

    public void PopMask()
    {
    }

    private void Look(Stage stage, Node node)
    {
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            _ahead.Push(node.Children[i]);
        }

        if (!node.ActiveInHierarchy && node.Get<Graphic>() is { } graphic)
        {
            stage.Guard(() => graphic.Paint(this, 1));
        }
    }
}
