/*
 * Draws one manager's ability as a round button in one of three looks: ready, running or
 * recharging. Initialize binds a manager and listens for ability changes; UpdateView resets
 * everything through Clear and then subscribes to the observables of the current state, which move
 * the ring. A tap opens AbilityWindowPresenter. The view is pooled, so OnDespawn must drop both
 * streams before it serves another manager.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Managers.Abilities;

/// <summary>The round button of a manager's ability, with a ring for the time that it runs or rests.</summary>
public sealed class AbilityView : BasePoolable
{
    /// <summary>
    /// Beside a button at scale 1 the timer has scale 0.7. At 0.8 it gets 0.7 / 0.8 = 0.875, which
    /// is again 0.7 on screen, and from 0.7 downwards it stays at 1.
    /// </summary>
    private const float LegibleTimer = 0.7f;

    /// <summary>
    /// Holds the subscription to ability changes, from Initialize to OnDespawn. Setting a new one
    /// disposes the old, so binding again never doubles it.
    /// </summary>
    private readonly SerialDisposable _useStream = new();
    /// <summary>
    /// Holds whatever moves the ring in the current state; Clear replaces it with nothing on each
    /// redraw.
    /// </summary>
    private readonly SerialDisposable _updateStream = new();
    private ViewConfig _viewConfig = null!;
    private SpriteResourcesService _sprites = null!;
    private GeneralSettings _general = null!;
    private SignalBus _signals = null!;
    private IViewController _views = null!;
    private ManagerModel? _managerModel;

    private Image _icon = null!;
    private Image _ring = null!;
    private Image _back = null!;
    private Button _button = null!;
    private TimerView _timer = null!;
    private Node _timerHolder = null!;
    private TextHintButtonCommand _pauseHint = null!;

    [Inject]
    public void Construct(SignalBus signals, IViewController views, SpriteResourcesService sprites, ViewConfig viewConfig, GeneralSettings general)
    {
        (_signals, _views, _sprites, _viewConfig, _general) = (signals, views, sprites, viewConfig, general);
        Life.Add(_useStream);
        Life.Add(_updateStream);
    }

    public void Initialize(ManagerModel manager)
    {
        _managerModel = manager;
        var ability = manager.Settings.AbilityId;
        _icon.Sprite = _sprites.GetSprite(SpriteResourcesService.Abilities + ability);
        // Not filtered by manager: a change to any ability redraws this button, which is harmless
        // because UpdateView starts from the model's state.
        _useStream.Disposable = _signals.GetStream<ManagerSignals.AbilityStateChanged>().Subscribe(_ => UpdateView());
        // The concert list is asked first, so an ability in both lists shows the concert hint.
        _pauseHint.Initialize(
            _general.AbilityIdsPausedOnConcert.Contains(ability) ? TextHintType.AbilityPauseOnConcert
            : _general.AbilityIdsPausedOnStudio.Contains(ability) ? TextHintType.AbilityPauseOnStudio
            : TextHintType.None);
        UpdateView();
    }

    public void UpdateView()
    {
        // Without this reset, the sprites, timer and stream of the former state would stay. If the
        // ability neither runs nor recharges, the reset is already the finished look.
        Clear();
        if (_managerModel is { IsRunning: true } running)
        {
            _back.Sprite = _viewConfig.ActiveProgressCircleImage;
            // Combined into one disposable, so that ending the state ends the pause mark and the
            // ring together.
            _updateStream.Disposable = Disposable.Combine(
                running.IsTimerOnPause.Subscribe(_pauseHint.Node.SetActive),
                running.AbilityUsingSeconds.Subscribe(_ => _ring.Fill = running.RunningProgress));
        }
        else if (_managerModel is { IsRecharging: true } recharging)
        {
            ShowRecharging(recharging);
        }
    }

    /// <summary>The smaller the button, the larger its timer beside it.</summary>
    public void KeepTimerLegible(float buttonScale) => _timerHolder.LocalScale = new Vector3(Math.Clamp(LegibleTimer / buttonScale, LegibleTimer, 1));

    /// <summary>The look of an ability that waits to be used.</summary>
    public void Clear()
    {
        // The stream goes first, so no late tick can fill the ring again after it is emptied.
        _updateStream.Disposable = null;
        // Ends the countdown only; the same TimerView is initialized again for the next recharge.
        _timer.Dispose();
        _timerHolder.SetActive(false);
        _pauseHint.Node.SetActive(false);
        _ring.Sprite = _viewConfig.GreenProgressCircleImage;
        _ring.Fill = 0;
        _back.Sprite = _viewConfig.ActiveProgressCircleImage;
    }

    public override void OnDespawn(Node? parent)
    {
        // Stopped before Clear, so that a view lying in the pool no longer reacts to abilities.
        _useStream.Disposable = null;
        Clear();
        base.OnDespawn(parent);
    }

    protected override void OnCreated() => _button.Click.Add(() =>
    {
        if (_managerModel is { } manager)
        {
            // Hands over the button's place in the world, from which the window works out its own.
            _views.ShowView<AbilityWindowPresenter, AbilityWindowPresenter.Data>(new AbilityWindowPresenter.Data(manager.Id, Node.WorldPosition));
        }
    });

    private void ShowRecharging(ManagerModel manager)
    {
        _timerHolder.SetActive(true);
        _timer.Initialize(manager.AbilityRechargeRemainTime);
        _ring.Sprite = _viewConfig.OrangeProgressCircleImage;
        _back.Sprite = _viewConfig.InactiveProgressCircleImage;
        _updateStream.Disposable = manager.AbilityRechargeRemainTime.Subscribe(_ =>
        {
            _ring.Fill = manager.RechargingProgress;
            // The ring watches for the end of the rest itself. Clear then disposes this very
            // subscription and brings back the ready look.
            if (manager is { IsRecharging: false, IsRunning: false })
            {
                Clear();
            }
        });
    }

    [Template]
    private static Node Template()
    {
        // Timer and hint are created up front because they are attached to nodes further down and
        // also kept in the view's fields.
        var view = new AbilityView { _timer = new TimerView(), _pauseHint = new TextHintButtonCommand() };
        var slab = new Node("Slab").Fill().Holding(
            Kit.Icon(size: 130).Fill().Out(out view._back),
            Kit.Icon(size: 84).Center().Out(out view._icon),
            Kit.Icon(size: 130).Fill().Out(out view._ring));
        (view._ring.Kind, view._ring.FillMethod) = (ImageKind.Filled, FillMethod.Radial);
        view._timerHolder = Kit.Picture("ui/progress_frame").Sized(142, 58).Bottom(-30).Holding(Kit.Value(TextLook.SmallNumber.Sized(44)).Fill(6, 0, 6, 0).With(view._timer));
        var pause = Kit.Icon("ui/timer", 52).TopRight(-8, -8).Named("Pause").With(new TouchArea(), new Button(), view._pauseHint);
        // The slab is given to the button and also added as a child, before the timer and the
        // pause mark.
        return new Node("Ability").Sized(130, 130).With(new TouchArea(), view._button = new CustomButton { Slab = slab }, view)
            .Holding(slab, view._timerHolder, pause);
    }
}
