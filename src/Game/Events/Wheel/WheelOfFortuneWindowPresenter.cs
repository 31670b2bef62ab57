/*
 * Plays the spin and keeps the open window up to date. OnCreated makes the bulbs and the reusable
 * tweens, Show starts the refreshes, and Hide ends them along with a running spin. The spin
 * buttons only send requests; the wheel turns when RunSpinAnimation arrives, and from there Spin,
 * the callbacks in its sequence and Finish carry it through. _turning marks a running spin for all
 * of them: while it is set, Refresh and a second Spin return at once, and Turn makes the arm
 * clatter.
 */
using System.Numerics;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Wheel;

/// <summary>
/// The wheel of fortune. By the time it turns the player has the boost already, and the wheel comes to rest on a sector that says the same.
/// A tap on the turning wheel lets it hurry.
/// </summary>
public sealed partial class WheelOfFortuneWindowPresenter : AnimatedPopUpView
{
    private const float Anticipation = 0.1f;
    private const float SecondsPerTurn = 1;
    /// <summary>
    /// In degrees: how far the wheel may first stop short of its goal or run past it, before
    /// SettleTime brings it home.
    /// </summary>
    private const float LargestMiss = 15;
    private const float SettleTime = 0.75f;
    private const float Haste = 4;

    private readonly AdActionButtonCommand _spin = new();
    private readonly AdActionButtonCommand _extend = new();
    private readonly AdActionButtonCommand _respin = new();
    private readonly CustomActionButtonCommand _freeSpin = new();
    private readonly List<BulbView> _bulbs = [];
    /// <summary>
    /// Holds one subscription at a time: a new one replaces the old, so a repeated Show does not
    /// refresh twice.
    /// </summary>
    private readonly SerialDisposable _seconds = new();
    private CanvasGroup _controls = null!;
    private Node _wheel = null!;
    private Node _arm = null!;
    private BulbView _indicator = null!;
    private Image _effectIcon = null!;
    private ViewConfig _viewConfig = null!;
    private TemporaryEffectInventory _effects = null!;
    private WheelOfFortuneSettings _settings = null!;
    private GeneralSettings _general = null!;
    private GeneralPool _pool = null!;
    private NoAdsService _noAds = null!;
    private AdsWoFInitializerFactory _initializers = null!;
    private IAdsViewInitializer<WheelOfFortuneWindowPresenter>? _initializer;
    private Sequence? _turning;
    private Tween _idle = null!;
    private Tween _win = null!;
    private Tween _armPunch = null!;
    /// <summary>
    /// The landing angle in degrees. Spin sets it before the wheel moves, so a window closed in
    /// mid-spin opens again with the wheel already at its goal.
    /// </summary>
    private float _restAngle;
    /// <summary>
    /// -1 is no sector, so the first Turn always counts as a change and gives the indicator its
    /// type.
    /// </summary>
    private int _sector = -1;

    public Button ButtonAddTime => _extend.Button;

    public Button FreeSpinButton => _freeSpin.Button;

    public Button SpinButton => _spin.Button;

    public Button ReSpinAdButton => _respin.Button;

    public Button CancelButton { get; private set; } = null!;

    public Label NoAdsBonusTime { get; private set; } = null!;

    public Node NoAdsBonusTimeHolder { get; private set; } = null!;

    public Label ExtendTime { get; private set; } = null!;

    /// <summary>Shines around the window.</summary>
    public Node ButtonEffect { get; private set; } = null!;

    public LocalizationText TextDescription { get; private set; } = null!;

    [Inject]
    public void Construct(
        ViewConfig viewConfig,
        TemporaryEffectInventory effects,
        WheelOfFortuneSettings settings,
        GeneralSettings general,
        GeneralPool pool,
        NoAdsService noAds,
        AdsWoFInitializerFactory initializers)
    {
        (_viewConfig, _effects, _settings, _general, _pool, _noAds, _initializers) = (viewConfig, effects, settings, general, pool, noAds, initializers);
        Life.Add(_seconds);
    }

    /// <summary>
    /// The id is the boost's value written in the invariant culture, and the icons in the config
    /// must use the same form. An id without a picture hides the icon.
    /// </summary>
    public void ShowModifierIcon(string id)
    {
        _effectIcon.Sprite = Array.Find(_viewConfig.EffectValueIcons, icon => icon.Id == id)?.Sprite;
        _effectIcon.Node.SetActive(_effectIcon.Sprite is not null);
    }

    public override void Show()
    {
        base.Show();
        Turn(_restAngle);
        _win.Rewind();
        _idle.Restart();
        _seconds.Disposable = SignalBus.GetStream<GameSignals.SecondPassed>().AsUnitObservable()
            .Merge(SignalBus.GetStream<WheelOfFortuneSignals.WheelExtended>().AsUnitObservable())
            .Merge(_noAds.HasNoAdsStatus.AsUnitObservable())
            .Subscribe(_ => Refresh());
    }

    public override void Hide()
    {
        // The refreshes stop before the spin is cleared away.
        _seconds.Disposable = null;
        if (_turning is not null)
        {
            // A killed sequence does not reach its own callbacks, so the sound, the mark and the
            // controls are put right here. With _turning left set, later calls of Spin and Refresh
            // would do nothing.
            _turning.Kill();
            _turning = null;
            StopClatter();
        }

        _controls.Interactable = true;
        _idle.Pause();
        _win.Pause();
        base.Hide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < WheelFace.Bulbs; i++)
        {
            // Bulbs are added in the order of their index, which ShowBulbs relies on when it asks
            // about bulb i.
            var bulb = _pool.Spawn<BulbView>(_wheel);
            bulb.Init(isOnSpin: true, i, _viewConfig.BulbIcons);
            _bulbs.Add(bulb);
        }

        _indicator.Init(isOnSpin: false, 0, _viewConfig.BulbIcons);
        // Lights every fourth sector's group of bulbs and moves on group by group: while the count
        // is in group 2, groups 2, 6 and so on are lit.
        _idle = CountBulbs(1, count => ShowBulbs(bulb => count / WheelFace.BulbsPerSector % 4 == bulb / WheelFace.BulbsPerSector % 4)).SetLoops(0);
        // Even and odd bulbs take turns: a count of 5 lights 1, 3, 5 and so on. When the count is
        // through, the idle pattern takes over again.
        _win = CountBulbs(2, count => ShowBulbs(bulb => count % 2 == bulb % 2)).OnComplete(() =>
        {
            _indicator.Switch(false);
            _idle.Restart();
        });
        _armPunch = _arm.PunchRotation(new Vector3(0, 0, 5), 0.3f, vibrato: 2, elasticity: 0).Keep().Pause();
        _restAngle = WheelFace.DrawLandingAngle(BoostValue);
        BindButtons();
        // The effect id in the signal is not read. Spin takes the value from the inventory, so the
        // boost must be there before this signal is fired.
        Life.Add(SignalBus.GetStream<WheelOfFortuneSignals.RunSpinAnimation>().Where(_ => IsShown).Subscribe(_ => Spin()));
        Life.Add(Stage.Pointers.Click(_wheel).Subscribe(_ => Hurry()));
    }

    /// <summary>
    /// 0 when the player has no wheel boost.
    /// </summary>
    private int BoostValue => (int)(_effects.FindWheelBonus(_general)?.Bonus.BonusValue ?? 0);

    private void BindButtons()
    {
        _freeSpin.Bind(() => SignalBus.Fire(new WheelOfFortuneSignals.RunSpinRequest { IsTutorialSpin = true }));
        _spin.Bind(AdType.WheelOfFortuneVideo, SignalBus.Fire<WheelOfFortuneSignals.RunSpinRequest>);
        _extend.Bind(AdType.ExtendWheelOfFortuneVideo, SignalBus.Fire<WheelOfFortuneSignals.ExtendRequest>);
        _respin.Bind(AdType.RespinWheelOfFortuneVideo, SignalBus.Fire<WheelOfFortuneSignals.RunSpinRequest>);
    }

    // While the wheel turns it keeps its secret.
    private void Refresh()
    {
        if (_turning is not null)
        {
            return;
        }

        // The first call finds no initializer, and null differs from any type, so one is always
        // there for Setup. Later it is replaced only when the player's ads behaviour changes.
        if (_initializer?.AdsBehaviourType != _noAds.CurrentAdsBehaviour)
        {
            _initializer = _initializers.Create(_noAds.CurrentAdsBehaviour);
        }

        _initializer.Setup(this);
    }

    private void Spin()
    {
        if (_turning is not null)
        {
            return;
        }

        SignalBus.Fire<WheelOfFortuneSignals.SpinStarted>();
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_WHEEL_FORTUNE_SPIN));
        _idle.Pause();
        _win.Pause();
        _controls.Interactable = false;
        ShowBulbs(_ => true);

        _restAngle = WheelFace.DrawLandingAngle(BoostValue);
        var turns = SharedRandom.Range(_settings.MinSpinTurns, _settings.MaxSpinTurns + 1);
        // Whole turns less the landing angle, so that turning by -way ends on that angle. With 5
        // turns and a landing angle of 90, way is 1710, and -1710 plus five turns of 360 is 90
        // again.
        var way = (360 * turns) - _restAngle;
        var miss = SharedRandom.Range(-LargestMiss, LargestMiss);
        // The wheel winds up by 6 degrees, then runs down through negative angles to a point up to
        // 15 degrees off, and settles exactly on -way. For a way of 1710 the main run takes 4.75
        // seconds; a miss of 10 ends it at -1700, and settling covers the last 10.
        _turning = Tweens.Sequence()
            .Append(TurnTo(WheelFace.Wrapped(_wheel.LocalEuler.Z) + 6, Anticipation).SetEase(Ease.OutSine))
            .Append(TurnTo(miss - way, way / 360 * SecondsPerTurn).SetEase(Ease.OutSine))
            .Call(() =>
            {
                StopClatter();
                SignalBus.RunEffect(FXType.FXSpinWin, FXLayer.PopUp, _wheel.WorldPosition);
                SignalBus.RunEffect(FXType.FXWhiteFlash, FXLayer.PopUp);
            })
            .Append(TurnTo(-way, SettleTime).SetEase(Ease.InOutSine))
            .Call(Finish);
        _turning.For(this);
    }

    private void Finish()
    {
        // Must come before Refresh, which returns at once while a spin is marked as running and
        // would leave the old buttons up.
        _turning = null;
        _armPunch.Rewind();
        _controls.Interactable = true;
        _win.Restart();
        Refresh();
        SignalBus.Fire<WheelOfFortuneSignals.SpinFinished>();
    }

    // How long a turn takes is drawn by lot, and the player may shorten it.
    private void StopClatter() => SignalBus.Fire(new AudioSignals.StopAudioRequest(GameConstants.SOUND_WHEEL_FORTUNE_SPIN));

    private void Hurry()
    {
        if (_turning is { } turning)
        {
            // Set and not multiplied, so further taps add nothing. It speeds up the whole rest of
            // the sequence, settling included.
            turning.TimeScale = Haste;
        }
    }

    private Tween TurnTo(float angle, float seconds) => Tweens.Float(_wheel, () => _wheel.LocalEuler.Z, Turn, angle, seconds);

    /// <summary>
    /// Every change of the wheel's angle comes through here, so the indicator follows the sector at
    /// the arm. It reacts only when the sector changes: during a spin it is lit and the arm is
    /// punched anew, otherwise it is switched off.
    /// </summary>
    private void Turn(float angle)
    {
        _wheel.LocalEuler = new Vector3(0, 0, angle);
        var sector = WheelFace.SectorAt(angle);
        if (sector != _sector)
        {
            _sector = sector;
            _indicator.SetType(WheelFace.KindOf(sector));
            _indicator.Switch(_turning is not null);
            if (_turning is not null)
            {
                _armPunch.Restart();
            }
        }
    }

    private void ShowBulbs(Func<int, bool> isLit)
    {
        for (var i = 0; i < _bulbs.Count; i++)
        {
            _bulbs[i].Switch(isLit(i));
        }
    }

    /// <summary>
    /// Makes a paused tween that is kept for later restarts and calls show only when the whole
    /// number changes, not on each frame. The remainder folds the end value, which equals the
    /// number of bulbs, back to 0, so the count stays a valid index.
    /// </summary>
    private Tween CountBulbs(float seconds, Action<int> show)
    {
        var last = -1;
        return Tweens.Float(this, () => 0, moment =>
        {
            var count = (int)moment % WheelFace.Bulbs;
            if (count != last)
            {
                show(last = count);
            }
        }, WheelFace.Bulbs, seconds).SetEase(Ease.Linear).Keep().Pause();
    }
}
