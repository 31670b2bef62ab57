using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    /// <summary>The place on a second screen that looks where a position lies on the first.</summary>
    public static Vector3 GetPointPosition(Screen camera1, Screen camera2, Vector3 position) =>
        camera2.ToWorld(camera1.ToScreen(position) / SizeOf(camera1) * SizeOf(camera2));

    public static Vector3 GetGlobalFromLocalPosition(this Node parent, Vector3 position) => parent.ToWorld(position);

    /// <summary>The topmost component of a kind that the pointer finds at a pixel.</summary>
    public static T? RaycastUI<T>(this Stage stage, Vector2 position)
        where T : class => stage.Pointers.HitsAt(position).Select(hit => hit.Get<T>()).FirstOrDefault(found => found is not null);

    /// <summary>A part of the screen as it stands; none when nobody draws it.</summary>
    public static Sprite? TakeScreenShot(this Node region) => region.Stage?.Screen.TakeSnapshot(region);

    private static Vector2 SizeOf(Screen screen) => new(screen.Width, screen.Height);
}
