using System.Numerics;

namespace Korvalith.Engine.Motion;

/// <summary>A smooth curve through given points, measured so that it can be walked at even speed.</summary>
public sealed class CurvePath
{
    private const int SamplesPerSegment = 10;

    private readonly IReadOnlyList<Vector3> _points;
    private readonly float[] _lengths;

    public CurvePath(IReadOnlyList<Vector3> points)
    {
        _points = points.Count > 0 ? [.. points] : throw new ArgumentException("A path needs a point", nameof(points));
        _lengths = new float[((_points.Count - 1) * SamplesPerSegment) + 1];
        for (var i = 1; i < _lengths.Length; i++)
        {
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(At((i - 1f) / SamplesPerSegment), At((float)i / SamplesPerSegment));
        }
    }

    public float Length => _lengths[^1];

    /// <summary>The point at a fraction of the curve's length.</summary>
    public Vector3 PointAt(float fraction)
    {
        var wanted = Math.Clamp(fraction, 0, 1) * Length;
        var index = Array.BinarySearch(_lengths, wanted);
        if (index >= 0 || _lengths.Length == 1)
        {
            return At(Math.Max(0, index) / (float)SamplesPerSegment);
        }

        index = Math.Min(~index, _lengths.Length - 1);
        var part = (wanted - _lengths[index - 1]) / (_lengths[index] - _lengths[index - 1]);
        return At((index - 1 + part) / SamplesPerSegment);
    }

    /// <summary>Points for drawing the curve, a number of them for each stretch between two given points.</summary>
    public Vector3[] Points(int perSegment) =>
        [.. Enumerable.Range(0, ((_points.Count - 1) * perSegment) + 1).Select(i => At((float)i / perSegment))];

    private Vector3 At(float place)
    {
        var segment = Math.Clamp((int)place, 0, Math.Max(0, _points.Count - 2));
        var t = place - segment;
        var (a, b, c, d) = (Point(segment - 1), Point(segment), Point(segment + 1), Point(segment + 2));
        return 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
    }

    private Vector3 Point(int index) => _points[Math.Clamp(index, 0, _points.Count - 1)];
}
