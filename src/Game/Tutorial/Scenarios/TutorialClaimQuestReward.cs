/*
 * Takes the player from the studio to a completed quest and has him collect its reward.
 * CheckPrerequisites picks the quest and stores it in _quest; the lookups and signal filters in
 * Describe read that field when they run, so a successful check has to come first. The way leads
 * through the quest window, the road map and the quest's city to the card in the list.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>From the first completed quest to its reward.</summary>
public sealed class TutorialClaimQuestReward(SignalBus signals, GameScreenManager screens, QuestService quests)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Time left for the zoom before the city is searched for and centred.
    /// </summary>
    private const float ZoomTime = 0.7f;
    private const float WindowTime = 0.5f;

    /// <summary>
    /// Id of the quest being taught. The lambdas read the field itself, not a copy, so a new value
    /// changes the target of steps still to come.
    /// </summary>
    private string _quest = "";

    public override bool CheckPrerequisites()
    {
        // Leaves before _quest is touched. A check made while the lesson is on the road screen
        // therefore can't swap the quest.
        if (screens.ActiveScreenType != ScreenType.Studio)
        {
            return false;
        }

        // Takes the first completed quest whose reward is still open. If there is none, the check
        // fails.
        _quest = quests.GetCompletedQuests().FirstOrDefault(quest => !quest.IsRewardCollected)?.Id ?? "";
        return _quest.Length > 0;
    }

    protected override void Describe(TutorialActionSequence lesson)
    {
        var icon = UIRectProvider.Create<QuestButtonPresenter>();
        // The map shows cities, not quests, so the quest's container id is used as the city id,
        // here and in the CitySelected filter.
        var city = UIRectProvider.Create<BigCityView>("CityImage", view => view.CityId == quests.GetContainerIdByQuestId(_quest));
        var card = UIRectProvider.Create<QuestItemView>(view => view.QuestId == _quest);
        // The first text has no tap indicator and no WaitForTap, because the tap expected is the
        // one on the quest icon. In step 3 the zoom gets its 0.7 seconds before the city is
        // centred, and the map is frozen only after that. The card is likewise revealed before its
        // list is frozen. The lesson ends with the request for this quest's reward; a request for
        // another quest is ignored.
        lesson
            .Step("1")
            .ShowText("tutorial33line2", waitTapIndicator: false)
            .ShowPartiallyInteractableAreaWithArrow(icon, UIRectProvider.Create<StudioView>(), UIRectProvider.Create<TopUIPanelView>())
            .SendTutorialStepEvent("Tutorial33Line2GuideToQuestIcon")
            .WaitForWindowShown<QuestGoToMapPresenter>()
            .SendTutorialStepEvent("WaitThePlayerToTap19")
            .SendTutorialStepEvent(Const.TutorialStep.WindowOpenedFormat, nameof(QuestGoToMapPresenter))
            .ClearText()
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<QuestGoToMapPresenter>())
            .Block(WindowTime)
            .Step("2")
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<QuestGoToMapPresenter>("GoToMapButton"), UIRectProvider.Create<QuestGoToMapPresenter>())
            .WaitForSignal<SignalsToView.SelectScreenRequest>(request => request.ScreenType == ScreenType.Road)
            .SendTutorialStepEvent(Const.TutorialStep.ScreenSelectedFormat, SourceType.Quests)
            .Step("3")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<RoadToGloryPresenter>())
            .FireSignal<RoadToGlorySignals.CityDeselected>()
            .FireCallback(() => lesson.SignalBus.Fire(new RoadToGlorySignals.ZoomInRequest()))
            .DelaySeconds(ZoomTime)
            .FireCallback(() => lesson.SignalBus.Fire(new RoadToGlorySignals.FindLocationRequest { Param = city.Find() }))
            .ShowText("tutorial33line3")
            .WaitForTap()
            .Step("4")
            .ClearText()
            .Freeze<RoadToGloryPresenter>("ScrollMapHelper")
            .ShowPartiallyInteractableAreaWithArrow(city, UIRectProvider.Create<RoadToGloryPresenter>())
            .WaitForSignal<RoadToGlorySignals.CitySelected>(selected => selected.CityId == quests.GetContainerIdByQuestId(_quest))
            .Release<RoadToGloryPresenter>("ScrollMapHelper")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<DashboardQuestsPresenter>())
            .Step("5")
            .Block(WindowTime)
            .Reveal<DashboardQuestsPresenter>(card, "QuestsScroll")
            .Freeze<DashboardQuestsPresenter>("QuestsScroll")
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<QuestItemView>("CollectButton", view => view.QuestId == _quest), card)
            .SendTutorialStepEvent("Tutorial33Line3GuideToClaimReward")
            .WaitForSignal<QuestSignals.CollectQuestRewardRequest>(request => request.QuestId == _quest);
    }
}
