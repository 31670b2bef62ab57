using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>What every kind's scheduler works with.</summary>
public sealed record GameEventStage(
    SignalBus Signals, CurrencyService Wallet, ITutorials Tutorials, TimeService Time, GameScreenManager Screens, IViewController Views,
    PlayerAttention Attention, ConcertService Concerts)
{
    private const int ConcertsBeforeEvents = 7;

    /// <summary>Whoever has just begun has enough to look at.</summary>
    public bool IsPlayerSettled => Concerts.MaxCompletedConcertNumber >= ConcertsBeforeEvents && Tutorials.IsTutorialPassed<TutorialWheelOfFortune>();

    /// <summary>The same, now and after every change.</summary>
    public Observable<bool> PlayerSettled => Signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable()
        .Merge(Signals.GetStream<TutorialSignals.TutorialProgressUpdated>().AsUnitObservable())
        .Prepend(Unit.Default).Select(_ => IsPlayerSettled).DistinctUntilChanged();
}

/// <summary>
/// Begins and ends the live events of one kind by their dates, and shows a new one to the player at the first free moment.
/// </summary>
public abstract class BaseCheckGameEventTimeRule<TService, TInventory, TModel, TSettings, TView>(
    GameEventStage stage, TService service, TInventory inventory) : BaseGameSecondTickRule, IDisposable
    where TService : class, IGameEventService<TSettings>
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TView : IViewWithInput<GameEventWindowData>
{
    // The progress and everything that follows from it has settled by then.
    private const int StartFramesDelay = 5;

    private readonly SerialDisposable _start = new();
    private readonly SerialDisposable _show = new();
    private bool _isInitialized;

    protected GameEventStage Stage => stage;

    protected TService Service => service;

    protected TInventory Inventory => inventory;

    /// <summary>What must hold beside a player who is free.</summary>
    protected virtual bool CanShowGameEventWindow =>
        stage.Screens.ActiveScreenType == ScreenType.Studio && stage.IsPlayerSettled;

    public override void Initialize()
    {
        _start.Disposable = stage.Signals.GetStream<GameSignals.GameOnSignal>().DelayFrame(StartFramesDelay).Subscribe(_ => Start());

        // Whoever has found the event by himself has seen it.
        stage.Signals.Subscribe<ViewSignals.Shown>(shown =>
        {
            if (inventory.Models.Any(model => WindowOf(model).Name == shown.ViewName))
            {
                _show.Disposable = null;
            }
        });
    }

    /// <summary>Lets the events run without the game's start.</summary>
    public void ForceInitialize() => _isInitialized = true;

    public override void SecondPassed()
    {
        if (_isInitialized)
        {
            TryInitializeGameEvent();
        }
    }

    /// <summary>Opens the event's window as soon as the player is free to look at it. A newer event takes the place of one that still waits.</summary>
    public void ShowGameEventWindow(string gameEventId) => _show.Disposable = stage.Attention.WhenFree(() =>
    {
        if (inventory.GetModelById(gameEventId) is not { } model || service.IsGameEventRewarded(gameEventId))
        {
            return true;
        }

        if (!CanShowGameEventWindow)
        {
            return false;
        }

        stage.Views.ShowView(WindowOf(model), new GameEventWindowData(gameEventId));
        return true;
    });

    public void Dispose()
    {
        _start.Dispose();
        _show.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual Type WindowOf(TModel model) => typeof(TView);

    protected virtual void TryInitializeGameEvent()
    {
        // Two seasons may share their tasks, so the one that is over goes first.
        Pass(begins: false);
        Pass(begins: true);
    }

    protected virtual void End(TSettings row, string reason)
    {
        service.RemoveEvent(row);
        new Log().GameEvent(row.Id).Custom($"removed event because of {reason}").PrintLog();
    }

    protected void Announce(string gameEventId)
    {
        ShowGameEventWindow(gameEventId);
        stage.Signals.Fire(new GameEventsSignals.GameEventStarted { Param = gameEventId });
    }

    private void Pass(bool begins)
    {
        var now = stage.Time.RealNowTotalSeconds;
        foreach (var row in service.GetGameEventSettings())
        {
            if (begins == inventory.GetModelById(row.Id) is not null || !GameExtensions.TryParseDateTime(row.StartTime, out var date))
            {
                continue;
            }

            var start = date.ToUnixTimeSeconds();
            var isEarly = now < start;
            var isDue = !isEarly && now <= start + (row.DurationDays * Const.SecondsInDay);
            if (isDue && begins)
            {
                Begin(row);
            }
            else if (!isDue && !begins)
            {
                End(row, isEarly ? $"not ready starts {date}" : "expired");
            }
        }
    }

    private void Begin(TSettings row)
    {
        if (!service.CreateEvent(row))
        {
            return;
        }

        new Log().GameEvent(row.Id).Custom("added events").PrintLog();
        Announce(row.Id);
    }

    private void Start()
    {
        if (inventory.Models is [var running, ..])
        {
            ShowGameEventWindow(running.Id);
        }

        _isInitialized = true;
    }
}
