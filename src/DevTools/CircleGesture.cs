using System.Numerics;

namespace Korvalith.DevTools;

/// <summary>Counts the circles that the pointer draws in one go.</summary>
public sealed class CircleGesture
{
    private const float SmallestStep = 10;
    private const int FewestPoints = 10;

    private readonly List<Vector2> _points = [];
    private int _count;

    public void Lift()
    {
        _points.Clear();
        _count = 0;
    }

    /// <param name="position">Where the pressed pointer is, in screen pixels.</param>
    /// <param name="screen">The size of the screen.</param>
    /// <param name="wanted">How many circles it takes.</param>
    /// <returns>Whether this point completes the last of them, or one more.</returns>
    public bool Move(Vector2 position, Vector2 screen, int wanted)
    {
        if (_points.Count == 0 || Vector2.Distance(_points[^1], position) > SmallestStep)
        {
            _points.Add(position);
        }

        if (_points.Count < FewestPoints)
        {
            return false;
        }

        var (gap, length, last) = (Vector2.Zero, 0f, Vector2.Zero);
        for (var i = 1; i < _points.Count - 1; i++)
        {
            var step = _points[i] - _points[i - 1];
            if (Vector2.Dot(last, step) < 0)
            {
                Lift();
                return false;
            }

            (gap, length, last) = (gap + step, length + step.Length(), step);
        }

        var size = (int)screen.X + (int)screen.Y;
        if (length <= size / 4 || gap.Length() >= size / 8)
        {
            return false;
        }

        _points.Clear();
        return ++_count >= wanted;
    }
}
