/*
 * Decides when a concert starts and holds the single slot, _handler and _run, that the running one
 * occupies. Once the game is on, Watch lets TryStartConcert look again after each relevant change,
 * while start and restart requests go directly to StartConcert. Both ways, and the late reward of
 * a won concert, pass through Lead, which takes the slot, awaits the handler and frees the slot.
 * Resets, loads, prestige, quitting and leaving free it early through CleanConcert.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts.Handlers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Starts the concerts, one at a time, and ends the running one when the game moves on without it.</summary>
public sealed class ConcertProcessRule(
    Stage stage,
    SignalBus signals,
    ConcertService concerts,
    SongService songs,
    ConcertHandlersFactory handlers,
    GameScreenManager screens,
    ITutorials tutorials)
    : IGameRule, IInitializable, IDisposable
{
    /// <summary>
    /// Also tells whether the game is on: it holds nothing until Watch has run, and Reload relies
    /// on that.
    /// </summary>
    private readonly SerialDisposable _watch = new();
    private IConcertHandler? _handler;
    private CancellationTokenSource? _run;

    /// <summary>Elsewhere he would miss the concert, and a lesson would go on before the wrong screen.</summary>
    private bool IsPlayerReady =>
        screens.ActiveScreenType == ScreenType.Studio && !screens.IsWindowToAnswer && !tutorials.IsTutorialRunning.CurrentValue;

    public void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(Watch);
        signals.Subscribe<ConcertSignals.RestartConcertRequest>(StartConcert);
        signals.Subscribe<ConcertSignals.StartConcertRequest>(StartConcert);
        signals.Subscribe<GameSignals.GameQuit>(CleanConcert);
        signals.Subscribe<ProgressSignals.ResetPlayerData>(ReturnToStudio);
        signals.Subscribe<ProgressSignals.LoadPlayerData>(Reload);
        signals.Subscribe<PrestigeSignals.PrestigeResetServicesRequest>(CleanConcert);
        signals.Subscribe<ConcertSignals.ExitConcert>(ExitConcert);
    }

    /// <summary>
    /// Unlike CleanConcert this leaves the fields as they are, so when the cancelled action ends,
    /// Lead still finds its own run and cleans the handler.
    /// </summary>
    public void Dispose()
    {
        _watch.Dispose();
        _run?.Cancel();
    }

    public void CleanConcert()
    {
        // The slot is emptied before the cancel, because cancelling may carry Lead to its end at
        // once. It then sees that the run is no longer its own and doesn't clean a second time.
        // With an empty slot nothing happens but the log line.
        var (handler, run) = (_handler, _run);
        (_handler, _run) = (null, null);
        run?.Cancel();
        handler?.Clean();
        Print("cleaned");
    }

    // What a concert pays is known only once the game is on.
    private void Reload()
    {
        ReturnToStudio();
        // A load before the game is on is skipped here, since Watch confirms a won concert itself
        // when it starts.
        if (_watch.Disposable is not null)
        {
            ConfirmWonConcert();
        }
    }

    // A frame later, so that a reset or a load is through when a concert starts.
    private void Watch()
    {
        ConfirmWonConcert();
        // These streams cover what holds a concert back, so one that was due behind a window or
        // during a lesson gets another try when that is over. Setting the serial also ends an
        // earlier watch, so a second GameOnSignal doesn't double the tries.
        _watch.Disposable = songs.CurrentAlbumProgress.AsUnitObservable()
            .Merge(concerts.RemainTimeToConcert.AsUnitObservable())
            .Merge(signals.GetStream<ViewSignals.Hidden>().AsUnitObservable())
            .Merge(screens.ActiveScreenTypeAsObservable.AsUnitObservable())
            .Merge(tutorials.IsTutorialRunning.AsUnitObservable())
            .DelayFrame(1)
            .Subscribe(_ => TryStartConcert());
    }

    private void TryStartConcert()
    {
        // A replay needs no stage, and so no player.
        var isReplay = concerts.IsConcertComplete(concerts.CurrentConcertId);
        // A concert that was won before is due when the album progress reaches its target, say 10
        // of 10. A new one is due when its time is up, unless it is active or has failed: a
        // counter above 0 keeps it from starting by itself, and it then takes a request.
        var isDue = isReplay
            ? songs.CurrentAlbumProgress.CurrentValue >= songs.TargetAlbumAmount.CurrentValue
            : concerts.IsStartConcertTimeEnded && concerts.ConcertsFailedCounter <= 0 && !concerts.IsConcertActive;
        if (isDue && (isReplay || IsPlayerReady))
        {
            StartConcert();
        }
    }

    /// <summary>
    /// Requests come here without the checks of TryStartConcert, so only the occupied slot in Lead
    /// can turn them down.
    /// </summary>
    private void StartConcert() => Lead("started", static (handler, run) => handler.StartConcert(run));

    // The game was closed between the win and its reward.
    private void ConfirmWonConcert()
    {
        if (concerts.CurrentConcertState == ConcertState.Completed)
        {
            Lead("finalized", static (handler, run) => handler.ConfirmFinalize(run));
        }
    }

    /// <summary>
    /// Nobody can await an async void method or catch what it throws, so cancellation ends quietly
    /// here and other exceptions are logged. Either way the code after the catch still runs and
    /// frees the slot.
    /// </summary>
    private async void Lead(string what, Func<IConcertHandler, CancellationToken, Task> action)
    {
        // A start that comes while a handler is at work is dropped and not queued.
        if (_handler is not null)
        {
            return;
        }

        // The local copy lets this call recognise its own run after the await, when the field may
        // hold another.
        var run = _run = new CancellationTokenSource();
        try
        {
            // Stored before the action begins, so that CleanConcert can reach the handler during
            // the wait. If the creation throws, the slot holds only the run, and the cleaning
            // below removes it.
            var handler = _handler = handlers.CreateForCurrentConcert();
            Print($"{handler.GetType().Name} {what}");
            await action(handler, run.Token);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"concert exception: {problem}");
        }

        // After an early CleanConcert the field is null or belongs to a newer concert, which
        // cleaning here would end by mistake.
        if (_run == run)
        {
            stage.Guard(CleanConcert);
        }
    }

    private void ReturnToStudio()
    {
        CleanConcert();
        signals.Fire<ViewSignals.TopButtonsViewSignals.Show>();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
    }

    // Leaving counts as losing. A concert that is already won can't be left any more.
    private void ExitConcert()
    {
        if (concerts.CurrentConcertState != ConcertState.Pending)
        {
            return;
        }

        // The running handler is cancelled before the loss is recorded, and the save is requested
        // last so that it comes after the raised count and the Failed state. That count then keeps
        // TryStartConcert from calling the concert again at once.
        ReturnToStudio();
        concerts.IncrementFailsCount();
        concerts.SetCurrentConcertState(ConcertState.Failed);
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    private void Print(string text) => new Log().Concert(concerts.CurrentConcertId).Custom(text).PrintLog();
}
