/*
 * Shows a bubble near an ability's button with the ability's effect and the one action that fits
 * its state: use it, or pay to skip its rest. Show places the bubble and finds the manager;
 * UpdateView binds the buttons and timer, and runs again whenever that manager's ability changes
 * state. During a concert the shade lets touches through to the stage, so Update closes the bubble
 * on a tap outside, and a tap on it is passed on as a concert tap.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Managers.Abilities;

/// <summary>Says what an ability does, and starts it or ends its rest.</summary>
[AttributeViewType(ViewType.Hint)]
public sealed class AbilityWindowPresenter : BaseAnimatedViewWithInput<AbilityWindowPresenter.Data, FadeViewAnimation>, IUpdated
{
    /// <summary>
    /// In world units: a button at height 2 puts the holder at 1.7.
    /// </summary>
    private const float YOffset = 0.3f;

    private SignalBus _signals = null!;
    private ManagerInventory _managers = null!;
    private ManagerModel? _model;
    private GameScreenManager _screens = null!;
    private Node _holder = null!;
    private Node _panel = null!;
    private TouchArea _shade = null!;
    private Engine.Ui.Button _close = null!;
    private ManagerBonusView _bonus = null!;
    private SkipAbilityTimeButtonCommand _skip = null!;
    private UseAbilityButtonCommand _use = null!;
    private TimerView _timer = null!;
    private Node _skipLabel = null!;
    private GamePriceButton _skipPrice = null!;

    public override ViewLayer ViewLayer => ViewLayer.Hint;

    [Inject]
    public void Construct(SignalBus signals, ManagerInventory managers, GameScreenManager screens)
    {
        (_signals, _managers, _screens) = (signals, managers, screens);
        // The check for an empty id is needed, since before a manager is found _model?.Id is null
        // and would equal a signal without an id.
        Life.Add(signals.GetStream<ManagerSignals.AbilityStateChanged>()
            .Where(change => !string.IsNullOrEmpty(change.ManagerId) && change.ManagerId == _model?.Id).Subscribe(_ => UpdateView()));
    }

    public override void Show(Data data)
    {
        base.Show(data);
        // The window may have shown another manager before, so the old bindings go first.
        Clear();
        // Off stage the shade catches taps beside the bubble. On stage it must not, or the player
        // couldn't go on tapping; Update and OnCreated read this same flag to tell the two cases
        // apart.
        _shade.Raycast = _screens.ActiveScreenType != ScreenType.Concert;
        _holder.WorldPosition = data.Position - new Vector3(0, YOffset, 0);
        // Must follow the line above, which sets X as well. The bubble takes only its height from
        // the button and keeps to the middle sideways.
        _holder.AnchoredPosition = _holder.AnchoredPosition with { X = 0 };
        _model = _managers.GetModelById(data.ManagerId);
        // For an unknown manager, or one without an ability, Show binds nothing.
        if (_model is { HasAbility: true } manager)
        {
            _bonus.InitializeAsAbility(manager.Settings.AbilityId, manager);
            UpdateView();
        }
    }

    /// <summary>On stage a tap beside the bubble closes it, too, but is still heard there.</summary>
    public void Update(float seconds)
    {
        // Acts only on stage, and not while the window is leaving already, so it isn't closed
        // twice. A press inside the panel is left to its own buttons.
        if (!_shade.Raycast && !IsLeaving && _close.IsInteractable && Stage.Pointers.Pressed && !Stage.Screen.GetScreenRect(_panel).Contains(Stage.Pointers.Position))
        {
            // Not as a press: whatever was tapped sounds for itself.
            _close.Click.Raise(Stage);
        }
    }

    /// <summary>
    /// Frees the timer and all bindings but leaves the nodes' visibility alone; UpdateView sets
    /// that afterwards.
    /// </summary>
    public void Clear()
    {
        _timer.Dispose();
        _skip.Unbind();
        _use.Unbind();
        _skipPrice.Unbind();
    }

    // On stage a tap on the bubble plays on as well, and touches nothing that lies hidden below it.
    protected override void OnCreated()
    {
        base.OnCreated();
        // Fires only while the shade lets touches through, so off stage a tap on the bubble never
        // counts as a concert tap.
        Life.Add(Stage.Pointers.Down(_panel).Where(_ => !_shade.Raycast).Subscribe(_ => _signals.Fire(new ConcertSignals.ScreenTapRequest())));
    }

    /// <summary>
    /// Relies on the CanvasGroup that Template puts on the root node.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    private void UpdateView()
    {
        // Each state binds different controls, so those of the former state must be released
        // first. After a skipped rest, for example, the skip button is unbound before the use
        // button is bound.
        Clear();
        if (_model is not { } manager)
        {
            return;
        }

        // The timer serves two states from two sources: the time in use, placed by itself at the
        // bottom, or the rest that remains, placed at the left to make room for the skip button.
        if (manager.IsRunning)
        {
            _timer.Node.Bottom(80);
            _timer.Initialize(manager.AbilityUsingSeconds);
        }
        else if (manager.IsRecharging)
        {
            _skip.Bind(manager.Id);
            _timer.Node.BottomLeft(30, 54);
            _timer.Initialize(manager.AbilityRechargeRemainTime);
            // The settings are taken to exist here, since only a manager with an ability can be
            // recharging.
            _skipPrice.Bind(new PricePair(manager.AbilitySettings!.SkipTimeCurrencyType, new Currency(manager.AbilitySettings.SkipTimePrice)));
        }
        else
        {
            _use.Bind(manager.Id);
        }

        // Visibility is set for every control on each pass, so nothing lingers from the state
        // before: skip and its label while resting, the timer while resting or running, use only
        // when neither holds.
        _skip.Node.SetActive(manager.IsRecharging);
        _skipLabel.SetActive(manager.IsRecharging);
        _timer.Node.SetActive(manager.IsRecharging || manager.IsRunning);
        _use.Node.SetActive(manager is { IsRecharging: false, IsRunning: false });
    }

    [Template]
    private static Node Template()
    {
        // Created before the tree because each is kept in a field and also attached to a node
        // below.
        var view = new AbilityWindowPresenter { _skip = new SkipAbilityTimeButtonCommand(), _use = new UseAbilityButtonCommand(), _timer = new TimerView() };
        var panel = Kit.Panel(Surface.Tooltip).Sized(720, 400).Holding(
            // Escape counts where a finger would reach this, and on stage only the bubble itself catches one.
            new Node("Close").Fill().With(view._close = new Engine.Ui.Button(), new HideViewButtonCommand(), new WayOut()),
            ManagerBonusView.OnDark(out view._bonus).AcrossTop(168, 30, 40),
            Kit.Text(TextLook.NoteOnDark, "abilityRests").Sized(300, 50).BottomLeft(30, 120).Out(out view._skipLabel),
            Kit.Value(TextLook.Heading).Sized(300, 60).With(view._timer),
            Kit.PriceButton(ButtonLook.Gold, "skip", out view._skipPrice, view._skip).Sized(320, 156).BottomRight(30, 34),
            Kit.Button(ButtonLook.Lime, "useAbility").Sized(400, 130).Bottom(40).With(view._use, new HideViewButtonCommand()));
        // With this pivot the panel is centred sideways on the holder and meets it at one edge, so
        // moving the holder, which has no size, moves the whole bubble.
        panel.Pivot = new Vector2(0.5f, 1);
        view._panel = panel;
        view._holder = new Node("Holder") { SizeDelta = Vector2.Zero, Children = { panel } };
        // The shade is added before the holder, so that it lies behind the bubble and doesn't
        // cover its buttons.
        return new Node("AbilityWindow") { Components = { new CanvasGroup() } }.Fill().With(view)
            .Holding(
                new Node("Shade").Fill().With(view._shade = new TouchArea()),
                view._holder);
    }

    /// <param name="ManagerId">Whose ability it is.</param>
    /// <param name="Position">Of the ability's button, in the world.</param>
    public sealed record Data(string ManagerId, Vector3 Position);
}
