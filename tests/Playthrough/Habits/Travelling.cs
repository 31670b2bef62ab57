/*
 * Runs at most one errand on the road per call of Act, in a fixed order: the bag of the day, a
 * finished quest, the paid end of a quest that blocks its city, the chest of a route, the reward
 * of a story. An errand that isn't due, or that the hands can't finish, gives way to the next.
 * Those in a city share the way in Visit, and hands.Fetch does the pressing and spaces out
 * repeated tries at the same thing.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Progression.Road.Map;

namespace Korvalith.Playthrough.Habits;

/// <summary>Looks at the road: collects quests that got done on the way, pays for the end of the last one in a city, opens the bag of the day and the chests of the routes.</summary>
internal sealed class Travelling(IContainer game, Hands hands, Diary diary) : IHabit
{
    // Most quests get done along the way.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(4);

    private readonly CityViewsRegistry _cities = game.Resolve<CityViewsRegistry>();
    private readonly ConcertService _concerts = game.Resolve<ConcertService>();
    private readonly QuestService _quests = game.Resolve<QuestService>();
    private readonly QuestTimeoutService _timeouts = game.Resolve<QuestTimeoutService>();
    private readonly CurrencyService _currencies = game.Resolve<CurrencyService>();
    private readonly DailyMissionService _mission = game.Resolve<DailyMissionService>();
    private readonly RoadToGloryService _road = game.Resolve<RoadToGloryService>();
    private readonly StorySettingsRegistry _stories = game.Resolve<StorySettingsRegistry>();

    public bool Act()
    {
        if (_concerts.IsConcertActive || !hands.AreFree)
        {
            return false;
        }

        // Read before the bag is opened, so the diary names the target that was met even if
        // opening it changes the target.
        var quests = _mission.TargetProgress;
        if (_mission.IsCompleted() && Visit("the bag of the day", _cities.GetItems().FirstOrDefault(city => _quests.IsContainerActive(city.Id))?.Id, "Open it!"))
        {
            diary.WriteNews($"opens the bag of the day after {quests} quests");
            return true;
        }

        // Finished quests wait while the day's mission is complete, because the bag comes first.
        if (!_mission.IsCompleted() && _quests.GetActiveQuests().FirstOrDefault(quest => quest.IsCompleted) is { } done
            && Visit($"the quest {done.Id}", _quests.GetContainerIdByQuestId(done.Id), "CollectButton"))
        {
            diary.WriteProgress($"finishes the quest {done.SettingId}");
            return true;
        }

        // Needs more than four minutes of play in this visit, and a price the purse can pay. Two
        // active quests in one city are both left alone, as IsInTheWay wants a count of exactly 1.
        if (diary.PlayedInVisit > Patience && _quests.GetActiveQuests().FirstOrDefault(IsInTheWay) is { } stuck && _timeouts.GetQuestCompletionPrice(stuck.Id) is { } price
            && _currencies.CanPurchaseItem(new PricePair(_timeouts.GetCurrencyType(), price))
            && Visit($"the end of the quest {stuck.Id}", _quests.GetContainerIdByQuestId(stuck.Id), "Finish now"))
        {
            diary.Write($"pays {price} gold for the end of the quest {stuck.SettingId}");
            return true;
        }

        if (Array.Find(_road.GetCurrentRouteSettings(), route => _road.CanCollectRouteReward(route.Id)) is { } travelled
            && hands.Fetch($"the chest of {travelled.Id}", "Road", "ZoomOut", "Collect"))
        {
            diary.WriteNews($"takes the chest at the end of {travelled.Id}");
            return true;
        }

        // Strictly below: with concert 8 as the highest completed, the story of concert 7 is due
        // and that of concert 8 is not.
        return _stories.GetItems().FirstOrDefault(story =>
                GameExtensions.ParseConcertNumber(story.ConcertId) < _concerts.MaxCompletedConcertNumber && !_road.IsStoryRewardCollected(story.Id)) is { } story
            && hands.Fetch($"the story {story.Id}", "Road", "StoryReward/Button");
    }

    /// <summary>
    /// Hand.Follow skips a step that isn't on the screen if a later one is, so the same way works
    /// when the map is already zoomed in. Fetch presses "Road" itself, and without it the visit
    /// fails.
    /// </summary>
    private bool Visit(string what, string? city, string button) => hands.Fetch(what, "Road", nameof(HideQuestDashboardButtonCommand), "ZoomIn", hands.NameOf(city ?? ""), button);

    /// <summary>Keeps its city from offering new quests.</summary>
    private bool IsInTheWay(QuestModel quest) =>
        !quest.IsCompleted && _quests.GetActiveQuestIdsInContainer(_quests.GetContainerIdByQuestId(quest.Id)).Count == 1;
}
