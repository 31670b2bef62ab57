/*
 * Loading a player's progress sets the lessons going: once the game is on, those not yet had are
 * initialized and queued, and a look every tenth of a second starts the first that is due. Run
 * awaits the lesson, and End settles it, whether it finished, failed or was ended by request.
 * While _active holds a lesson no other starts, and _run tells a resumed Run whether its run is
 * still the current one. Lessons are remembered by hashed key in three sets: had, started, and
 * unable to take place.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.DevTools;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tutorial;

/// <summary>
/// Gives the lessons, one at a time and each when its moment has come, and remembers which ones the player has had.
/// However a lesson ends, the screen, the clock and the player are free again afterwards.
/// </summary>
public sealed class TutorialService : ITutorials, IPlayerStateInitializer, IDisposable
{
    // The progress and everything that follows from it has settled by then.
    private const int StartFramesDelay = 2;

    private const float Patience = 10;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan AutoStartDelay = TimeSpan.FromSeconds(1);

    private readonly Stage _stage;
    private readonly SignalBus _signals;
    private readonly ITutorialProvider _provider;
    private readonly IViewController _views;
    private readonly TimeService _time;
    private readonly PlayerAttention _attention;
    private readonly ConcertService _concerts;
    private readonly DebugSettings? _debug;

    /// <summary>
    /// Initialized lessons that may still come, in the provider's order; the first one due wins.
    /// </summary>
    private readonly List<ITutorialScenario> _waiting = [];
    /// <summary>
    /// Lessons are handed this very set in Initialize and look into it later, so it is emptied and
    /// refilled but must not be replaced.
    /// </summary>
    private readonly HashSet<int> _completed = [];
    private readonly HashSet<int> _started = [];
    /// <summary>
    /// Lessons that failed or can't take place. They count as passed until this is cleared, but
    /// aren't saved, so a later setup tries them again.
    /// </summary>
    private readonly HashSet<int> _cantStart = [];
    private readonly ReactiveProperty<bool> _isRunning = new();
    private readonly SerialDisposable _looks = new();
    private readonly SerialDisposable _touches = new();
    private readonly SerialDisposable _start = new();
    private readonly SerialDisposable _autoStartWait = new();
    private CancellationTokenSource? _run;
    private ITutorialScenario? _active;
    private ITutorialScenario? _autoStart;
    private bool _isLoaded;
    private bool _isTeaching;
    private float _untouched;

    public TutorialService(
        Stage stage,
        SignalBus signals,
        ITutorialProvider provider,
        IViewController views,
        TimeService time,
        PlayerAttention attention,
        ConcertService concerts,
        DebugSettings? debug = null)
    {
        (_stage, _signals, _provider, _views, _time, _attention, _concerts, _debug) = (stage, signals, provider, views, time, attention, concerts, debug);
        SkipAll = debug is { IsDebugSettingsEnabled: true } && debug.GetSkipAllTutorials();
        signals.Subscribe<TutorialSignals.SkipStep>(() => _active?.SkipStep());
        signals.Subscribe<TutorialSignals.CompleteAll>(CompleteAllTutorials);
        signals.Subscribe<TutorialSignals.CompleteCurrent>(CompleteCurrentTutorial);
        signals.Subscribe<TutorialSignals.FailRequest>(FailCurrentTutorial);
    }

    /// <summary>The developers' way past all lessons, to be chosen before the game is on.</summary>
    public bool SkipAll { get; set; }

    public ReadOnlyReactiveProperty<bool> IsTutorialRunning => _isRunning;

    public string? ActiveTutorialId => _active is { } scenario ? IdOf(scenario) : null;

    /// <summary>
    /// A lesson that can't take place counts as passed here, though not in HasCompleted, so that
    /// nobody waits for it in vain. With SkipAll the answer is yes for any id.
    /// </summary>
    public bool IsTutorialPassed(string scenarioId) =>
        SkipAll || TutorialIds.KeyOf(scenarioId) is var key && (_completed.Contains(key) || _cantStart.Contains(key));

    /// <summary>Whether the player has had the lesson; it will never come again.</summary>
    public bool HasCompleted<T>()
        where T : ITutorialScenario => _completed.Contains(TutorialIds.KeyOf(TutorialIds.Of<T>()));

    /// <summary>Marks a lesson as had, whether it waits, runs or can't take place.</summary>
    public void PassTutorial<T>()
        where T : ITutorialScenario => PassTutorial(TutorialIds.Of<T>());

    public void PassTutorial(string scenarioId)
    {
        if (ActiveTutorialId == scenarioId)
        {
            CompleteCurrentTutorial();
            return;
        }

        _waiting.RemoveAll(scenario => IdOf(scenario) == scenarioId);
        MarkPassed(scenarioId);
        Send(new TutorialFinishEvent(scenarioId));
    }

    public void CompleteCurrentTutorial()
    {
        if (_active is { } scenario)
        {
            Print(scenario, "cheat completed current");
            End(isCompleted: true);
        }
    }

    public void FailCurrentTutorial()
    {
        if (_active is not null)
        {
            End(isCompleted: false);
        }
    }

    public void CompleteAllTutorials()
    {
        // The loop works on a copy, because listeners hear of each lesson and may change the list.
        // Emptying the list first keeps these lessons from starting meanwhile.
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        CompleteCurrentTutorial();
        foreach (var scenario in waiting)
        {
            Print(scenario, "cheat completed all");
            MarkPassed(IdOf(scenario));
            scenario.Stop();
        }

        _cantStart.Clear();
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.TutorialKeys = [.. _completed];
        playerData.StartedTutorialKeys = [.. _started];
    }

    /// <summary>Another progress ends the lesson that runs. It isn't had: the new progress says what its player knows.</summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        StopAll();
        _completed.Clear();
        _started.Clear();
        _started.UnionWith(playerData.StartedTutorialKeys);
        if (_debug is { IsDebugSettingsEnabled: true } && _debug.GetRestartAllTutorials())
        {
            PlatformLog.Warning("[Tutorial] Resetting tutorial progress");
        }
        else
        {
            _completed.UnionWith(playerData.TutorialKeys);
        }

        Tell(new TutorialSignals.TutorialProgressUpdated());
        // The first load waits for the game to come on. Another one before teaching has begun
        // needs nothing more, because the pending setup reads the sets only when it fires. After
        // that, the lessons must be set up anew.
        if (!_isLoaded)
        {
            _isLoaded = true;
            _start.Disposable = _signals.GetStream<GameSignals.GameOnSignal>().Take(1).Subscribe(_ => InitializeSoon());
        }
        else if (_isTeaching)
        {
            InitializeSoon();
        }

        ProcessAutoStart();
    }

    public void Dispose()
    {
        _start.Dispose();
        _autoStartWait.Dispose();
        _looks.Dispose();
        _touches.Dispose();
        // Emptied before the cancel, which may resume Run at once: Run then sees that the run is
        // no longer current and leaves out End, with its signals and its write to _isRunning.
        var run = _run;
        _run = null;
        run?.Cancel();
        _isRunning.Dispose();
    }

    /// <summary>
    /// Only the class name counts, not its namespace: a class Foo becomes
    /// Services.Tutorial.Scenarios.Foo. Two lessons of one name would share an entry.
    /// </summary>
    private static string IdOf(ITutorialScenario scenario) => TutorialIds.Of(scenario.GetType());

    private static void Print(ITutorialScenario scenario, string what) => new Log().Tutorial(scenario.GetType().Name).Custom(what).PrintLog();

    private void InitializeSoon() => _start.Disposable = Observable.TimerFrame(StartFramesDelay).Subscribe(_ =>
    {
        InitializeScenarios();
        _isTeaching = true;
        // Counts the seconds since the last release. It begins at zero, so a player who touches
        // nothing still counts as there for the first ten seconds.
        _touches.Disposable = Observable.EveryUpdate().Subscribe(_ => _untouched = _stage.Pointers.Released ? 0 : _untouched + _stage.FrameSeconds);
        _looks.Disposable = Observable.Interval(BetweenLooks).Subscribe(_ => TryTeach());
    });

    private void InitializeScenarios()
    {
        _waiting.Clear();
        _cantStart.Clear();
        foreach (var scenario in _provider.ResolveScenarios())
        {
            if (SkipAll)
            {
                Complete(IdOf(scenario));
            }
            else if (!_completed.Contains(TutorialIds.KeyOf(IdOf(scenario))))
            {
                Enqueue(scenario);
            }
        }

        Tell(new TutorialSignals.TutorialProgressUpdated());
    }

    private void Enqueue(ITutorialScenario scenario)
    {
        // Initialize comes first, since CanExecute may depend on the completed lessons it hands
        // over. An exception in either one drops the lesson.
        if (Ask(scenario, one =>
            {
                one.Initialize(_completed);
                return one.CanExecute;
            }))
        {
            _waiting.Add(scenario);
        }
        else
        {
            Drop(scenario);
        }
    }

    private void Drop(ITutorialScenario scenario)
    {
        Print(scenario, "can't start");
        _cantStart.Add(TutorialIds.KeyOf(IdOf(scenario)));
    }

    private void TryTeach()
    {
        if (_active is null)
        {
            DropMissed();
            if (TakeNext() is { } scenario)
            {
                Run(scenario);
            }
        }
    }

    // The player found out by himself, and whatever waits for the lesson mustn't wait for ever.
    private void DropMissed()
    {
        // Goes backwards because RemoveAt shifts what follows: with three waiting, removing index
        // 1 moves index 2 there, and that one has been looked at already.
        for (var i = _waiting.Count - 1; i >= 0; i--)
        {
            if (!CanExecute(_waiting[i]))
            {
                Drop(_waiting[i]);
                _waiting.RemoveAt(i);
                Tell(new TutorialSignals.TutorialProgressUpdated());
            }
        }
    }

    private ITutorialScenario? TakeNext()
    {
        // A lesson picked by a developer needs neither closed windows, a running clock nor IsDue,
        // but it gets one try. Remove also checks that it still waits: DropMissed may just have
        // taken it out, and then this look starts nothing.
        var next = _autoStart ?? (CanTeach ? _waiting.Find(IsDue) : null);
        _autoStart = null;
        return next is not null && _waiting.Remove(next) ? next : null;
    }

    // An overlay that stops the clock is as much in the way as a window.
    private bool CanTeach => _views.AllViewsAreClosed(ViewType.Window) && !_time.IsGameOnPause.Value;

    // A lesson stops the clock until the player answers. The press with which he comes back counts once it is let go, and has been heard.
    private bool IsPlayerThere => _untouched < Patience;

    private static bool CanExecute(ITutorialScenario scenario) => Ask(scenario, static one => one.CanExecute);

    /// <summary>
    /// An expected lesson comes even to a player who is away; others need one who has played and
    /// was there lately. During a concert, only lessons about concerts are asked.
    /// </summary>
    private bool IsDue(ITutorialScenario scenario) =>
        (scenario.IsAboutConcert || !_concerts.IsConcertActive) && Ask(scenario, static one => one.CheckPrerequisites()) && (scenario.IsExpected || (_attention.HasPlayed && IsPlayerThere));

    // One broken lesson costs nobody the others.
    private static bool Ask(ITutorialScenario scenario, Func<ITutorialScenario, bool> question)
    {
        // An exception reads as a no. From CanExecute that drops the lesson; from
        // CheckPrerequisites it means not due yet, and the next look may ask again.
        try
        {
            return question(scenario);
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[Tutorial] {scenario.GetType().Name}: {problem}");
            return false;
        }
    }

    private async void Run(ITutorialScenario scenario)
    {
        var run = _run = new CancellationTokenSource();
        var id = IdOf(scenario);
        _active = scenario;
        _isRunning.Value = true;
        // Add is true only the first time, so a lesson begun again after a restart sends no second
        // start event. The save is requested at once, so that closing the game in mid-lesson
        // doesn't lose this.
        if (_started.Add(TutorialIds.KeyOf(id)))
        {
            Send(new TutorialStartEvent(id));
            Tell(new ProgressSignals.ForceSaveStateRequest());
        }

        Tell(new TutorialSignals.TutorialStarted(id));
        Print(scenario, "started");
        Tell(new TimeSignals.PauseTimeRequest());
        var isCompleted = false;
        try
        {
            await scenario.Start(run.Token);
            // A cancelled lesson can return normally, so success is asked of the scenario and not
            // read from the lack of an exception.
            isCompleted = scenario.CompleteSuccessfully;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[Tutorial] {scenario.GetType().Name}: {problem}");
        }

        // Whoever ended the run from outside has settled it already, and the scenario may be ready for its next one.
        if (_run == run)
        {
            if (isCompleted)
            {
                Send(new TutorialFinishEvent(id));
            }

            End(isCompleted);
            _stage.Guard(TryTeach);
        }
    }

    /// <summary>The one end of every run.</summary>
    private void End(bool isCompleted)
    {
        var (scenario, run) = (_active!, _run);
        var id = IdOf(scenario);
        // Emptied first: what follows may let Run resume, and it must not end the same run a
        // second time.
        _run = null;
        Print(scenario, isCompleted ? "completed" : "failed");
        _stage.Guard(scenario.Stop);
        Tell(new TutorialSignals.HideAll());
        Tell(new SignalsToView.UnblockScreenUI());
        Tell(new TimeSignals.UnpauseTimeRequest());
        if (isCompleted)
        {
            Complete(id);
        }
        else
        {
            // Not recorded as had, so the lesson can return at the next setup. Until then it isn't
            // tried again, because TakeNext removed it from the waiting list.
            _cantStart.Add(TutorialIds.KeyOf(id));
        }

        _active = null;
        Tell(new TutorialSignals.TutorialEnded(id));
        _isRunning.Value = false;
        // Comes last because it may resume Run on the spot, which then finds everything settled.
        _stage.Guard(() => run?.Cancel());
    }

    // Ended first, so that nothing of the old run reaches into the new progress.
    private void StopAll()
    {
        var waiting = _waiting.ToArray();
        _waiting.Clear();
        _autoStart = null;
        FailCurrentTutorial();
        Array.ForEach(waiting, scenario => scenario.Stop());
        // Must follow the failing of the running lesson, which adds its key here; left in, that
        // key would count as passed in the new progress.
        _cantStart.Clear();
    }

    private void MarkPassed(string id)
    {
        // Listeners hear the same order as in a real run, start, completion, end, though
        // _isRunning is left alone.
        Tell(new TutorialSignals.TutorialStarted(id));
        Complete(id);
        Tell(new TutorialSignals.TutorialEnded(id));
    }

    private void Complete(string id)
    {
        // Recorded before anybody is told, so a listener that asks finds the lesson passed. A key
        // already there changes nothing, yet the signals go out again.
        _completed.Add(TutorialIds.KeyOf(id));
        Tell(new TutorialSignals.TutorialProgressUpdated());
        Tell(new TutorialSignals.ScenarioComplete(id));
    }

    private void Send(GameEvent happened) => Tell(new AnalyticsSignals.SendEventRequest(happened));

    // Nobody who fails at the news of a lesson may stop it, or keep its end from freeing the player.
    private void Tell(object signal) => _stage.Guard(() => _signals.Fire(signal));

    private void ProcessAutoStart()
    {
        if (_debug is { IsDebugSettingsEnabled: true } && _debug.GetAutoStartTutorialId() is { Length: > 0 } wanted)
        {
            // The delay leaves time for the setup, which fills the waiting list a few frames after
            // the game comes on. The end of an id is enough: Bar finds
            // Services.Tutorial.Scenarios.FooBar, and the first match wins. Without a match
            // _autoStart is null, and lessons come as usual.
            _autoStartWait.Disposable = _signals.GetStream<GameSignals.GameOnSignal>().Take(1).Delay(AutoStartDelay)
                .Subscribe(_ => _autoStart = _waiting.Find(scenario => IdOf(scenario).EndsWith(wanted, StringComparison.Ordinal)));
        }
    }
}
