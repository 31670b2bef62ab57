using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Ui.Windows;

/// <summary>
/// Whatever opens without being asked for asks here first. The player isn't free at a concert, in a lesson, before an open window,
/// chest or hint, nor while an overlay stops the clock, and is left a breath after each. Between two things that came by themselves, lessons
/// among them, he plays, also after a lost concert, and a little after a window of his own, too. Only what he is owed comes right before a
/// concert. Nothing slips under a finger that is busy, unless it never rests.
/// </summary>
public sealed class PlayerAttention(
    Stage stage, SignalBus signals, IViewController views, GameScreenManager screens, ConcertService concerts, TimeService time)
    : IInitializable, IDisposable
{
    private const int LooksInABreath = 8;
    private const int LooksOfPlay = 300;
    private const int LooksAfterAWindow = 50;
    private const int LooksOfPatience = 100;
    private const int SecondsBeforeConcert = 10;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(0.1);

    private readonly List<Request> _waiting = [];
    private readonly List<Func<bool>> _panels = [];
    private readonly SerialDisposable _looks = new();
    private readonly SerialDisposable _presses = new();
    private int _restingLooks = LooksInABreath;
    private int _busyLooks;
    private int _calmLooks;
    private int _playedLooks = LooksOfPlay;
    private int _lessons;
    private bool _wasAtConcert;

    /// <summary>Whether nothing is before the player.</summary>
    public bool IsFree => _calmLooks >= LooksInABreath && !IsTaken;

    /// <summary>Whether the player has got to play since the last thing that came by itself.</summary>
    public bool HasPlayed => _playedLooks >= LooksOfPlay;

    // The player holds his fingers ready for it, until it has begun. Its wait counts only in the studio.
    private bool IsConcertNear => screens.ActiveScreenType == ScreenType.Studio && concerts.IsNear(SecondsBeforeConcert);

    private bool IsTaken =>
        concerts.IsConcertActive
        || _lessons > 0
        || time.IsGameOnPause.Value
        || !views.AllViewsAreClosed(ViewType.Window, ViewType.Hint)
        || _panels.Exists(static isOpen => isOpen());

    public void Initialize()
    {
        signals.Subscribe<TutorialSignals.TutorialStarted>(_ => _lessons++);
        signals.Subscribe<TutorialSignals.TutorialEnded>(_ => _lessons = Math.Max(0, _lessons - 1));
        _presses.Disposable = Observable.EveryUpdate().Where(_ => stage.Pointers.IsDown).Subscribe(_ => _restingLooks = 0);
        signals.Subscribe<GameSignals.GameOnSignal>(() => _looks.Disposable = Observable.Interval(BetweenLooks).Subscribe(_ => Look()));
    }

    public void Dispose()
    {
        _looks.Dispose();
        _presses.Dispose();
    }

    /// <summary>Opens a window as soon as the player is free, after those that matter more or have waited longer.</summary>
    public IDisposable WhenFree(Action open, Errand errand = Errand.News) => WhenFree(
        () =>
        {
            open();
            return true;
        },
        errand);

    /// <param name="tryOpen">Asked at every free moment, until it answers that it has opened something.</param>
    /// <param name="errand">What it comes for.</param>
    /// <returns>Withdraws the request.</returns>
    public IDisposable WhenFree(Func<bool> tryOpen, Errand errand = Errand.News)
    {
        var request = new Request(tryOpen, errand);
        var next = _waiting.FindIndex(other => other.Errand > errand);
        _waiting.Insert(next < 0 ? _waiting.Count : next, request);
        return Disposable.Create(() => _waiting.Remove(request));
    }

    /// <summary>Respects a part of a screen like a window while it is open.</summary>
    /// <returns>Forgets it.</returns>
    public IDisposable Respect(Func<bool> isOpen)
    {
        _panels.Add(isOpen);
        return Disposable.Create(() => _panels.Remove(isOpen));
    }

    /// <summary>Whether something small may show itself now, which leaves what stands before the player alone. The next thing then waits.</summary>
    public bool TryCall()
    {
        // Who comes from a concert is there for sure, and may only watch from then on: the breath leaves a lesson that is due its turn.
        if (!IsFree || !HasPlayed)
        {
            return false;
        }

        _playedLooks = 0;
        return true;
    }

    private void Look()
    {
        _calmLooks = IsTaken ? 0 : _calmLooks + 1;
        var hasLost = _wasAtConcert && concerts.CurrentConcertState == ConcertState.Failed;
        _wasAtConcert = concerts.IsConcertActive;
        _playedLooks = _lessons > 0 || hasLost ? 0
            : !IsTaken || concerts.IsConcertActive ? _playedLooks + 1
            : Math.Min(_playedLooks, LooksOfPlay - LooksAfterAWindow);
        _restingLooks++;
        _busyLooks = _restingLooks > LooksInABreath ? 0 : _busyLooks + 1;
        var isBusy = _busyLooks is > 0 and < LooksOfPatience;
        for (var i = 0; i < _waiting.Count && IsFree && !isBusy; i++)
        {
            var request = _waiting[i];
            if ((request.Errand == Errand.Owed || (HasPlayed && !IsConcertNear)) && TryOpen(request.TryOpen))
            {
                // It may have withdrawn others, or itself.
                _waiting.Remove(request);
                _calmLooks = 0;

                // Some find that there is nothing left to open.
                _playedLooks = IsTaken ? 0 : _playedLooks;
            }
        }
    }

    // What fails is not asked again, or nothing behind it would ever open.
    private static bool TryOpen(Func<bool> tryOpen)
    {
        try
        {
            return tryOpen();
        }
        catch (Exception problem)
        {
            PlatformLog.Error($"[PlayerAttention] {problem}");
            return true;
        }
    }

    // Not a record: what opens may ask anew for the same, which is another request.
    private sealed class Request(Func<bool> tryOpen, Errand errand)
    {
        public Func<bool> TryOpen => tryOpen;

        public Errand Errand => errand;
    }
}

/// <summary>What a window that opens by itself comes for, in the order in which the player gets to see them.</summary>
public enum Errand
{
    /// <summary>He is owed this, or can't do without it, and needn't have played since the last thing.</summary>
    Owed,

    Gift,
    News,

    /// <summary>Wants something of him.</summary>
    Offer,
}
