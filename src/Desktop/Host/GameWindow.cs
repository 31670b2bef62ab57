using System.Diagnostics;
using System.Runtime.InteropServices;
using Korvalith.Engine.Input;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;
using Vector2 = System.Numerics.Vector2;

namespace Korvalith.Desktop.Host;

/// <summary>
/// The window in which a stage lives. Losing focus only slows the drawing; minimising, the machine's sleep and closing
/// mean that the player is away.
/// </summary>
public sealed class GameWindow : Microsoft.Xna.Framework.Game
{
    private const int RightButton = 3;
    private const int SmallestHeight = 300;
    private const int FramesToSettle = 3;

    private static readonly TimeSpan Watched = TimeSpan.FromSeconds(1 / 60.0);

    // As many pictures as a cartoon has: dancers and bars still flow, and a game that lives in a corner is a good neighbour.
    private static readonly TimeSpan Unwatched = TimeSpan.FromSeconds(1 / 12.0);
    private static readonly TimeSpan Hidden = TimeSpan.FromSeconds(1 / 5.0);
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1);

    // How long the mouse may rest over a window without the focus before nobody seems to want anything from it.
    private static readonly TimeSpan Attention = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan Sleep = TimeSpan.FromSeconds(10);

    private readonly string? _placeFile;
    private readonly PosixSignalRegistration[] _endings;
    private readonly FramePace _pace = new();
    private WindowPlace? _place;
    private long _lastLook;
    private long _lastHand;

    // The system says only after a moment how broad the window's frame is; before, each start would shift the window by it.
    private int _framesUntilPlaced = FramesToSettle;
    private StageView _view = null!;
    private WindowWatch _watch = null!;
    private long _frameStart = Stopwatch.GetTimestamp();
    private DateTime _lastFrame = DateTime.UtcNow;
    private bool _isMinimized;
    private bool _wasMinimized;
    private bool _wasActive;
    private volatile bool _isClosing;
    private bool _isClosed;
    private bool _isInFrame;

    /// <param name="placeFile">Keeps where the player left the window; without one it opens in the middle.</param>
    /// <param name="shareOfMonitor">How much of the monitor's height a window takes that has no place yet.</param>
    public GameWindow(string? placeFile = null, float shareOfMonitor = 0.86f)
    {
        NativeHeap.Tidy();
        Sdl.HearFirstClick();
        Sdl.LetScreenRest(Window.Handle);
        _placeFile = placeFile;
        _place = placeFile is null ? null : WindowPlace.Read(placeFile)?.FitInto(Sdl.Monitors);
        var monitor = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var height = Math.Clamp((int)(monitor.Height * shareOfMonitor), SmallestHeight, 2160);
        var graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferHeight = _place?.Height ?? height,
            PreferredBackBufferWidth = _place?.Width ?? (int)MathF.Round(height * StageView.Phone.X / StageView.Phone.Y),
        };
        graphics.PreparingDeviceSettings += (_, settings) =>
            settings.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        IsMouseVisible = true;

        // The framework's own pacing keeps a processor busy with waiting, and sleeps too long in a window that the mouse is over.
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = "Korvalith";
        Window.AllowUserResizing = true;

        // The system ends its programs this way when the player logs out, a terminal when it closes or hears Ctrl+C. Windows tells the
        // window instead.
        _endings = Array.ConvertAll([PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP], CloseOn);
    }

    /// <summary>The window is open: time to put the first scene on the stage.</summary>
    public event Action<Stage>? Started;

    /// <summary>The player left (true) or is back (false).</summary>
    public event Action<bool>? Paused;

    /// <summary>The last frame has run.</summary>
    public event Action? Closing;

    public Stage Stage { get; private set; } = null!;

    /// <summary>Asks the window to end as if the player had closed it; may come from any thread.</summary>
    public void Close() => _isClosing = true;

    protected override void LoadContent()
    {
        // What is shown first still has the height with which the framework made the window.
        GraphicsDevice.Clear(Color.Black);
        GraphicsDevice.Present();

        _view = new StageView(GraphicsDevice);
        _watch = new WindowWatch();
        Sdl.SetMinimumSize(Window.Handle, SmallestHeight / 2, SmallestHeight);
        Stage = new Stage(StageView.Phone, problem => PlatformLog.Error(problem.ToString()), TimeProvider.System);
        _view.Serve(Stage);
        SuitWindow();
        Listen();
        Started?.Invoke(Stage);
    }

    protected override void Update(GameTime gameTime)
    {
        if (_isClosed)
        {
            return;
        }

        if (_isClosing)
        {
            End();
            return;
        }

        NoticeSleep();
        NoticePlace();
        NoticeMissedRelease();
        _watch.LookForMissedPress();

        _pace.Wait(_isMinimized ? Hidden : IsActive || Stopwatch.GetElapsedTime(_lastHand) < Attention ? Watched : Unwatched);
    }

    protected override bool BeginDraw() => !_isMinimized && !_isClosed && base.BeginDraw();

    protected override void Draw(GameTime gameTime)
    {
        _isInFrame = true;
        SuitWindow();
        var now = Stopwatch.GetTimestamp();
        var passed = (float)Stopwatch.GetElapsedTime(_frameStart, now).TotalSeconds;
        _frameStart = now;

        // Some desktops let a window that others cover draw but once a second, and the game goes on all the same. A stall before the
        // player's eyes isn't made up for; a longer one is the machine's sleep, which is paid as an absence.
        for (; !IsActive && passed > Stage.LongestFrame && passed < Sleep.TotalSeconds; passed -= Stage.LongestFrame)
        {
            Stage.Advance(Stage.LongestFrame);
            Stage.EndFrame();
        }

        passed = Math.Min(passed, Stage.LongestFrame);
        var steps = Stage.Pointers.StepsFor(passed);
        for (var step = 1; step < steps; step++)
        {
            Stage.Advance(passed / steps);
            Stage.EndFrame();
        }

        Stage.Advance(passed / steps);
        _view.Draw(Stage);
        Stage.EndFrame();
        _isInFrame = false;
    }

    // The framework would end at once; the game still needs a frame to save in.
    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        args.Cancel = !_isClosed;
        Close();
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            Array.ForEach(_endings, ending => ending.Dispose());
            Stage?.Dispose();
            _watch?.Dispose();
            _view?.Dispose();
        }

        base.Dispose(disposing);
    }

    private PosixSignalRegistration CloseOn(PosixSignal ending) => PosixSignalRegistration.Create(ending, signal =>
    {
        signal.Cancel = true;
        Close();
    });

    private void Listen()
    {
        _watch.Moved += place =>
        {
            _lastHand = Stopwatch.GetTimestamp();
            Stage.Pointers.Move(ToScreen(place));
        };
        _watch.WheelTurned += notches =>
        {
            _lastHand = Stopwatch.GetTimestamp();
            Stage.Pointers.Wheel(notches);
        };
        _watch.Minimized += Minimize;
        _watch.ButtonChanged += TurnButton;
        _watch.MouseLeft += Stage.Pointers.Leave;
        _watch.ForeignLetterChanged += TurnLetter;
        _watch.SessionEnded += EndWithSession;

        // Both sides number their keys as Windows does.
        Window.KeyDown += (_, pressed) => PressKey(pressed.Key, HeldModifiers());
        Window.KeyUp += (_, released) => Stage.Keyboard.Release((ConsoleKey)released.Key);
        Window.TextInput += (_, typed) =>
        {
            // Some systems write a letter even when it belongs to a shortcut. With Alt held as well it is one that AltGr writes.
            if (!char.IsControl(typed.Character) && (HeldModifiers() & (ConsoleModifiers.Control | ConsoleModifiers.Alt)) != ConsoleModifiers.Control)
            {
                Stage.Keyboard.Type(typed.Character.ToString());
            }
        };
        Stage.Keyboard.Clipboard = new SystemClipboard();
    }

    private void PressKey(Keys key, ConsoleModifiers modifiers)
    {
        if (key == Keys.F11 || (key == Keys.Enter && modifiers == ConsoleModifiers.Alt))
        {
            TurnFullscreen();
        }
        else
        {
            Stage.Keyboard.Press((ConsoleKey)key, modifiers);
        }
    }

    private void TurnFullscreen()
    {
        if (IsFullscreen)
        {
            Sdl.SetFullscreen(Window.Handle, 0);
            _framesUntilPlaced = FramesToSettle;
            return;
        }

        RememberPlace();
        _framesUntilPlaced = 0;
        Sdl.SetFullscreen(Window.Handle, Sdl.WindowState.FullscreenDesktop);
    }

    private void TurnLetter(ConsoleKey letter, ConsoleModifiers modifiers, bool isDown)
    {
        if (isDown)
        {
            Stage.Keyboard.Press(letter, modifiers);
        }
        else
        {
            Stage.Keyboard.Release(letter);
        }
    }

    private bool IsFullscreen => Sdl.GetState(Window.Handle).HasFlag(Sdl.WindowState.Fullscreen);

    private void ReturnToPlace()
    {
        // A window that comes back maximised from full screen knows its bounds itself.
        if (!Sdl.GetState(Window.Handle).HasFlag(Sdl.WindowState.Maximized) && _place?.FitInto(Sdl.Monitors, Sdl.GetTitleBar(Window.Handle)) is { } place)
        {
            Sdl.SetSize(Window.Handle, place.Width, place.Height);
            Sdl.SetPosition(Window.Handle, place.X, place.Y);
            if (place.IsMaximized)
            {
                Sdl.Maximize(Window.Handle);
            }
        }
    }

    // Looked at from time to time, as the window tells of its moves before it tells that it was maximised.
    private void NoticePlace()
    {
        if (_framesUntilPlaced > 0)
        {
            if (--_framesUntilPlaced == 0)
            {
                ReturnToPlace();
            }

            return;
        }

        if (Stopwatch.GetElapsedTime(_lastLook) < BetweenLooks)
        {
            return;
        }

        _lastLook = Stopwatch.GetTimestamp();
        RememberPlace();
    }

    private void RememberPlace()
    {
        var state = Sdl.GetState(Window.Handle);
        if (_framesUntilPlaced > 0 || (state & (Sdl.WindowState.Fullscreen | Sdl.WindowState.Minimized | Sdl.WindowState.Hidden)) != 0)
        {
            return;
        }

        if (state.HasFlag(Sdl.WindowState.Maximized))
        {
            _place = _place is { } before ? before with { IsMaximized = true } : null;
        }
        else
        {
            Sdl.GetPosition(Window.Handle, out var x, out var y);
            _place = new WindowPlace(x, y, Window.ClientBounds.Width, Window.ClientBounds.Height, IsMaximized: false);
        }
    }

    private static ConsoleModifiers HeldModifiers()
    {
        var keys = Microsoft.Xna.Framework.Input.Keyboard.GetState();
        return (keys.IsKeyDown(Keys.LeftShift) || keys.IsKeyDown(Keys.RightShift) ? ConsoleModifiers.Shift : 0)
            | (keys.IsKeyDown(Keys.LeftControl) || keys.IsKeyDown(Keys.RightControl) ? ConsoleModifiers.Control : 0)
            | (keys.IsKeyDown(Keys.LeftAlt) || keys.IsKeyDown(Keys.RightAlt) ? ConsoleModifiers.Alt : 0);
    }

    private void TurnButton(int button, bool isDown, Vector2 place)
    {
        switch (button)
        {
            case WindowWatch.LeftButton when isDown:
                Stage.Pointers.Press(ToScreen(place));
                break;
            case WindowWatch.LeftButton:
                Stage.Pointers.Release(ToScreen(place));
                break;
            default:
                Stage.Pointers.Turn(button == RightButton ? PointerButton.Right : PointerButton.Middle, isDown);
                break;
        }
    }

    private void SuitWindow() => _view.Suit(Stage, GraphicsDevice.Viewport.Width, GraphicsDevice.Viewport.Height);

    private Vector2 ToScreen(Vector2 place)
    {
        var bounds = Window.ClientBounds;
        return StageView.ToScreen(place, bounds.Width, bounds.Height);
    }

    private void Minimize(bool isMinimized)
    {
        if (isMinimized != _isMinimized)
        {
            _isMinimized = isMinimized;
            if (isMinimized)
            {
                // Nobody tells a hidden window what is let go meanwhile.
                Stage.Pointers.Cancel();
                Stage.Keyboard.Cancel();
            }

            Tell(isMinimized);
        }
    }

    // After Alt+Tab the mouse may be let go over another window, and nobody tells.
    private void NoticeMissedRelease()
    {
        var isBack = (_wasMinimized && !_isMinimized) || (!_wasActive && IsActive);
        if ((isBack || !IsActive) && Sdl.HasMissedRelease)
        {
            _watch.ExpectMissedPress(isBack);
            if (Stage.Pointers.IsDown)
            {
                Stage.Pointers.Cancel();
            }
        }

        (_wasMinimized, _wasActive) = (_isMinimized, IsActive);
    }

    // Monotonic clocks stand still while the machine sleeps; the date doesn't.
    private void NoticeSleep()
    {
        var now = DateTime.UtcNow;
        var isBack = now - _lastFrame > Sleep;
        _lastFrame = now;
        if (isBack && !_isMinimized)
        {
            Tell(true);
            Tell(false);
        }
    }

    private void Tell(bool paused)
    {
        Stage.Guard(() => Paused?.Invoke(paused));
        if (paused)
        {
            RunHiddenFrame();
        }

        _frameStart = Stopwatch.GetTimestamp();
    }

    // At once, since Windows may grant no further frame. But while a text is copied the message comes within a frame, perhaps between a
    // price and its goods; that is no moment to save.
    private void EndWithSession()
    {
        if (_isInFrame)
        {
            Close();
        }
        else if (!_isClosed)
        {
            End();
        }
    }

    private void End()
    {
        _isClosed = true;
        if (!_isMinimized)
        {
            Tell(true);
        }

        RememberPlace();
        if (_placeFile is not null)
        {
            _place?.Write(_placeFile);
        }

        Stage.Guard(() => Closing?.Invoke());
        Exit();
    }

    // Saves asked for by the pause are written in the next frame, and no other may come.
    private void RunHiddenFrame()
    {
        Stage.Advance(0);
        Stage.EndFrame();
    }
}
