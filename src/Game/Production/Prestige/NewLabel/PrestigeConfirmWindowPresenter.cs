/*
 * Shows the terms of a new label and lets the player confirm them. Construct subscribes to the
 * points set aside, which keeps the total current, and Show picks the intro and opens the button
 * after a delay. A press runs OnPrestigeReset through the command before the reset request is
 * fired, so the earned amount can still be handed to the done window.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Prestige.NewLabel;

/// <summary>Says what a new label keeps, costs and brings before the player begins it.</summary>
public sealed partial class PrestigeConfirmWindowPresenter : AnimatedPopUpView
{
    private const float OkDelay = 1;

    private PrestigeService _prestige = null!;
    private NextBuilding _next = null!;
    private ViewConfig _viewConfig = null!;
    private IViewController _views = null!;
    private ITutorials _tutorials = null!;
    private Currency _earnedAmount;
    private bool _runEffect;
    private Tween? _okOpens;

    private LocalizationText _intro = null!;
    private LocalizationText _textTotal = null!;
    private CustomButton _okButton = null!;
    private PrestigeButtonCommand _reset = null!;
    private Engine.Scene.Node[] _terms = [];

    public override ViewLayer ViewLayer => ViewLayer.Window;

    [Inject]
    public void Construct(PrestigeService prestige, NextBuilding next, ViewConfig viewConfig, IViewController views, ITutorials tutorials)
    {
        (_prestige, _next, _viewConfig, _views, _tutorials) = (prestige, next, viewConfig, views, tutorials);
        // The subscription delivers the present points at once, so the text fields must already
        // have been filled by the template.
        Life.Add(prestige.KeptPrestigePoints.Subscribe(_ => UpdatePrestigePoints()));
        _reset.Activated = OnPrestigeReset;
    }

    public override void Show()
    {
        base.Show();
        // Decided on showing, not on the press: while the tutorial runs, the done window and its
        // sound are left out.
        _runEffect = !_tutorials.IsTutorialActive<TutorialStartNewLabel>();
        if (_next.CanBuildAfterReset)
        {
            _intro.Id = "newLabelIntro";
        }
        else
        {
            // CanBuildAfterReset is true when both prices are missing, so here LevelPrice has a
            // value whenever Price has none. The next building goes first even if a level is
            // cheaper: with 300 points, a building at 500 and a level at 400, the text names 500.
            var (text, price) = _next.Price is { } building ? ("newLabelEarly", building) : ("newLabelEarlyLevel", _next.LevelPrice!.Value);
            _intro.SetFormat(text, $"<sprite name=Prestige>{price.ToAbbreviation(CurrencyType.Prestige)}");
        }

        _terms.PopIn(0.15f);
        // Ends a delay left from an earlier showing, which would otherwise open the button too
        // soon.
        _okOpens?.Kill();
        _okButton.Interactable = false;
        // The amount is compared when the delay ends, not when it starts; with zero points the
        // button stays closed.
        _okOpens = Tweens.Delayed(OkDelay, () => _okButton.Interactable = _earnedAmount > Currency.Zero);
        SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SPEECH_QUONTO_TIME_NEW_LABEL));
    }

    public override void Hide()
    {
        // Keeps the delay from opening the button of a window that has been hidden.
        _okOpens?.Kill();
        base.Hide();
    }

    private void UpdatePrestigePoints()
    {
        _earnedAmount = _prestige.KeptPrestigePoints.CurrentValue;
        var look = _viewConfig.GetCurrencyInfo(CurrencyType.Prestige);
        // Without currency info the tag is empty and the amount stands alone.
        _textTotal.SetFormat("newLabelTotal", $"{look?.SpriteTag}{_earnedAmount.ToAbbreviation(CurrencyType.Prestige)}");
    }

    /// <summary>Runs before the reset, which takes the points away.</summary>
    private void OnPrestigeReset()
    {
        var earned = _earnedAmount;
        _views.HideView(this);
        if (_runEffect && !earned.IsZero())
        {
            _views.ShowView<PrestigeDoneWindowPresenter, PrestigeDoneWindowPresenter.Data>(new(earned));
            SignalBus.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_NEW_LABEL));
        }
    }
}
