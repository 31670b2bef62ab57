using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Has the pictures of a scene's sleeping parts drawn while the player looks at the others, so that they are there when he gets to them.
/// It lets those parts paint themselves, and only notes with what.
/// </summary>
internal sealed class Foresight(Painter painter) : IPainter
{
    private readonly Queue<Graphic> _asleep = [];
    private Node? _scene;

    /// <summary>Looks ahead a little, unless the workers are busy.</summary>
    public void Look(Stage stage)
    {
        if (!painter.IsIdle)
        {
            return;
        }

        var scene = stage.Root.Children[^1];
        if (scene != _scene)
        {
            _scene = scene;
            _asleep.Clear();
            foreach (var graphic in scene.AllInChildren<Graphic>(inactive: true).Where(graphic => !graphic.Node.ActiveInHierarchy))
            {
                _asleep.Enqueue(graphic);
            }
        }

        while (painter.IsIdle && _asleep.TryDequeue(out var next))
        {
            if (!next.Node.IsDestroyed)
            {
                stage.Guard(() => next.Paint(this, 1));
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
}
