/*
 * Checks that stored settings survive hand edits, a file cut short and a failed write, and that a
 * folder can be held by one owner at a time. Each test stores through one instance, harms the file
 * or its surroundings, and reads through a fresh instance, so nothing is answered from memory.
 */
using Korvalith.Engine.Settings;

namespace Korvalith.Engine.Tests.Settings;

public sealed class FilePreferencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;

    /// <summary>
    /// This hides System.IO.File inside the class, hence the full names below.
    /// </summary>
    private string File => Path.Combine(_folder, "settings");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Nobody who edits the file can know its checksum.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SettingsEditedByHandCount(bool keepsFirstLine)
    {
        using (var stored = new FilePreferences(File))
        {
            stored.SetString("Sound", "on");
        }

        var lines = System.IO.File.ReadAllLines(File);
        // The setting changes while the first line is either left as it was, no longer matching,
        // or dropped altogether.
        System.IO.File.WriteAllText(File, (keepsFirstLine ? lines[0] + "\n" : "") + lines[1].Replace("on", "off", StringComparison.Ordinal) + "\n");
        using var edited = new FilePreferences(File);
        Assert.Equal("off", edited.GetString("Sound"));
    }

    [Fact]
    public void HalfAFileGivesWayToThePreviousCopy()
    {
        using (var stored = new FilePreferences(File))
        {
            stored.SetString("Sound", "on");
            // The flush writes "on", and disposal then writes "off", which makes "on" the previous
            // copy.
            stored.Flush();
            stored.SetString("Sound", "off");
        }

        System.IO.File.WriteAllText(File, System.IO.File.ReadAllText(File)[..^5]);
        using var next = new FilePreferences(File);
        Assert.Equal("on", next.GetString("Sound"));
    }

    [Fact]
    public void WhatCannotBeWrittenStaysDue()
    {
        var warnings = new List<string>();
        using (var stored = new FilePreferences(File, warnings.Add))
        {
            // A folder under the name used for the new copy makes the write fail. Once it is gone,
            // disposal must write the value that is still due.
            var blockade = Directory.CreateDirectory(File + ".new");
            stored.SetString("Sound", "off");
            stored.Flush();
            Assert.Single(warnings);
            blockade.Delete();
        }

        using var next = new FilePreferences(File);
        Assert.Equal("off", next.GetString("Sound"));
    }

    [Fact]
    public void AFolderServesOneGameAtATime()
    {
        var first = FolderLock.TryTake(_folder)!;
        Assert.Null(FolderLock.TryTake(_folder));
        first.Dispose();
        using var second = FolderLock.TryTake(_folder);
        Assert.NotNull(second);
    }
}
