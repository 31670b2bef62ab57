/*
 * Puts the state of the concert on the stage. An AnimateConcertState signal goes through Animate
 * to the start, failure or completion method, and each of these calls Clear first, so that the
 * fade, stars, taps and clock of the previous state are gone before new ones begin. ConcertUpdated
 * and OnEnabled take a shorter way and choose only between the bars and the intermission. Two
 * serial slots hold what outlives a method call: the clock of the running try and the complaint
 * that waits after a failure.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>What the player watches at a concert: hype that rises, time that runs out, and how it ended.</summary>
public sealed partial class ConcertView : Component
{
    private const float DarkenTime = 1;

    private static readonly TimeSpan TimeToComplain = TimeSpan.FromSeconds(2);

    private readonly SerialDisposable _complaint = new();
    private readonly SerialDisposable _clock = new();
    private LocalizationText _number = null!;
    private ProgressBarView _hype = null!;
    private ProgressView _time = null!;
    private Label _secondsLeft = null!;
    private ConcertTapInteraction _taps = null!;
    private Node _effects = null!;
    private Node _lostSign = null!;
    private CanvasGroup _dark = null!;
    private Image _chest = null!;
    private Particles _stars = null!;
    private Node _bars = null!;
    private Node _intermission = null!;
    private LocalizationText _announcement = null!;
    private SignalBus _signals = null!;
    private ConcertService _concerts = null!;
    private GeneralConcertSettings _settings = null!;
    private SpriteResourcesService _sprites = null!;
    private ReadOnlyReactiveProperty<Currency> _progress = null!;

    [Inject]
    public void Construct(SignalBus signals, ConcertService concerts, GeneralConcertSettings settings, SpriteResourcesService sprites)
    {
        (_signals, _concerts, _settings, _sprites) = (signals, concerts, settings, sprites);
        // The change stream only says that something changed, so the value is read from the
        // service at each notice. The current progress seeds the property, which gives the bar a
        // value before the first change.
        _progress = concerts.CurrentConcertProgressChanged.Select(_ => concerts.CurrentConcertProgress)
            .ToReadOnlyReactiveProperty(concerts.CurrentConcertProgress);
        Life.Add(_progress);
        // The slots are registered once and empty; whatever is put into them later ends with the
        // component as well.
        Life.Add(_complaint);
        Life.Add(_clock);
        Life.Add(signals.GetStream<ConcertSignals.AnimateConcertState>().Subscribe(Animate));

        // A new label's old hits are also played while the player looks at the empty stage.
        Life.Add(signals.GetStream<ConcertSignals.ConcertUpdated>().Subscribe(_ => ShowIntermission(!concerts.IsConcertActive)));
    }

    protected override void OnEnabled()
    {
        // Being enabled brings no signal with it, so the picture is taken from the service's
        // present state.
        ShowIntermission(!_concerts.IsConcertActive);
        if (!_concerts.IsConcertActive)
        {
            // Between concerts the hype is empty and the time is full: 1 is also what the clock in
            // StartConcert gives when no time has passed.
            Clear(0, clearProgress: true);
            _time.UpdateProgress(1);
        }
    }

    /// <summary>
    /// States without a case, such as Confirmed, leave the stage as it is.
    /// </summary>
    private void Animate(ConcertSignals.AnimateConcertState state)
    {
        switch (state.ConcertState)
        {
            case ConcertState.Pending:
                StartConcert(state.IsSecondChanceRelatedAnimation);
                break;
            case ConcertState.Failed:
                ConcertFailed(state.IsSecondChanceRelatedAnimation);
                break;
            case ConcertState.Completed:
                ConcertComplete();
                break;
        }
    }

    /// <summary>
    /// Bars and intermission exclude each other. The texts are set in both cases, so they are
    /// current whenever the intermission comes up.
    /// </summary>
    private void ShowIntermission(bool isShown)
    {
        _intermission.SetActive(isShown);
        _bars.SetActive(!isShown);
        // Levels count from zero, so level 0 is announced as concert 1.
        _number.SetFormat("concert", _concerts.ConcertLevel + 1);
        // The order is a ranking: a failed concert calls for a new try even if albums are missing,
        // and missing albums come before the waiting time, which is shown only when neither
        // applies.
        if (_concerts.CurrentConcertState == ConcertState.Failed)
        {
            _announcement.Id = "concertCalls";
        }
        else if (_concerts.AlbumsLeftCount() is > 0 and var albums)
        {
            _announcement.SetFormat("nextConcertAfterPrestige", albums);
        }
        else
        {
            // The wait counts in the studio only, so it stands still here.
            _announcement.SetDuration("concertBreakText", _concerts.RemainTimeToConcert.CurrentValue);
        }
    }

    /// <summary>
    /// Brings the stage to rest. The progress argument counts only together with clearProgress;
    /// without it the hype bar keeps what it shows. The complaint is left alone here, because a
    /// failure that was already seen may still have one waiting.
    /// </summary>
    private void Clear(float progress, bool clearProgress)
    {
        // The fade has to die before the alpha is set, or its next step would darken the stage
        // again.
        Tweens.KillTarget(_dark);
        _dark.Alpha = 0;
        _stars.Stop();
        _taps.Deactivate();
        // Emptying the slot disposes both clock subscriptions, so the time bar and the seconds
        // stand still at their last values.
        _clock.Disposable = null;
        if (clearProgress)
        {
            _hype.Clear(progress);
        }
    }

    /// <param name="isSecondChance">The hype of the first try stays.</param>
    private void StartConcert(bool isSecondChance)
    {
        Clear(0, clearProgress: !isSecondChance);
        // A try that begins within two seconds of a failure would otherwise be interrupted by the
        // complaint about the last one.
        _complaint.Disposable = null;
        _stars.Play();
        ShowIntermission(false);
        if (!isSecondChance)
        {
            // On a second chance the bar is neither cleared nor initialized again, so it goes on
            // from the hype of the first try.
            _hype.Initialize(_progress, _concerts.TargetConcertProgress, _settings.ConcertCurrency);
        }

        _chest.Node.SetActive(_concerts.IsMilestoneConcert);
        if (_concerts.IsMilestoneConcert)
        {
            // Relies on a milestone concert having settings; only the branch for such a concert
            // reads them.
            _chest.Sprite = _sprites.GetRewardSprite(RewardTypes.Lootbox, _concerts.CurrentConcertSettings!.ChestId);
        }

        _taps.Activate();
        // The bar shows the share of time left: with a limit of 30 and 12 passed it is (30 - 12) /
        // 30 = 0.6. Without settings the limit is 1, which keeps the division defined. The label
        // follows the same clock but is written only when SecondsLeft changes, and is blank from
        // zero on.
        var limit = _concerts.CurrentConcertSettings?.ConcertTime ?? 1;

        // Some concerts are shorter than others, which a bar alone doesn't tell.
        _clock.Disposable = Disposable.Combine(
            _concerts.ConcertPassedTime.Subscribe(passed => _time.UpdateProgress((float)((limit - passed) / limit))),
            _concerts.ConcertPassedTime.Select(_ => _concerts.SecondsLeft).DistinctUntilChanged()
                .Subscribe(left => _secondsLeft.Text = left > 0 ? left.ToString(CultureInfo.InvariantCulture) : ""));
    }

    private void ConcertComplete()
    {
        // Clear sets the darkness to zero and kills its tween, so it has to run before End starts
        // the new fade.
        Clear(1, clearProgress: true);
        End(GameConstants.SOUND_CONCERT_SUCCESS, FXType.FXConcertSuccess, _effects);
    }

    /// <param name="isSeen">The player watched it fail before he turned the second chance down.</param>
    private void ConcertFailed(bool isSeen)
    {
        // The hype stays where the player got to, both as the measure of the failure and for a
        // second chance that may follow.
        Clear(1, clearProgress: false);
        // When the failure was seen before, only the clearing is left to do; banner, sound and
        // complaint would come twice.
        if (!isSeen)
        {
            End(GameConstants.SOUND_CONCERT_FAIL, FXType.FXConcertEnded, _lostSign);
            _complaint.Disposable = Observable.Timer(TimeToComplain).Subscribe(_ => Play(GameConstants.SPEECH_QUONTO_COME_ON_NOW));
        }
    }

    /// <summary>
    /// The common end of won and lost concerts. The banner becomes a child of the given node, so
    /// the caller decides where on the stage it appears.
    /// </summary>
    private void End(string sound, FXType banner, Node place)
    {
        _dark.FadeTo(1, DarkenTime);
        Play(sound);
        _signals.RunEffect(banner, FXLayer.PopUp, parent: place);
    }

    private void Play(string sound) => _signals.Fire(new AudioSignals.PlayAudioRequest(sound));
}
