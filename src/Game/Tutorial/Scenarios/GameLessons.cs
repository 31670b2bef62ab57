/*
 * Describes two later lessons that lead from the studio to something new: the wheel of fortune and
 * the casino. Both check progress and the active screen first, then alternate between a place to
 * touch and a wait for the window or signal that answers the touch. While a window opens or a map
 * scrolls, a short delay keeps the arrow back until its target has settled.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The first spin of the wheel of fortune, which is free.</summary>
public sealed class TutorialWheelOfFortune(
    SignalBus signals,
    GameScreenManager screens,
    GeneralSettings general,
    ConcertService concerts,
    TemporaryEffectInventory effects,
    InstrumentInventory instruments,
    StatisticService statistics)
    : TutorialScenarioBase(signals)
{
    private const int ConcertLevel = 7;
    private const string InstrumentId = "ins6st1";
    private const float WindowTime = 0.5f;

    // Who has spun it knows it.
    public override bool CanExecute => statistics.Spin.Value == 0;

    /// <summary>
    /// All four must hold at once. The last keeps the lesson away while any effect from the wheel's
    /// bonus list is active, whatever gave it to the player.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.ConcertLevel >= ConcertLevel
        && screens.ActiveScreenType == ScreenType.Studio
        && instruments.ContainsModel(InstrumentId)
        && !Array.Exists(effects.Models, effect => general.WheelBonuses.Contains(effect.Id));

    /// <summary>
    /// Each wait follows the arrow that provokes it, and the next hint replaces that arrow. After
    /// the window is shown, half a second passes before the arrow looks for a button. The lambda
    /// chooses between the free and the ordinary spin by which is active when it is called, not
    /// when the lesson is described. From SpinStarted to SpinFinished the hint offers nothing to
    /// touch, and the praise waits for the result.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Say("tutorial29line1", "Tutorial29Line1")
        .Step("2")
        .ClearText()
        .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<WheelOfFortuneButtonView>(), UIRectProvider.Create<StudioView>())
        .SendTutorialStepEvent("GuideToTheWoFIcon")
        .WaitForWindowShown<WheelOfFortuneWindowPresenter>()
        .SendTutorialStepEvent(Const.TutorialStep.WindowOpenedFormat, nameof(WheelOfFortuneWindowPresenter))
        .Step("3")
        .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
        .DelaySeconds(WindowTime)
        .ShowPartiallyInteractableAreaWithArrow(
            UIRectProvider.Part<WheelOfFortuneWindowPresenter>(wheel => wheel.FreeSpinButton.Node.ActiveSelf ? wheel.FreeSpinButton.Node : wheel.SpinButton.Node),
            ActionSequenceExtension.Everything)
        .WaitForSignal<WheelOfFortuneSignals.SpinStarted>()
        .SendTutorialStepEvent(Const.TutorialStep.WheelOfFortuneSpinningStarted)
        .Step("4")
        .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
        .WaitForSignal<WheelOfFortuneSignals.SpinFinished>()
        .SendTutorialStepEvent(Const.TutorialStep.WheelOfFortuneBonusAdded)
        .Step("5")
        .PlaySpeech(GameConstants.SPEECH_QUONTO_HELL_YEAH)
        .Say("tutorial29line2")
        .StopSpeechAction()
        .Step("6")
        .Say("tutorial29line3");
}

/// <summary>The way to the casino.</summary>
public sealed class TutorialCasino(SignalBus signals, GameScreenManager screens, PrestigeService prestige, ConcertService concerts)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Compared with ConcertLevel, despite its name, and not with the ConcertsPassed the first
    /// lessons ask for. Level 12 itself is enough.
    /// </summary>
    private const int ConcertsPassed = 12;
    private const string CasinoButtonName = "OpenCasinoButton";
    private const float DelayWindow = 0.5f;

    /// <summary>
    /// The opposite of the first lessons: here at least one prestige is required.
    /// </summary>
    public override bool CheckPrerequisites() =>
        prestige.TotalPrestigeTimes.CurrentValue > 0
        && screens.ActiveScreenType == ScreenType.Studio
        && concerts.ConcertLevel >= ConcertsPassed;

    protected override void Describe(TutorialActionSequence lesson)
    {
        // One provider for the scrolling and the arrow, so both go to the same button. It only
        // describes where to look; Find stands inside a callback below, because the map is reached
        // in the course of the lesson and there may be no button yet when this runs. The map is
        // frozen before it is scrolled, gets half a second before and after, and is released once
        // the entry window is shown.
        var casino = UIRectProvider.Create<BuildingsPresenter>(CasinoButtonName);
        lesson
            .Step("intro")
            .ShowText("tutorial33line1")
            .WaitForTap()
            .Step("city")
            .GuideTo(ScreenType.City, isReported: false)
            .Step("visit")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<BuildingsPresenter>("TutorialMapArea"))
            .Freeze<BuildingsPresenter>()
            .DelaySeconds(DelayWindow)
            .FireCallback(() => lesson.SignalBus.Fire(new SignalsToView.ScrollMapToATarget(casino.Find())))
            .DelaySeconds(DelayWindow)
            .ShowPartiallyInteractableAreaWithArrow(casino, UIRectProvider.Create<BuildingsPresenter>("TutorialMapArea"))
            .WaitForWindowShown<QuibbyLandEntryPresenter>()
            .Release<BuildingsPresenter>()
            .Step("info")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<QuibbyLandEntryPresenter>())
            .Say("tutorial5line1");
    }
}
