using System.Numerics;
using Korvalith.Engine.Geometry;

namespace Korvalith.Engine.Drawing;

/// <summary>Between a node's plane, however it is turned, and the plane of the screen.</summary>
internal static class Projection
{
    /// <summary>The place on a node's plane that is seen at a world point; none when the plane is seen from its edge.</summary>
    public static bool TryToLocal(in Matrix4x4 toWorld, Vector2 world, out Vector2 local)
    {
        var area = (toWorld.M11 * toWorld.M22) - (toWorld.M12 * toWorld.M21);
        var x = world.X - toWorld.M41;
        var y = world.Y - toWorld.M42;
        local = new Vector2((x * toWorld.M22) - (y * toWorld.M21), (y * toWorld.M11) - (x * toWorld.M12)) / area;
        return Math.Abs(area) > 1e-12f;
    }

    /// <summary>The upright rectangle around a node's rectangle as it is seen.</summary>
    public static Rect ToWorld(in Matrix4x4 toWorld, Rect area)
    {
        var middle = area.Center;
        var half = area.Size / 2;
        var x = (middle.X * toWorld.M11) + (middle.Y * toWorld.M21) + toWorld.M41;
        var y = (middle.X * toWorld.M12) + (middle.Y * toWorld.M22) + toWorld.M42;
        var width = (half.X * Math.Abs(toWorld.M11)) + (half.Y * Math.Abs(toWorld.M21));
        var height = (half.X * Math.Abs(toWorld.M12)) + (half.Y * Math.Abs(toWorld.M22));
        return new Rect(x - width, y - height, width * 2, height * 2);
    }
}
