/*
 * Covers two visits to the road: the first city's quests before any prestige, and the reward of a
 * whole route after at least one. Each lesson starts in the studio, guides the player to the road
 * screen, adjusts the zoom and then points at a single city or route. The opposite tests on
 * TotalPrestigeTimes keep the two from being due together.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The first city of the road and its quests.</summary>
public sealed class TutorialQuests(SignalBus signals, GameScreenManager screens, PrestigeService prestige, ConcertService concerts, QuestService quests)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Compared by &gt;=, so the lesson also suits a player who is past level 3, as long as there
    /// has been no prestige.
    /// </summary>
    private const int ConcertLevel = 3;
    private const string TutorialCityId = "longBeach";

    /// <summary>
    /// Time left for the zoom before the city is searched for and centred.
    /// </summary>
    private const float ZoomTime = 0.7f;
    private const float WindowTime = 0.5f;

    /// <summary>
    /// The city's quest container must be active, because the last step shows its quests.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.ConcertLevel >= ConcertLevel
        && screens.ActiveScreenType == ScreenType.Studio
        && prestige.TotalPrestigeTimes.CurrentValue == 0
        && quests.IsContainerActive(TutorialCityId);

    protected override void Describe(TutorialActionSequence lesson)
    {
        // Looked up afresh on each Find, so it can be created here, before the road screen is
        // open.
        var city = UIRectProvider.Create<BigCityView>("CityImage", view => view.CityId == TutorialCityId);
        // The selection is cleared and the zoom set first, so the player really has to select the
        // city and CitySelected can follow. Only the city with the right id moves the lesson on.
        // Freeze and Release must name the same scroll, ScrollMapHelper, or the map would stay
        // fixed until the lesson ends.
        lesson
            .Step("1")
            .Say("tutorial3newLine1")
            .Step("2")
            .GuideTo(ScreenType.Road)
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<RoadToGloryPresenter>())
            .FireSignal<RoadToGlorySignals.CityDeselected>()
            .FireCallback(() => lesson.SignalBus.Fire(new RoadToGlorySignals.ZoomInRequest()))
            .DelaySeconds(ZoomTime)
            .Step("3")
            .FireCallback(() => lesson.SignalBus.Fire(new RoadToGlorySignals.FindLocationRequest { Param = city.Find() }))
            .Say("tutorial3newLine2")
            .Freeze<RoadToGloryPresenter>("ScrollMapHelper")
            .Step("4")
            .ClearText()
            .ShowPartiallyInteractableAreaWithArrow(city, UIRectProvider.Create<RoadToGloryPresenter>())
            .WaitForSignal<RoadToGlorySignals.CitySelected>(selected => selected.CityId == TutorialCityId)
            .Release<RoadToGloryPresenter>("ScrollMapHelper")
            .Step("5")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<DashboardQuestsPresenter>())
            .Block(WindowTime)
            .Say("tutorial3newLine3");
    }
}

/// <summary>The thanks of a whole coast.</summary>
public sealed class TutorialRoadToGlory2(
    SignalBus signals, GameScreenManager screens, ConcertService concerts, RoadToGloryService road, PrestigeService prestige)
    : TutorialScenarioBase(signals)
{
    private const int Concerts = 30;
    private const string RouteId = "westCoast";
    private const float DelayZoomOut = 0.6f;

    /// <summary>
    /// Collecting the reward in any other way closes the lesson as well.
    /// </summary>
    public override bool CanExecute => !road.IsRouteRewardCollected(RouteId);

    /// <summary>
    /// CanCollectRouteReward decides whether the route is finished; the 30 concerts are an
    /// additional condition.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.ConcertLevel >= Concerts
        && screens.ActiveScreenType == ScreenType.Studio
        && prestige.TotalPrestigeTimes.CurrentValue > 0
        && road.CanCollectRouteReward(RouteId);

    protected override void Describe(TutorialActionSequence lesson)
    {
        // Serves as the item to scroll to and as the lit surroundings of its own Collect button.
        var route = UIRectProvider.Create<RoadToGloryRouteView>(view => view.Id == RouteId);
        // Touches are blocked for 0.6 seconds while the map zooms out, and only then is the route
        // scrolled into view. The lesson waits for the loot window to be shown and afterwards for
        // its Hidden signal, so it ends when the player has seen the reward, not when he taps
        // Collect.
        lesson
            .Step("text")
            .Say("tutorial4line1")
            .Step("go to road to glory")
            .GuideTo(ScreenType.Road)
            .Step("collect reward")
            .FireSignal<RoadToGlorySignals.ZoomOutRequest>()
            .Block(DelayZoomOut)
            .Reveal<RoadToGloryWindowPresenter>(route)
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<RoadToGloryRouteView>("Collect", view => view.Id == RouteId), route)
            .WaitForWindowShown<LootboxWindowPresenter>()
            .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
            .WaitForSignal<ViewSignals.Hidden>(hidden => hidden.IsEqual<LootboxWindowPresenter>());
    }
}
