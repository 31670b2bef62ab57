/*
 * Puts a script of its own named xdg-open first on PATH, hands Browser.Open a mix of addresses,
 * and reads from the file the script writes which of them got through.
 */
using System.Runtime.Versioning;
using Korvalith.Desktop.Host;
using Korvalith.Engine.Platform;

namespace Korvalith.Desktop.Tests;

public sealed class BrowserTests
{
    [Fact]
    [SupportedOSPlatform("linux")]
    public void OnlyWebAddressesAndThePagesOfTheGameAreOpened()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere nothing can stand in for the player's browser");
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        var (opener, opened, path) = (Path.Combine(folder, "xdg-open"), Path.Combine(folder, "opened"), Environment.GetEnvironmentVariable("PATH"));
        File.WriteAllText(opener, $"#!/bin/sh\nprintf '%s\\n' \"$1\" >> '{opened}'\n");
        // The mode has to follow the writing, as it takes away the right to write and adds the one
        // to execute.
        File.SetUnixFileMode(opener, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{path}");
        try
        {
            var page = Path.Combine(ShippedContent.Folder, "terms", "en.html");
            string[] refused = ["/bin/true", "file:///bin/true", "http://korvalith.example/", $"{ShippedContent.Folder}/../play", $"{ShippedContent.Folder}/sprites/README.md", "terms/en.html"];
            string[] allowed = [page, "https://korvalith.example/get?id=1"];
            // The refused ones go first, so one that slipped through would be on its way before
            // the wait below can end with two lines.
            Array.ForEach([.. refused, .. allowed], Browser.Open);
            Assert.True(SpinWait.SpinUntil(() => File.Exists(opened) && File.ReadAllLines(opened).Length >= allowed.Length, TimeSpan.FromSeconds(20)));
            // Each address has its own process, which may write in either order, so both sides are
            // sorted.
            Assert.Equal(allowed.Order(), File.ReadAllLines(opened).Order());
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
            Directory.Delete(folder, recursive: true);
        }
    }
}
