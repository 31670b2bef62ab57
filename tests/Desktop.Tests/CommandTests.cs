/*
 * Runs the play and gallery commands from a fresh copy of the sources and judges them by their
 * output, their exit code and the files they leave. The Checkout fixture holds the one copy and
 * the one player folder that the tests share. A Command starts bash, whose lines arrive on another
 * thread in Hear and wait in a queue until the test takes them with Next, by way of WaitFor or
 * WaitForGoodEnd. Lines taken are gone, so waits must be written in the order in which the lines
 * come.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Korvalith.Engine.Platform;
using Korvalith.Game.Ui.Shell;
using SkiaSharp;

namespace Korvalith.Desktop.Tests;

/// <summary>The commands as somebody meets them who has just fetched the game. They build what no other test runs.</summary>
public sealed class CommandTests(CommandTests.Checkout checkout) : IClassFixture<CommandTests.Checkout>
{
    private const string OnlyLinux = "Elsewhere the game has no virtual display, and would open the real player's folder";

    // A whole build, beside all other tests, on a slow machine.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);

    [Fact]
    public void Play_opens_the_game_which_saves_and_ends_when_the_system_asks_it_to()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), OnlyLinux);
        using var play = new Command(checkout, "play");

        play.WaitFor($"[Hidden] [Window] {nameof(PreloaderScreenPresenter)}");
        play.WaitFor("local save v.");
        var game = Process.GetProcessesByName("Korvalith.Desktop").Single(checkout.Owns);
        // Process.Kill would end the game on the spot; TERM is a request that leaves it time to
        // save.
        Run("bash", "-c", $"kill -TERM {game.Id}");

        play.WaitForGoodEnd();
        // The player folder reaches the game as XDG_DATA_HOME, so the save must turn up beneath
        // it.
        Assert.True(File.Exists(Path.Combine(checkout.Player, "Korvalith", "PlayerData")));
    }

    [Fact]
    public void Gallery_renders_a_page()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), OnlyLinux);
        var file = Path.Combine(checkout.Folder, "studio.png");
        using var gallery = new Command(checkout, "gallery", "studio", file, "--size", "390x844");

        gallery.WaitForGoodEnd();
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((390, 844), (picture.Width, picture.Height));
        // The right size alone would also fit an empty page; over a thousand colors means that
        // something was drawn.
        Assert.True(picture.Pixels.Distinct().Count() > 1000);
    }

    private static void Run(string program, params string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
    }

    /// <summary>A copy of the sources, without earlier builds and without the developer's own switches.</summary>
    public sealed class Checkout : IDisposable
    {
        /// <summary>
        /// Names are compared at every depth, for files and folders alike.
        /// </summary>
        private static readonly string[] LeftOut = [".git", ".vs", ".idea", "bin", "obj", "artifacts", "DebugSettings.json"];

        /// <summary>
        /// The initializer of Folder runs before this body, so the target already exists when the
        /// copying starts.
        /// </summary>
        public Checkout() => Copy(new DirectoryInfo(ShippedContent.Folder).Parent!, Folder);

        public string Folder { get; } = Directory.CreateTempSubdirectory("korvalith").FullName;

        public string Player => Path.Combine(Folder, "player");

        // The developer may be playing meanwhile.
        public bool Owns(Process process) => process.MainModule?.FileName.Contains(Path.GetFileName(Folder), StringComparison.Ordinal) == true;

        public void Dispose() => Directory.Delete(Folder, recursive: true);

        private static void Copy(DirectoryInfo from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (var entry in from.EnumerateFileSystemInfos().Where(entry => !LeftOut.Contains(entry.Name)))
            {
                if (entry is DirectoryInfo folder)
                {
                    Copy(folder, Path.Combine(to, entry.Name));
                }
                else
                {
                    File.Copy(entry.FullName, Path.Combine(to, entry.Name));
                }
            }
        }
    }

    private sealed class Command : IDisposable
    {
        // Whoever kills the tests leaves nobody else to end the command and to clear up after it. One stream keeps the order of the lines.
        private static readonly string Script =
            $"""
            timeout -s KILL {Patience.TotalSeconds} "$0" "$@" 2>&1
            ending=$?
            kill -0 $PPID 2>/dev/null || rm -rf "$(dirname "$0")"
            exit $ending
            """;

        /// <summary>
        /// Completed by Hear at the end of the output, which is how Next tells an end from a long
        /// silence.
        /// </summary>
        private readonly BlockingCollection<string> _unread = [];
        /// <summary>
        /// Keeps the lines already taken too, so that a failure can show the whole output. The
        /// reading thread may add to it while Check joins it.
        /// </summary>
        private readonly ConcurrentQueue<string> _log = [];
        /// <summary>
        /// Runs from the start of the command, so all waits share one allowance of ten minutes
        /// instead of getting ten each.
        /// </summary>
        private readonly Stopwatch _age = Stopwatch.StartNew();
        private readonly Process _process;

        /// <summary>
        /// After the script, bash takes the next argument as $0 and the rest as $@. So $0 is the
        /// path of the command, and its folder, which the script may delete, is the checkout.
        /// </summary>
        public Command(Checkout checkout, string name, params string[] arguments)
        {
            // Without a display the commands bring a virtual one; no compiler stays behind for the next build.
            _process = new Process
            {
                StartInfo = new ProcessStartInfo("bash", ["-c", Script, Path.Combine(checkout.Folder, name), .. arguments])
                {
                    RedirectStandardOutput = true,
                    Environment =
                    {
                        ["DISPLAY"] = null,
                        ["WAYLAND_DISPLAY"] = null,
                        ["DBUS_SESSION_BUS_ADDRESS"] = null,
                        ["XDG_DATA_HOME"] = checkout.Player,
                        ["MSBUILDDISABLENODEREUSE"] = "1",
                        ["UseSharedCompilation"] = "false",
                    },
                },
            };
            // The handler is in place before the reading begins, so no early line is lost.
            _process.OutputDataReceived += (_, output) => Hear(output.Data);
            _process.Start();
            _process.BeginOutputReadLine();
        }

        /// <summary>Reads on until a line says so.</summary>
        public void WaitFor(string text)
        {
            var isSaid = false;
            while (!isSaid && Next() is { } line)
            {
                isSaid = line.Contains(text, StringComparison.Ordinal);
            }

            Check(isSaid, $"ended before it said \"{text}\"");
        }

        public void WaitForGoodEnd()
        {
            // Empties the queue through Next rather than waiting for the process alone, so each
            // remaining line is still searched for errors and the time limit holds.
            while (Next() is not null)
            {
            }

            // The output can end a moment before the process does, and the exit code can be read
            // only after that.
            _process.WaitForExit();
            Check(_process.ExitCode == 0, $"ended with {_process.ExitCode}");
        }

        public void Dispose()
        {
            // Bash is just the outermost process; killing it alone would leave timeout and the
            // command running. This also ends a command whose test failed halfway.
            _process.Kill(entireProcessTree: true);
            _process.WaitForExit();
            _process.Dispose();
        }

        private void Hear(string? line)
        {
            // The process class reports the end of the output as a null line.
            if (line is null)
            {
                _unread.CompleteAdding();
                return;
            }

            _log.Enqueue(line);
            _unread.Add(line);
        }

        /// <returns>Nothing once the command has ended.</returns>
        private string? Next()
        {
            var left = Patience - _age.Elapsed;
            // TryTake gives up both when the time is over and when the queue is completed and
            // empty. Only the second is an end, so IsCompleted decides between failing and
            // returning null.
            if (left <= TimeSpan.Zero || !_unread.TryTake(out var line, left))
            {
                Check(_unread.IsCompleted, "takes too long");
                return null;
            }

            // Every line taken passes here, so an error fails the test even while it waits for
            // another text.
            Check(!line.StartsWith("E ", StringComparison.Ordinal) && !line.Contains("Exception", StringComparison.Ordinal), "tells of an error");
            return line;
        }

        private void Check(bool holds, string otherwise)
        {
            if (!holds)
            {
                Assert.Fail($"The command {otherwise}:\n{string.Join('\n', _log)}");
            }
        }
    }
}
