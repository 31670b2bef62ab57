/*
 * Defines three tutorial scenarios for mass upgrades, the road and the leaderboard. In each,
 * CheckPrerequisites tells whether the lesson may begin, and Describe lays out its actions as one
 * chain, where the order of the calls is the order of the lesson. All three begin in the studio
 * and need a minimum concert level.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Tutorial.Scenarios;

// Lessons that are complete but have no place in the installer: players find these things out by themselves.

/// <summary>Several levels of an instrument with one press.</summary>
public sealed class TutorialMassUpgrade(SignalBus signals, GameScreenManager screens, ConcertService concerts) : TutorialScenarioBase(signals)
{
    private const int Concerts = 7;
    private const float DelayBetweenSteps = 0.1f;

    /// <summary>
    /// The level counts from 7 on, inclusive. The screen matters as well, since the lesson points
    /// at parts of the studio.
    /// </summary>
    public override bool CheckPrerequisites() => concerts.ConcertLevel >= Concerts && screens.ActiveScreenType == ScreenType.Studio;

    /// <summary>
    /// The chain ends by waiting for UpgradeTypeChanged, so the lesson is bound to that signal and
    /// not to a tap on the text. If the button stopped firing it, the lesson would have no other
    /// way forward in this chain.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Block(DelayBetweenSteps)
        .ShowText("tutorial31line1")
        .ShowPartiallyInteractableAreaWithArrow(
            UIRectProvider.Create<UpgradeInstrumentEnumButton>(),
            UIRectProvider.Create<StudioWindowPresenter>("TopPanelTutorial"),
            UIRectProvider.Create<StudioView>(),
            UIRectProvider.Create<TopUIPanelView>())
        .SendTutorialStepEvent("Tutorial31Line1ShowArrowToTheNewButton")
        .WaitForSignal<InstrumentSignals.UpgradeTypeChanged>();
}

/// <summary>What the road is.</summary>
public sealed class TutorialRoadToGlory(SignalBus signals, GameScreenManager screens, ConcertService concerts) : TutorialScenarioBase(signals)
{
    private const int Concerts = 10;
    private const float DelayBetweenSteps = 0.3f;

    /// <summary>
    /// The studio is the starting point; the lesson itself leads to the road in its second step.
    /// </summary>
    public override bool CheckPrerequisites() => concerts.ConcertLevel >= Concerts && screens.ActiveScreenType == ScreenType.Studio;

    /// <summary>
    /// GuideTo has to stand before the zoom request and the later lines, which belong to the road's
    /// screen. The text keys come from two numbers, 36 for the opening and 34 for the rest, so they
    /// can't be derived from one lesson number.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Block(DelayBetweenSteps)
        .Say("tutorial36line1")
        .Step("2")
        .GuideTo(ScreenType.Road)
        .Step("3")
        .ShowHintAreaWithoutArrow()
        .FireSignal<RoadToGlorySignals.ZoomInRequest>()
        .Say("tutorial34line1")
        .Step("4")
        .Say("tutorial34line2");
}

/// <summary>Where the player stands among all others.</summary>
public sealed class TutorialLeaderboard(SignalBus signals, GameScreenManager screens, ConcertService concerts, PrestigeService prestige)
    : TutorialScenarioBase(signals)
{
    private const int Concerts = 32;
    private const float DelayBetweenSteps = 0.2f;

    /// <summary>
    /// Besides the concert level, at least one prestige must have happened; level 32 alone isn't
    /// enough.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.ConcertLevel >= Concerts && screens.ActiveScreenType == ScreenType.Studio && prestige.TotalPrestigeTimes.CurrentValue > 0;

    // The button stands beside the studio, so nobody is sent away for it.
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("text")
        .Block(DelayBetweenSteps)
        .Say("tutorial1text5", speaker: TutorialAssets.Manager1)
        .Step("show button")
        .FireCallback(() => Glow(true))
        .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
        .Say("tutorial1text6", speaker: TutorialAssets.Manager1)
        .FireCallback(() => Glow(false));

    /// <summary>
    /// Names the target by its component type. Describe wraps the calls in callbacks, because a
    /// direct call would fire while the lesson is still being put together. The call with false
    /// must stay at the end of the chain, or nothing in this lesson turns the glow off.
    /// </summary>
    private void Glow(bool isOn) => SignalBus.Fire(new FXSignals.EnableGlowEffectOnComponent(typeof(LeaderboardGlowHint), isOn));
}
