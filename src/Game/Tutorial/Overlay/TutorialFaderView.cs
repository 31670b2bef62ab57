using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>
/// Dims the screen around what a lesson shows and takes every touch except on what the player may use. Both follow their targets,
/// so a list that scrolls or a window that changes its size takes its light along.
/// </summary>
public sealed class TutorialFaderView : Graphic
{
    // The light closes in on its target instead of jumping there.
    private const float WideBeam = 320;
    private const float FocusTime = 0.35f;

    // As round as the cards.
    private const float Roundness = 42;

    private static readonly ushort[] CornerIndices = [0, 1, 2, 2, 1, 3];

    private readonly Sprite? _corners = Art.Find("ui/lit_corners");
    private readonly List<Rect> _holes = [];
    private readonly List<float> _columns = [];
    private readonly List<float> _rows = [];
    private Node[] _hints = [];
    private Node[] _interactable = [];
    private Tween? _focus;
    private float _beam;

    /// <summary>Whether the player was promised something to touch and it has gone.</summary>
    public bool HasLostTarget => _interactable.Length > 0 && Array.TrueForAll(_interactable, area => !IsThere(area));

    public void Show(Node[] hints, Node[] interactable)
    {
        (_hints, _interactable, _beam) = (hints, interactable, WideBeam);
        _focus?.Kill();
        _focus = Tweens.Float(this, () => _beam, beam => _beam = beam, 0, FocusTime);
    }

    public void Clear() => (_hints, _interactable) = ([], []);

    public override bool Hits(Vector2 point) => base.Hits(point) && !Array.Exists(_interactable, area => IsThere(area) && AreaOf(area).Contains(point));

    /// <summary>Where a target is seen, in the fader's own space.</summary>
    public Rect AreaOf(Node target)
    {
        var screen = Stage.Screen;
        var seen = screen.GetScreenRect(target);
        for (var node = target.Parent; node is not null; node = node.Parent)
        {
            if (node.Get<ClipRect>() is not null)
            {
                seen = seen.Intersect(screen.GetScreenRect(node));
            }
        }

        var min = screen.ToLocal(Node, seen.Min);
        return new Rect(min, screen.ToLocal(Node, seen.Max) - min);
    }

    // Every line on which a hole begins or ends cuts the whole screen; what lies in no hole is dimmed, once.
    public override void Paint(IPainter painter, float opacity)
    {
        var all = Node.Rect;
        _holes.Clear();
        _columns.Clear();
        _rows.Clear();
        Cut(all);
        foreach (var target in _hints)
        {
            if (IsThere(target))
            {
                var area = AreaOf(target);
                var hole = new Rect(area.Min - new Vector2(_beam), area.Size + new Vector2(_beam * 2)).Intersect(all);
                _holes.Add(hole);
                Cut(hole);
            }
        }

        _columns.Sort();
        _rows.Sort();
        for (var row = 1; row < _rows.Count; row++)
        {
            for (var column = 1; column < _columns.Count; column++)
            {
                var min = new Vector2(_columns[column - 1], _rows[row - 1]);
                var cell = new Rect(min, new Vector2(_columns[column], _rows[row]) - min);
                if (cell is { Width: > 0, Height: > 0 } && !IsInHole(cell.Center))
                {
                    painter.Quad(null, cell, new Rect(0, 0, 1, 1), Node.ToWorldMatrix, Faded(opacity), Look);
                }
            }
        }

        foreach (var hole in _holes)
        {
            for (var corner = 0; corner < 4; corner++)
            {
                RoundOff(painter, hole, new Vector2(corner % 2, corner / 2), all, Faded(opacity));
            }
        }
    }

    /// <summary>Dims what lies outside the round corner of a hole, unless the light goes on there or ends with the screen.</summary>
    /// <param name="painter">Draws it.</param>
    /// <param name="hole">What is lit.</param>
    /// <param name="side">0 for left and below, 1 for right and above.</param>
    /// <param name="all">The screen.</param>
    /// <param name="color">The dimness.</param>
    private void RoundOff(IPainter painter, Rect hole, Vector2 side, Rect all, Color color)
    {
        var radius = MathF.Min(Roundness, MathF.Min(hole.Width, hole.Height) / 2);
        var tip = hole.Min + (hole.Size * side);
        var inwards = (Vector2.One - (side * 2)) * radius;
        if (!all.Contains(tip - (inwards / 2)) || _holes.Exists(other => other != hole && other.Contains(tip + (inwards / 4))))
        {
            return;
        }

        var min = Vector2.Min(tip, tip + inwards);
        Span<Vertex> vertices = stackalloc Vertex[4];
        for (var i = 0; i < vertices.Length; i++)
        {
            var place = new Vector2(i % 2, i / 2);
            var part = (side + place) / 2;
            vertices[i] = new Vertex(min + (place * radius), part with { Y = 1 - part.Y }, color);
        }

        painter.Mesh(_corners, vertices, CornerIndices, Node.ToWorldMatrix, Look);
    }

    private static bool IsThere(Node target) => target is { IsDestroyed: false, ActiveInHierarchy: true };

    private void Cut(Rect area)
    {
        _columns.Add(area.X);
        _columns.Add(area.Right);
        _rows.Add(area.Y);
        _rows.Add(area.Top);
    }

    private bool IsInHole(Vector2 point)
    {
        foreach (var hole in _holes)
        {
            if (hole.Contains(point))
            {
                return true;
            }
        }

        return false;
    }
}
