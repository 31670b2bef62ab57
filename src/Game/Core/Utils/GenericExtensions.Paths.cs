using System.Numerics;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    /// <summary>A smooth curve through the points.</summary>
    public static Vector3[] GetTweenPath(Vector3[] basePoints, int numberOfSegmentPoints) =>
        basePoints.Length == 0 ? basePoints : new CurvePath(basePoints).Points(numberOfSegmentPoints);

    /// <summary>Evenly spread points along the base path, from its point nearest to the start to the one nearest to the end.</summary>
    /// <returns>Only the two given points where the path leads nowhere.</returns>
    public static Vector3[] GetTweenPathBetweenPoints(IReadOnlyList<Vector3> basePoints, Vector3 startPoint, Vector3 endPoint, int needPoints)
    {
        if (needPoints < 2 || basePoints.Count < 2)
        {
            return [startPoint, endPoint];
        }

        var (start, end) = (IndexOfNearest(basePoints, startPoint), IndexOfNearest(basePoints, endPoint));
        if (end <= start)
        {
            PlatformLog.Error($"({nameof(GetTweenPathBetweenPoints)}) index of the endPoint cannot be less than the startPoint");
            return [startPoint, endPoint];
        }

        var curve = new CurvePath([.. basePoints.Skip(start).Take(end - start)]);
        return
        [
            basePoints[start],
            .. Enumerable.Range(1, needPoints - 2).Select(i => curve.PointAt((float)i / needPoints)),
            basePoints[end],
        ];
    }

    /// <summary>The point that lies nearest as seen from above; the position itself where there are none.</summary>
    public static Vector3 GetNearestPosition(IReadOnlyList<Vector3> points, Vector3 position) =>
        points.Count == 0 ? position : points[IndexOfNearest(points, position)];

    /// <summary>Degrees clockwise from straight up.</summary>
    public static float GetAngleByDirection(Vector3 direction)
    {
        var angle = MathF.Atan2(direction.X, direction.Y) * 180 / MathF.PI;
        return direction.X < 0 ? angle + 360 : angle;
    }

    private static int IndexOfNearest(IReadOnlyList<Vector3> points, Vector3 place) =>
        Enumerable.Range(0, points.Count).MinBy(i => Vector2.DistanceSquared(new(points[i].X, points[i].Y), new(place.X, place.Y)));
}
