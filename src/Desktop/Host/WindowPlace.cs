using System.Text.Json;
using Korvalith.Engine.Platform;
using Microsoft.Xna.Framework;

namespace Korvalith.Desktop.Host;

/// <summary>Where the player left the window. The bounds are those before it was maximised.</summary>
public sealed record WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized)
{
    /// <returns>None when there is no file, or none that makes sense.</returns>
    public static WindowPlace? Read(string path)
    {
        try
        {
            return File.Exists(path) && JsonSerializer.Deserialize<WindowPlace>(File.ReadAllText(path)) is { Width: > 0, Height: > 0 } place ? place : null;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or JsonException)
        {
            PlatformLog.Warning($"The window's place can't be read: {problem.Message}");
            return null;
        }
    }

    public void Write(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, JsonSerializer.Serialize(this));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            PlatformLog.Warning($"The window's place can't be kept: {problem.Message}");
        }
    }

    /// <summary>Moves and shrinks the window until one of the present monitors shows all of it, the title bar above it included.</summary>
    public WindowPlace? FitInto(IReadOnlyList<Rectangle> monitors, int titleBar = 0)
    {
        var bounds = new Rectangle(X, Y, Width, Height);
        var monitor = monitors.MaxBy(monitor => Area(Rectangle.Intersect(monitor, bounds)));
        if (Area(monitor) == 0)
        {
            return null;
        }

        monitor = new Rectangle(monitor.X, monitor.Y + titleBar, monitor.Width, monitor.Height - titleBar);
        var (width, height) = (Math.Min(Width, monitor.Width), Math.Min(Height, monitor.Height));
        return new WindowPlace(
            Math.Clamp(X, monitor.Left, monitor.Right - width), Math.Clamp(Y, monitor.Top, monitor.Bottom - height), width, height, IsMaximized);
    }

    private static long Area(Rectangle area) => (long)area.Width * area.Height;
}
