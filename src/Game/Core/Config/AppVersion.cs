namespace Korvalith.Game.Core.Config;

/// <summary>The version of the running build.</summary>
public static class AppVersion
{
    public const int Major = 1;
    public const int Minor = 34;
    public const int Build = 263;

    /// <summary>The form in which backends and the update check know this build.</summary>
    public static readonly ApplicationVersion Current = new(Major, Minor, Build);

    public new static string ToString() => $"{Major}.{Minor} Build {Build}";
}
