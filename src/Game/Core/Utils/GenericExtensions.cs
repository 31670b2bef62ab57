using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Utils;

/// <summary>Small operations that many features share.</summary>
public static partial class GenericExtensions
{
    /// <summary>The control points of a flight that leaves and arrives upright.</summary>
    public static Vector3[] GetKeyPointsForFX(Vector2 start, Vector2 end)
    {
        var middle = (start.Y + end.Y) / 2;
        return [new(start, 0), new(start.X, middle, 0), new(end.X, (end.Y + middle) / 2, 0), new(end, 0)];
    }

    /// <summary>The Bézier curve of the key points in a number of straight pieces.</summary>
    public static Vector3[] GetBernsteinPath(int needPoints, Vector3[] keyPoints)
    {
        var path = new Vector3[needPoints + 1];
        Span<Vector3> points = stackalloc Vector3[keyPoints.Length];
        for (var k = 0; k <= needPoints; k++)
        {
            keyPoints.CopyTo(points);
            for (var left = keyPoints.Length - 1; left > 0; left--)
            {
                for (var i = 0; i < left; i++)
                {
                    points[i] = Vector3.Lerp(points[i], points[i + 1], (float)k / needPoints);
                }
            }

            path[k] = points[0];
        }

        return path;
    }

    /// <summary>A world position in the space of a parent; without one it stays what it is.</summary>
    public static Vector3 GetLocalFromGlobalPosition(this Node? parent, Vector3 position, bool zZeroize)
    {
        var local = parent?.ToLocal(position) ?? position;
        return zZeroize ? local with { Z = 0 } : local;
    }
}
