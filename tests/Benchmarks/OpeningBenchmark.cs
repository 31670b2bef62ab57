using System.Diagnostics;
using Korvalith.Desktop.Host;
using Korvalith.Desktop.Sound;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Ui.Windows;
using Korvalith.LocalServices;

namespace Korvalith.Benchmarks;

/// <summary>
/// The real window, before anything else has warmed the program up: how long until one can play, waits and all, and the longest frame
/// when each tab is opened, and the map looked at closely, for the first and for the second time. A grown career starts on a machine that has
/// all sounds still to make: that takes the most memory of all.
/// </summary>
internal sealed class OpeningBenchmark
{
    private const double RestBeforeViews = 10;
    private const double TimeOnView = 2;

    // What a new scene waits for on purpose: two pictures that introduce the game, and the curtain before and after its level.
    private const double Waits = 0.5 + 0.5 + 0.4 + 0.3;

    private static readonly (string Name, object Request)[] Views =
    [
        .. from tab in new[] { ScreenType.Managers, ScreenType.City, ScreenType.Concert, ScreenType.Shop, ScreenType.Road }
           select ($"{tab}", (object)new SignalsToView.SelectScreenRequest(tab)),
        ("closer look at the map", new RoadToGlorySignals.ZoomInRequest()),
        ("step back from it", new RoadToGlorySignals.ZoomOutRequest()),
        ("Studio", new SignalsToView.SelectScreenRequest(ScreenType.Studio)),
    ];

    private readonly GameWindow _window;
    private readonly Stage _stage;
    private readonly LocalGame _game;
    private readonly (string Name, object Request)[] _visits = [.. Views, .. Views];
    private readonly Stopwatch _frame = new();
    private SignalBus? _signals;
    private IViewController _windows = null!;
    private double _nextVisit = double.PositiveInfinity;
    private double _longest;
    private int _visit = -1;

    private OpeningBenchmark(GameWindow window, Stage stage, LocalGame game)
    {
        (_window, _stage, _game) = (window, stage, game);
        stage.On(FramePhase.Pointer, _ => Begin());
        stage.On(FramePhase.EndOfFrame, _ => _longest = Math.Max(_longest, _frame.Elapsed.TotalMilliseconds));
    }

    public static void Run()
    {
        var log = PlatformLog.Target;
        PlatformLog.Target = new TextLog();
        var folder = Directory.CreateTempSubdirectory("korvalith").FullName;
        GrownCareer.LayInto(folder);
        LocalGame? game = null;
        using (var window = new GameWindow())
        {
            window.Started += stage =>
            {
                game = new LocalGame(stage, new Device("en", _ => { }), ShippedContent.Folder, folder, new Speakers());
                _ = new OpeningBenchmark(window, stage, game);
                game.Open();
            };
            window.Closing += () => game?.Dispose();
            window.Run();
        }

        DeleteWhenQuiet(folder);
        PlatformLog.Target = log;
    }

    // On a busy machine the last sounds are still being written.
    private static void DeleteWhenQuiet(string folder)
    {
        for (var tries = 100; ; tries--)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
                return;
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(100);
            }
        }
    }

    private void Begin()
    {
        _frame.Restart();
        if (_signals is null && _game.Scenes.IsLoaded("Preloader"))
        {
            var game = _game.Compose();
            _signals = game.Resolve<SignalBus>();
            _windows = game.Resolve<IViewController>();
            _signals.Subscribe<GameSignals.GameOnSignal>(TellStart);
        }

        if (_stage.Clock.Seconds >= _nextVisit)
        {
            GoOn();
        }
    }

    private void TellStart()
    {
        var seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Console.WriteLine($"start to the Studio screen: {seconds:0.0} s, of which {Waits:0.0} s are meant to be waited");
        _nextVisit = _stage.Clock.Seconds + RestBeforeViews;
    }

    private void GoOn()
    {
        if (_visit >= 0)
        {
            Console.WriteLine($"{_visits[_visit].Name}, {(_visit < Views.Length ? "first" : "second")} opening: longest frame {_longest:0} ms");
        }

        _longest = 0;
        _nextVisit = _stage.Clock.Seconds + TimeOnView;
        if (++_visit < _visits.Length)
        {
            // What greets the player would stand before all that follows.
            _windows.HideAll();
            _signals!.Fire(_visits[_visit].Request);
        }
        else
        {
            using var program = Process.GetCurrentProcess();
            var size = _window.Window.ClientBounds;
            Console.WriteLine($"memory in a window of {size.Width}x{size.Height}: {program.WorkingSet64 >> 20} MB now, {program.PeakWorkingSet64 >> 20} MB at most");
            _nextVisit = double.PositiveInfinity;
            _window.Close();
        }
    }
}
