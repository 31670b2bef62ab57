using System.ComponentModel;
using System.Diagnostics;
using Korvalith.Engine.Platform;

namespace Korvalith.Desktop.Host;

internal static class Browser
{
    /// <summary>Opens a web address in the player's browser. Anything else could start a program, so it is refused.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
        {
            PlatformLog.Warning($"Not a web address: {address}");
            return;
        }

        try
        {
            Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception problem)
        {
            PlatformLog.Warning($"No browser for {address}: {problem.Message}");
        }
    }
}
