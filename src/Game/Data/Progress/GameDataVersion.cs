/*
 * Holds a version of two numbers, reads it from dotted text and compares it as numbers, so 1.9 is
 * older than 1.10.
 */
using System.Globalization;

namespace Korvalith.Game.Data.Progress;

/// <summary>The version of a set of balance tables. The pair -1, -1 means that none is known.</summary>
public sealed class GameDataVersion
{
    public GameDataVersion()
    {
    }

    public GameDataVersion(string? text)
    {
        // Null or empty text skips Parse and leaves both numbers at 0.
        if (!string.IsNullOrEmpty(text))
        {
            (Major, Minor) = Parse(text);
        }
    }

    public long Major { get; set; }
    public long Minor { get; set; }

    public static (long Major, long Minor) Parse(string text)
    {
        // Parts after the second are ignored: "1.2.9" gives (1, 2), "7" gives (7, -1), and "1.x"
        // gives (-1, -1) because one unreadable part voids both.
        var parts = text.Split('.');
        var minor = -1L;
        return TryRead(parts[0], out var major) && (parts.Length < 2 || TryRead(parts[1], out minor)) ? (major, minor) : (-1, -1);
    }

    public bool AreEqual(GameDataVersion other) => Major == other.Major && Minor == other.Minor;

    public bool AreEqual(string text) => Parse(text) == (Major, Minor);

    public bool IsOlderThan(GameDataVersion other) => (Major, Minor).CompareTo((other.Major, other.Minor)) < 0;

    public override string ToString() => $"{Major}.{Minor}";

    private static bool TryRead(string part, out long number) =>
        long.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
}
