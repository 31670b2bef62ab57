using System.Globalization;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Core.Config;

/// <summary>A version of three numbers, compared from the left.</summary>
public sealed class ApplicationVersion
{
    public ApplicationVersion(long major, long minor, long build)
    {
        Major = major;
        Minor = minor;
        Build = build;
    }

    /// <summary>A text without a third part means build 1.</summary>
    public ApplicationVersion(string? versionString)
    {
        Build = 1;
        if (!string.IsNullOrEmpty(versionString))
        {
            Parse(versionString);
        }
    }

    public long Major { get; private set; }
    public long Minor { get; private set; }
    public long Build { get; private set; }

    /// <summary>Takes the parts up to the first that is no number; the others stay as they are.</summary>
    public void Parse(string versionString)
    {
        var parts = versionString.Split('.');
        try
        {
            Major = Number(parts[0]);
            if (parts.Length > 1)
            {
                Minor = Number(parts[1]);
            }
            if (parts.Length > 2)
            {
                Build = Number(parts[2]);
            }
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            new Log().Custom("app version parse exception: " + failure.Message).PrintError();
        }
    }

    public bool AreEqual(ApplicationVersion other) => Parts == other.Parts;

    public bool AreBigger(ApplicationVersion other) => Parts.CompareTo(other.Parts) > 0;

    public override string ToString() => $"{Major}.{Minor}.{Build}";

    private (long, long, long) Parts => (Major, Minor, Build);

    private static long Number(string part) => long.Parse(part, CultureInfo.InvariantCulture);
}
