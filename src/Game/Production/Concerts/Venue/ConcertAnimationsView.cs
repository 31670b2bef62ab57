/*
 * Turns taps into the tempo of everyone on stage. Each tap adds an end time to _tapEnds; the
 * number of entries not yet over is the taps per second, and a change of it reaches avatar, band,
 * venue and guest through PlayAnimations. Concert updates and states decide which venue, guest and
 * avatar pose are shown. Venue and avatar come from the pool, and a new venue replaces the old one
 * only while the view is out of sight.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Figure;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Production.Concerts.Venue;

/// <summary>The stage and everybody on and before it, all of whom follow the player's taps.</summary>
public sealed partial class ConcertAnimationsView : Component
{
    /// <summary>
    /// As a tap counts for exactly one second, the number of live taps is also the rate per second.
    /// </summary>
    private static readonly TimeSpan TapLife = TimeSpan.FromSeconds(1);
    /// <summary>
    /// Recounting between taps lets the tempo fall when the player slows down or stops.
    /// </summary>
    private static readonly TimeSpan CountPeriod = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan TimeToCalmDown = TimeSpan.FromSeconds(5);

    /// <summary>
    /// When each tap stops counting, in seconds on the clock of Now.
    /// </summary>
    private readonly List<double> _tapEnds = [];
    /// <summary>
    /// Emits only when the number changes, so a recount with the same result leaves the animations
    /// alone.
    /// </summary>
    private readonly ReactiveProperty<int> _tapsPerSecond = new();
    private readonly SerialDisposable _calmDown = new();
    private Node _stageHolder = null!;
    private Node _avatarHolder = null!;
    private Node _performers = null!;
    private BandView _band = null!;
    private QuontoAnimationView _guest = null!;
    private Image _hands = null!;
    private ConcertService _concerts = null!;
    private GeneralConcertSettings _settings = null!;
    private GeneralPool _pool = null!;
    private BaseConcertView? _venue;
    private IAvatarView? _avatar;
    /// <summary>
    /// Remembered so that Perform can set the same avatar up again.
    /// </summary>
    private AvatarType _avatarType;
    private Tween? _hop;

    private double Now => Stage.Clock.GetElapsedTime(0).TotalSeconds;

    [Inject]
    public void Construct(
        SignalBus signals, ConcertService concerts, GeneralConcertSettings settings, AvatarService avatar, GeneralPool pool)
    {
        (_concerts, _settings, _pool) = (concerts, settings, pool);
        Life.Add(_calmDown);
        Life.Add(_tapsPerSecond.Where(_ => concerts.IsConcertActive).Subscribe(PlayAnimations));
        Life.Add(Observable.Interval(CountPeriod).Where(_ => concerts.IsConcertActive).Subscribe(_ => CountTaps()));
        Life.Add(signals.GetStream<ConcertSignals.ScreenTapDone>().Subscribe(_ => OnTap()));
        // Only the first signal counts. Without Take(1), each further one would add another
        // subscription to the avatar.
        Life.Add(signals.GetStream<GameSignals.GameOnSignal>().Take(1).Subscribe(_ =>
        {
            // Long before anybody looks, so that it is there at once.
            SetTheStage();
            Life.Add(avatar.CurrentAvatarType.Subscribe(_ => ShowAvatar(avatar.CurrentAvatarTypeOrDefaul)));
        }));
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => SetTheStage()));
        Life.Add(signals.GetStream<ConcertSignals.AnimateConcertState>().Subscribe(state => Perform(state.ConcertState)));
        Life.Add(concerts.CurrentConcertStateChanged.Subscribe(_ => OnConcertStateChanged()));
    }

    protected override void OnCreated() => SetTheStage();

    private void OnConcertStateChanged()
    {
        switch (_concerts.CurrentConcertState)
        {
            case ConcertState.Pending:
                // Cancels a calm-down still pending from the state before.
                _calmDown.Disposable = null;
                SetTheStage();
                break;
            case ConcertState.Completed:
                // They play on until the curtain.
                var end = Now + _settings.ConcertEndDelay + _settings.ConcertFadeDuration;
                // Two made-up taps that last through the end delay and the fade. Until then a
                // recount finds at least two, which keeps the tempo at 1 + 0.05 * 2 = 1.1 or
                // above.
                _tapEnds.AddRange([end, end]);
                break;
            default:
                // A further state of this kind replaces the timer, so the five seconds start
                // again.
                _calmDown.Disposable = Observable.Timer(TimeToCalmDown).Subscribe(_ => FinishConcert());
                break;
        }
    }

    // The next stage is built behind the curtain, not while the old one is still in sight.
    private void SetTheStage()
    {
        // True at the first call, when there is no venue yet. Later the type must differ and the
        // view must be out of sight; otherwise the old venue stays until a call that finds it
        // hidden.
        if (_venue?.ConcertType != _concerts.CurrentConcertType && (_venue is null || !Node.ActiveInHierarchy))
        {
            // Back to idle before it goes to the pool, so that its next use doesn't begin in the
            // middle of a dance.
            _venue?.PlayAnimation(0);
            _pool.Despawn(_venue);
            _venue = _pool.Spawn<BaseConcertView>(_stageHolder, _concerts.CurrentConcertType);
            _hands.Sprite = _venue.FirstRow;
        }

        // Checked at each call, even if the venue stays, because two concerts of the same type may
        // differ in their guest.
        var hasGuest = _concerts.IsConcertWithQuonto(_concerts.CurrentConcertId);
        _guest.Node.SetActive(hasGuest);
        _band.MakeRoom(hasGuest);
    }

    private void ShowAvatar(AvatarType type)
    {
        if (type == _avatarType)
        {
            return;
        }

        _pool.Despawn(_avatar);
        _avatarType = type;
        _avatar = _pool.Spawn<IAvatarView>(_avatarHolder, type);
        _avatar.Initialize(type, AnimationType.Concert);
    }

    private void Perform(ConcertState state)
    {
        if (state == ConcertState.Failed)
        {
            // Reaches every puppet below the performers. The branch for Pending undoes it by
            // giving band, guest and avatar their own animations back.
            foreach (var performer in _performers.AllInChildren<Puppet>())
            {
                performer.Play("Sad", loops: true);
            }
        }
        else if (state == ConcertState.Pending)
        {
            _band.Assemble();
            _guest.Sing();
            _avatar?.Initialize(_avatarType, AnimationType.Concert);
        }
    }

    private void OnTap()
    {
        _tapEnds.Add(Now + TapLife.TotalSeconds);
        // Counts at once, so the tempo doesn't wait for the next interval.
        CountTaps();
        // Ends the last hop at its resting scale. A new punch started halfway would take the
        // stretched scale as its base, and quick taps would deform the performers.
        _hop?.Complete();
        _hop = _performers.PunchScale(new(-0.015f, 0.03f, 0), 0.18f, vibrato: 3);
    }

    private void CountTaps()
    {
        // Taps at 10.0, 10.4 and 10.9 end at 11.0, 11.4 and 11.9, so at 11.2 two are left.
        _tapEnds.RemoveAll(end => end <= Now);
        _tapsPerSecond.Value = _tapEnds.Count;
    }

    private void PlayAnimations(int speed)
    {
        _avatar?.SetAnimationSpeed(speed);
        _band.PlayAnimation(speed);
        _venue?.PlayAnimation(speed);
        _guest.PlayAnimation(speed);
    }

    private void FinishConcert()
    {
        // Emptied first, or the next recount would bring the old number back.
        _tapEnds.Clear();
        _tapsPerSecond.Value = 0;
        // Called directly, because the subscription to the taps passes nothing on while no concert
        // is active.
        PlayAnimations(0);
    }
}
