/*
 * Checks that files written through SafeFile and FileDocuments keep a whole copy through damage,
 * failed writes and a killed process. The last is tested with a real second process: KillAWriter
 * starts this same assembly with an environment variable set, and the module initializer sees it
 * and writes numbered copies until it is killed. The numbers it printed tell the test which copy
 * must at least be found.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;
using Korvalith.Engine.Settings;

namespace Korvalith.Engine.Tests.Settings;

public sealed class SafeFileTests : IDisposable
{
    private const string WriteHereForever = "KORVALITH_TEST_WRITE_FOREVER";

    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ADamagedCopyIsKeptAsideAndThePreviousOneServes()
    {
        var path = Path.Combine(_folder, "save");
        var file = new SafeFile(path);
        file.Write("one"u8);
        file.Write("two"u8);
        File.WriteAllText(path, "tw");

        Assert.True(file.IsDamaged());
        var aside = Path.Combine(_folder, file.SetAside());
        file.Write("three"u8);

        Assert.Equal("tw", File.ReadAllText(aside));
        // The damaged "tw" was moved away first, so writing "three" leaves "one" as the previous
        // copy instead of pushing it out.
        Assert.Equal(["three", "one"], file.ReadCopies().Select(Encoding.UTF8.GetString));
    }

    [Fact]
    public async Task DocumentsAreReadBackAndFailuresReachTheirWriter()
    {
        using var documents = new FileDocuments(Path.Combine(_folder, "documents"));
        _ = documents.Write("progress", () => "first");
        _ = documents.Write("progress", () => "second");
        // Neither write was awaited, yet both must be found, newest first.
        Assert.Equal(["second", "first"], documents.ReadCopies("progress"));

        Directory.CreateDirectory(Path.Combine(_folder, "documents", "blocked.new"));
        await Assert.ThrowsAnyAsync<Exception>(() => documents.Write("blocked", () => "x"));
        // A failed write must not stop later ones.
        await documents.Write("progress", () => "third");
        Assert.Equal("third", documents.ReadCopies("progress").First());
    }

    /// <summary>The name is so long that a longer one, as for what is kept aside, is refused.</summary>
    [Fact]
    public async Task NoWriteReplacesWhatCouldNeitherBeReadNorKeptAside()
    {
        // Common file systems allow 255 characters in a name, so 230 fits but leaves little for a
        // suffix.
        var name = new string('n', 230);
        Directory.CreateDirectory(_folder);
        File.WriteAllText(Path.Combine(_folder, name), "half a file");
        using var documents = new FileDocuments(_folder);
        Assert.Empty(documents.ReadCopies(name));
        await Assert.ThrowsAnyAsync<IOException>(() => documents.Write(name, () => "a new game"));
        Assert.Equal("half a file", File.ReadAllText(Path.Combine(_folder, name)));
    }

    /// <summary>The writer reports each finished write, so whatever was reported last must be there, or something newer.</summary>
    [Fact]
    public void AKilledWriterLeavesTheNewestWholeCopy()
    {
        var path = Path.Combine(_folder, "save");
        var newest = 0;
        for (var kills = 0; kills < 8; kills++)
        {
            // The delays run from 0 to 21 ms so that kills hit different moments of a write.
            newest = Math.Max(newest, KillAWriter(path, TimeSpan.FromMilliseconds(3 * kills)));
            var found = new SafeFile(path).ReadCopies().First();

            var number = int.Parse(Encoding.ASCII.GetString(found).Split('.')[0]);
            // The number found may be higher than the one reported, as the kill can fall between
            // finishing a write and printing it.
            Assert.True(number >= newest, $"found {number}, but {newest} was safe");
            Assert.Equal(Content(number), found);
            // The next writer counts on from the copy it finds, so this is the new lower bound.
            newest = number;
        }
    }

    /// <summary>
    /// Runs as soon as the assembly's code is first used. In a normal test run the variable is
    /// absent and it returns; in the child it never does, so no tests run there.
    /// </summary>
    [ModuleInitializer]
    internal static void WriteForeverWhenAsked()
    {
        if (Environment.GetEnvironmentVariable(WriteHereForever) is { } path)
        {
            var file = new SafeFile(path);
            // With no copy yet this gives 0, and the first one written is 1.
            var number = file.ReadCopies().Select(copy => int.Parse(Encoding.ASCII.GetString(copy).Split('.')[0])).FirstOrDefault();
            while (true)
            {
                file.Write(Content(++number));
                Console.WriteLine(number);
            }
        }
    }

    /// <summary>
    /// The long tail makes a write last long enough to be interrupted, and the first dot ends the
    /// number for whoever parses it.
    /// </summary>
    private static byte[] Content(int number) => Encoding.ASCII.GetBytes(number + new string('.', 200_000));

    private static int KillAWriter(string path, TimeSpan after)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(SafeFileTests).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[WriteHereForever] = path;
        using var writer = Process.Start(start)!;
        // Waits for the first finished write, so the delay starts there and there is a number to
        // return.
        var reported = writer.StandardOutput.ReadLine();
        Thread.Sleep(after);
        writer.Kill();
        // Lines printed before the kill may still be in the pipe; reading to its end finds the
        // last one.
        while (writer.StandardOutput.ReadLine() is { } line)
        {
            reported = line;
        }

        return int.Parse(reported!);
    }
}
