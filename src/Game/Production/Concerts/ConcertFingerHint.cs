/*
 * Shows a pulsing hand once a pending concert has gone 1.5 seconds without a tap or another change
 * that matters. Taps, views, screens, tutorials and concert states all lead to Restart, which
 * hides the hand and begins a new wait if IsWanted allows it. Show runs at the end of such a wait.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Shows a player who doesn't tap what to do.</summary>
public sealed class ConcertFingerHint(Node finger) : Component
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1.5);

    private readonly SerialDisposable _wait = new();
    private ConcertService _concerts = null!;
    private GameScreenManager _screens = null!;
    private IViewController _views = null!;
    private ITutorials _tutorials = null!;
    private Tween? _tapping;

    // A lost concert keeps its state until the second chance is answered.
    private bool _isOver;

    private bool IsWanted =>
        !_isOver
        && _concerts.CurrentConcertState == ConcertState.Pending
        && _screens.ActiveScreenType == ScreenType.Concert
        && !_tutorials.IsTutorialRunning.CurrentValue
        && _views.AllViewsAreClosed(ViewType.Window);

    [Inject]
    public void Construct(ConcertService concerts, GameScreenManager screens, IViewController views, SignalBus signals, ITutorials tutorials)
    {
        (_concerts, _screens, _views, _tutorials) = (concerts, screens, views, tutorials);
        Life.Add(_wait);
        // The faked failure announces Failed through this signal too, so the hand goes away even
        // if the concert itself still counts as Pending. The next start announces Pending and lets
        // the hint work again.
        Life.Add(signals.GetStream<ConcertSignals.AnimateConcertState>().Subscribe(state =>
        {
            _isOver = state.ConcertState != ConcertState.Pending;
            Restart();
        }));
        // Apart from the tap, these are the changes that can turn the answer of IsWanted. A new
        // condition there needs its stream here, or the hand would stay or be missing until
        // something else happens.
        Life.Add(Observable.Merge(
            concerts.CurrentConcertStateChanged,
            screens.ActiveScreenTypeAsObservable.AsUnitObservable(),
            signals.GetStream<ViewSignals.Shown>().AsUnitObservable(),
            signals.GetStream<ViewSignals.Hidden>().AsUnitObservable(),
            signals.GetStream<ConcertSignals.ScreenTapDone>().AsUnitObservable(),
            tutorials.IsTutorialRunning.AsUnitObservable()).Subscribe(_ => Restart()));
    }

    private void Restart()
    {
        finger.SetActive(false);
        _tapping?.Kill();
        // Setting the serial disposes the timer it held, so one wait at most is open. After taps
        // at 0, 1 and 2 seconds the hand comes at 3.5, and null leaves no wait at all.
        _wait.Disposable = IsWanted ? Observable.Timer(Patience).Subscribe(_ => Show()) : null;
    }

    private void Show()
    {
        // Asked again, because the answer that began the wait is 1.5 seconds old by now.
        if (IsWanted)
        {
            finger.SetActive(true);
            finger.LocalScale = new(1.15f);
            // Loops without end, so the tween is kept for Restart to kill.
            _tapping = finger.ScaleTo(0.9f, 0.28f).SetEase(Ease.InOutQuad).SetLoops(-1, LoopKind.Yoyo);
        }
    }

    internal static Node Build()
    {
        var finger = Kit.Icon("ui/hand", 230).Center().Asleep();
        return new Node(ConcertView.TapToRapName).Sized(230, 230).Center(60, -640).With(new ConcertFingerHint(finger)).Holding(finger);
    }
}
