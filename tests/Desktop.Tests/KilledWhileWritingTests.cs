/*
 * Kills fifty writing processes at random moments and checks that each leaves one complete state
 * of its settings, no older than the last one it announced. KillOnce starts this test program
 * again, asks it only for Write_until_killed and names the file through an environment variable.
 * The writer announces a number only after Flush, so each number read from its output is a promise
 * that the file has to keep.
 */
using System.Diagnostics;
using System.Globalization;
using Korvalith.Engine.Settings;

namespace Korvalith.Desktop.Tests;

public sealed class KilledWhileWritingTests : IDisposable
{
    private const int Kills = 50;
    private const string FileVariable = "SETTINGS_TO_WRITE";
    private const string Marker = "wrote ";

    private readonly string _folder = Directory.CreateTempSubdirectory("killed").FullName;

    [Fact]
    public void Stored_settings_survive_whole_whenever_the_program_is_killed() =>
        Parallel.For(0, Kills, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, KillOnce);

    /// <summary>The program that gets killed: this very file of tests, asked for nothing but this.</summary>
    [Fact(Explicit = true)]
    public void Write_until_killed()
    {
        using var preferences = new FilePreferences(Environment.GetEnvironmentVariable(FileVariable)!);
        for (var i = 1; ; i++)
        {
            preferences.SetInt("first", i);
            // The length grows with the number, so a filling from another round shows: 3 goes with
            // 20,003 letters.
            preferences.SetString("filling", new string('x', 20_000 + i));
            preferences.SetInt("last", i);
            preferences.Flush();
            Console.WriteLine(Marker + i.ToString(CultureInfo.InvariantCulture));
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private void KillOnce(int round)
    {
        // Rounds run side by side, so each has a file of its own.
        var file = Path.Combine(_folder, $"{round}", "settings");
        var start = new ProcessStartInfo(Program(), ["-explicit", "only", "-method", $"*.{nameof(Write_until_killed)}"])
        {
            RedirectStandardOutput = true,
            Environment = { [FileVariable] = file },
        };
        using var writer = Process.Start(start)!;
        var promised = 0;
        // Three promises show that the writer is past its start and in the middle of its loop when
        // the kill comes.
        while (promised < 3 && writer.StandardOutput.ReadLine() is { } line)
        {
            promised = Written(line) ?? promised;
        }

        Thread.Sleep(Random.Shared.Next(12));
        writer.Kill();
        // Takes in what was written up to the kill. The last piece is dropped, as it is empty or a
        // line cut short, whose number could be wrong. Max passes over nulls and gives null if no
        // number is left.
        promised = writer.StandardOutput.ReadToEnd().Split('\n').SkipLast(1).Select(Written).Max() ?? promised;
        writer.WaitForExit();

        using var left = new FilePreferences(file);
        var found = left.GetInt("first");
        // More than promised is fine: the kill may fall between Flush and the announcement.
        Assert.InRange(found, Math.Max(promised, 3), int.MaxValue);
        Assert.Equal(found, left.GetInt("last"));
        Assert.Equal(20_000 + found, left.GetString("filling").Length);
    }

    private static string Program() =>
        Path.ChangeExtension(typeof(KilledWhileWritingTests).Assembly.Location, OperatingSystem.IsWindows() ? "exe" : null);

    private static int? Written(string line) =>
        line.StartsWith(Marker, StringComparison.Ordinal) ? int.Parse(line.AsSpan(Marker.Length), CultureInfo.InvariantCulture) : null;
}
