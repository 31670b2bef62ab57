using System.ComponentModel;
using System.Diagnostics;
using Korvalith.Engine.Platform;

namespace Korvalith.Desktop.Host;

public static class Browser
{
    /// <summary>Opens a web address, or a page that came with the game, in the player's browser. Anything else could start a program, so it is refused.</summary>
    public static void Open(string address)
    {
        var target = IsShippedPage(address) ? address
            : Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps ? uri.AbsoluteUri
            : null;
        if (target is null)
        {
            PlatformLog.Warning($"Not a web address: {address}");
            return;
        }

        try
        {
            Process.Start(new ProcessStartInfo(target) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception problem)
        {
            PlatformLog.Warning($"No browser for {address}: {problem.Message}");
        }
    }

    // A path, for an address would change some letters of the folders above.
    private static bool IsShippedPage(string path) =>
        path.EndsWith(".html", StringComparison.Ordinal) && Path.IsPathFullyQualified(path)
        && Path.GetFullPath(path).StartsWith(ShippedContent.Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
