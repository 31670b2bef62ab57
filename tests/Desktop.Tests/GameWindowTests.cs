/*
 * Checks how the game window closes, keeps time and treats the screen lock. Watch opens a real
 * window on the graphics thread, notes pauses, frames and the end in a list, runs one frame and
 * clears the list, so a test sees only what it causes itself. A log-out is played by sending the
 * window the message Windows would send, and the focus is set by reflection. As a new window takes
 * the graphics over, Watch also makes the next drawing test get a device of its own.
 */
using System.Reflection;
using System.Runtime.InteropServices;
using Korvalith.Desktop.Host;
using Korvalith.Engine.Scene;

namespace Korvalith.Desktop.Tests;

public partial class GameWindowTests(GraphicsThread graphics)
{
    [Fact]
    public Task Closing_pauses_then_runs_the_frame_that_saves_then_ends() => Watch((window, told) =>
    {
        window.Close();
        window.RunOneFrame();
        window.RunOneFrame();
        // Two frames were asked for, but only one may be told: the game must not go on after it
        // has saved.
        Assert.Equal(["pause", "frame", "end"], told);
    });

    [Fact]
    public Task Logging_out_of_Windows_does_so_before_it_gets_an_answer() => WatchOnWindows((window, told) =>
    {
        AnswerLogOut(window, isCertain: true);
        // No frame is run before this check. SendMessage returns only once the window has handled
        // the message, so everything must have happened within it.
        Assert.Equal(["pause", "frame", "end"], told);
        AnswerLogOut(window, isCertain: true);
        window.RunOneFrame();
        // Neither a second message nor another frame may save or end again.
        Assert.Equal(["pause", "frame", "end"], told);
    });

    [Fact]
    public Task Logging_out_of_Windows_within_a_frame_lets_it_finish_first() => WatchOnWindows((window, told) =>
    {
        // Sends the message from inside a running frame. The subscription ends with the block, so
        // the next frame doesn't send it again.
        using (window.Stage.On(FramePhase.Pointer, _ => AnswerLogOut(window, isCertain: true)))
        {
            window.RunOneFrame();
        }

        Assert.Equal(["frame"], told);
        window.RunOneFrame();
        Assert.Equal(["frame", "pause", "frame", "end"], told);
    });

    [Fact]
    public Task A_log_out_that_another_program_prevents_changes_nothing() => WatchOnWindows((window, told) =>
    {
        AnswerLogOut(window, isCertain: false);
        window.RunOneFrame();
        Assert.Equal(["frame"], told);
    });

    /// <summary>Some desktops draw a covered window but once a second; a stall before the player's eyes is nothing that he wants to live through.</summary>
    [Theory]
    [InlineData(false, 1, 9)]
    [InlineData(true, 0.1, 0.3)]
    public Task Behind_other_windows_the_game_goes_on_between_two_pictures(bool isActive, double least, double most) => Watch((window, told) =>
    {
        // After a second of sleep, an inactive window must have moved its clock by at least one
        // second, an active one by 0.3 at most.
        LetBeActive(window, isActive);
        var before = window.Stage.Clock.Seconds;
        Thread.Sleep(1000);
        window.RunOneFrame();
        Assert.InRange(window.Stage.Clock.Seconds - before, least, most);
    });

    /// <summary>The stall itself still isn't made up for.</summary>
    [Fact]
    public Task On_a_slow_machine_all_taps_of_a_frame_count_within_it() => Watch((window, told) =>
    {
        LetBeActive(window, true);
        var (pointers, taps, before) = (window.Stage.Pointers, 0, window.Stage.Clock.Seconds);
        // Adds one for each pointer phase that sees a release. Three taps from a single
        // RunOneFrame thus mean that the phase ran at least three times within it.
        using var count = window.Stage.On(FramePhase.Pointer, _ => taps += pointers.Released ? 1 : 0);
        for (var tap = 0; tap < 3; tap++)
        {
            pointers.Press(default);
            pointers.Release(default);
        }

        Thread.Sleep(300);
        window.RunOneFrame();
        Assert.Equal(3, taps);
        Assert.InRange(window.Stage.Clock.Seconds - before, 0.2, 0.3);
    });

    [Fact]
    public Task The_screen_may_lock_while_the_game_is_open()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere the library has another name");
        // SDL answers 1 if the screen saver may start. It forbids that by default, so the window
        // must have allowed it.
        return Watch((_, _) => Assert.Equal(1, IsScreenSaverEnabled()));
    }

    private Task WatchOnWindows(Action<GameWindow, List<string>> act)
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Elsewhere the system sends a signal");
        return Watch(act);
    }

    private Task Watch(Action<GameWindow, List<string>> act) => graphics.Run(() =>
    {
        var told = new List<string>();
        // Left open, as it would take the graphics context of the other tests with it.
        var window = new GameWindow();
        graphics.GiveGraphicsAway();
        window.Paused += paused => told.Add(paused ? "pause" : "resume");
        window.Closing += () => told.Add("end");
        window.Started += stage => stage.On(FramePhase.EndOfFrame, _ => told.Add("frame"));
        window.RunOneFrame();
        // Forgets the opening frame, which would otherwise stand at the head of each expected
        // list.
        told.Clear();
        act(window, told);
    });

    // The framework hears of the focus only in its own loop.
    private static void LetBeActive(GameWindow window, bool isActive)
    {
        // The field isn't public, so it is found by its name; if the framework renamed it, this
        // would fail on null.
        var platform = typeof(Microsoft.Xna.Framework.Game).GetField("Platform", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(window)!;
        platform.GetType().GetProperty(nameof(window.IsActive))!.SetValue(platform, isActive);
    }

    private static void AnswerLogOut(GameWindow window, bool isCertain)
    {
        // The first parameter of this message says whether the session really ends: 1 if so, 0 if
        // the log-out was called off.
        const int EndSession = 0x16;
        SendMessage(FindWindow(null, window.Window.Title), EndSession, isCertain ? 1 : 0, 0);
    }

    [LibraryImport("libSDL2-2.0.so.0", EntryPoint = "SDL_IsScreenSaverEnabled")]
    private static partial int IsScreenSaverEnabled();

    [LibraryImport("user32", EntryPoint = "FindWindowW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial nint FindWindow(string? kind, string title);

    [LibraryImport("user32", EntryPoint = "SendMessageW")]
    private static partial nint SendMessage(nint window, uint message, nint parameter, nint details);
}
