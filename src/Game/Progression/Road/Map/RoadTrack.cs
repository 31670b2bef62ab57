using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>The road through the country: built up to where the player has come, and a trail from there on.</summary>
public sealed class RoadTrack : Graphic
{
    private const int PiecesPerConcert = 4;
    private const float StopSize = 15;

    private static readonly Rect _whole = new(0, 0, 1, 1);

    private readonly Sprite? _road = Art.Find("Map/road");
    private readonly Sprite? _trail = Art.Find("Map/trail");
    private readonly Sprite? _stop = Art.Find("Map/stop");
    private readonly Sprite? _wonStop = Art.Find("Map/stop_won");
    private Vector2[] _line = [];
    private Vertex[] _vertices = [];
    private ushort[] _indices = [];

    /// <summary>How many concerts the road has been built for, parts of the way included.</summary>
    public float Reached { get; set; }

    public int Stops => (_line.Length + PiecesPerConcert - 1) / PiecesPerConcert;

    /// <param name="concerts">Where they take place, in the node's own space.</param>
    public void Lay(IReadOnlyList<Vector3> concerts)
    {
        _line = [.. GenericExtensions.GetTweenPath([.. concerts], PiecesPerConcert).Select(point => new Vector2(point.X, point.Y))];
        var pieces = Math.Max(0, _line.Length - 1);
        _vertices = new Vertex[pieces * 4];
        _indices = [.. Enumerable.Range(0, pieces).SelectMany(piece => new[] { 0, 2, 1, 1, 2, 3 }.Select(corner => (ushort)((piece * 4) + corner)))];
        var halfWidth = (_road?.Size.Y ?? 0) / 2;
        for (var i = 0; i < pieces; i++)
        {
            for (var end = 0; end < 2; end++)
            {
                var side = SideOf(i + end) * halfWidth;
                _vertices[(i * 4) + (end * 2)] = new Vertex(_line[i + end] + side, new Vector2(end, 0), Color.White);
                _vertices[(i * 4) + (end * 2) + 1] = new Vertex(_line[i + end] - side, new Vector2(end, 1), Color.White);
            }
        }
    }

    /// <summary>The place after a number of concerts, parts of the way included.</summary>
    public Vector2 PlaceAt(float concerts)
    {
        var place = Math.Clamp(concerts * PiecesPerConcert, 0, _line.Length - 1);
        var index = Math.Min((int)place, Math.Max(0, _line.Length - 2));
        return Vector2.Lerp(_line[index], _line[Math.Min(index + 1, _line.Length - 1)], place - index);
    }

    public override void Paint(IPainter painter, float opacity)
    {
        if (_line.Length < 2)
        {
            return;
        }

        var built = Math.Clamp((int)(Reached * PiecesPerConcert), 0, _line.Length - 1);
        Lay(painter, _trail, built, _line.Length - 1);
        Lay(painter, _road, 0, built);
        for (var stop = 0; stop < Stops; stop++)
        {
            var sprite = stop < Reached ? _wonStop : _stop;
            var target = new Rect(_line[stop * PiecesPerConcert] - new Vector2(StopSize / 2), new Vector2(StopSize));
            painter.Quad(sprite, target, _whole, Node.ToWorldMatrix, Faded(opacity), Look);
        }
    }

    // Every piece begins its own mesh in the arrays, so a stretch of road is a stretch of them.
    private void Lay(IPainter painter, Sprite? sprite, int from, int to)
    {
        if (to > from)
        {
            painter.Mesh(sprite, _vertices.AsSpan(from * 4, (to - from) * 4), _indices.AsSpan(0, (to - from) * 6), Node.ToWorldMatrix, Look);
        }
    }

    private Vector2 SideOf(int point)
    {
        var way = Vector2.Normalize(_line[Math.Min(point + 1, _line.Length - 1)] - _line[Math.Max(point - 1, 0)]);
        return new Vector2(-way.Y, way.X);
    }
}
