/*
 * Starts the real program as a child process, each time with one environment variable changed so
 * that something it needs is missing. `Start` launches it and `WaitFor` follows its error output
 * until the expected text appears; what is checked after that depends on the text having come.
 * Each test has a temporary folder of its own as the data home, which `Dispose` removes once the
 * process is gone.
 */
using System.Diagnostics;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Ui.Shell;

namespace Korvalith.Desktop.Tests;

/// <summary>The program where the machine lacks something that it needs.</summary>
public sealed class StartTests : IDisposable
{
    /// <summary>
    /// Seconds until `timeout` kills the program. Its output then closes, so a blocked `WaitFor`
    /// fails instead of hanging.
    /// </summary>
    private const string Patience = "300";

    private readonly string _home = Directory.CreateTempSubdirectory("korvalith").FullName;
    private Process? _game;

    [Fact]
    public void Without_OpenGL_it_says_so_and_leaves_the_players_folder_to_the_next_start()
    {
        Start("SDL_OPENGL_LIBRARY", "missing");

        WaitFor(Text("noOpenGL"));
        // Taking the lock is the check itself: it succeeds only if the first program doesn't hold
        // the folder while its message is up.
        using var next = FolderLock.TryTake(Path.Combine(_home, "Korvalith"));
        Assert.NotNull(next);
    }

    [Fact]
    public void Without_a_display_it_says_so_and_ends()
    {
        Start("SDL_VIDEODRIVER", "offscreen");

        WaitFor(Text("noDisplay"));
        _game!.WaitForExit();
        // `timeout` hands on the exit code of the program it ran, so this 1 is the game's own.
        Assert.Equal(1, _game.ExitCode);
    }

    [Fact]
    public void Without_a_place_for_the_players_folder_it_opens_and_warns()
    {
        var file = Path.Combine(_home, "file");
        File.Create(file).Dispose();

        // The parent of this path is a plain file, so no folder can be created there.
        Start("XDG_DATA_HOME", Path.Combine(file, "share"));

        WaitFor($"[Shown] [Window] {nameof(MessageWindowPresenter)}");
    }

    public void Dispose()
    {
        // A message may still wait for somebody to close it.
        _game?.Kill(entireProcessTree: true);
        // `Kill` doesn't wait for the end, and the folder should not be deleted under a running
        // process.
        _game?.WaitForExit();
        _game?.Dispose();
        Directory.Delete(_home, recursive: true);
    }

    private static string Text(string key) => BalanceFiles.ReadText(ShippedContent.Folder, "en", key);

    private void Start(string variable, string value)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere nothing can be taken from the program this way");
        // The chosen variable is set last, so it can also replace `XDG_DATA_HOME`.
        _game = Process.Start(new ProcessStartInfo("timeout", ["-s", "KILL", Patience, Path.Combine(AppContext.BaseDirectory, "Korvalith.Desktop")])
        {
            RedirectStandardError = true,
            Environment = { ["XDG_DATA_HOME"] = _home, ["LC_ALL"] = "C", [variable] = value },
        });
    }

    private void WaitFor(string text)
    {
        var said = string.Empty;
        while (!said.Contains(text, StringComparison.Ordinal))
        {
            var line = _game!.StandardError.ReadLine();
            Assert.True(line is not null, $"The program ended and had only said:\n{said}");
            said += line + '\n';
        }
    }
}
