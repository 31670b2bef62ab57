using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.Road;

namespace Korvalith.Playthrough.Habits;

/// <summary>Looks at the road: collects quests that got done on the way, pays for the end of the last one in a city, opens the bag of the day and the chests of the routes.</summary>
internal sealed class Travelling(IContainer game, Hands hands, Diary diary) : IHabit
{
    // Most quests get done along the way.
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(4);

    private readonly SignalBus _signals = game.Resolve<SignalBus>();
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

        if (_mission.IsCompleted())
        {
            diary.WriteNews($"opens the bag of the day after {_mission.TargetProgress} quests");
            _signals.Fire<RewardSignals.CollectDailyMissionReward>();
            return true;
        }

        if (_quests.GetActiveQuests().FirstOrDefault(quest => quest.IsCompleted) is { } done)
        {
            diary.WriteProgress($"finishes the quest {done.SettingId}");
            _signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = done.Id });
        }

        if (diary.PlayedInVisit > Patience && _quests.GetActiveQuests().FirstOrDefault(IsInTheWay) is { } stuck && _timeouts.GetQuestCompletionPrice(stuck.Id) is { } price
            && _currencies.CanPurchaseItem(new PricePair(_timeouts.GetCurrencyType(), price)))
        {
            diary.Write($"pays {price} gold for the end of the quest {stuck.SettingId}");
            _signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = stuck.Id });
        }

        if (Array.Find(_road.GetCurrentRouteSettings(), route => _road.CanCollectRouteReward(route.Id)) is { } travelled)
        {
            diary.WriteNews($"takes the chest at the end of {travelled.Id}");
            _signals.Fire(new RoadToGlorySignals.CollectRouteRewardRequest { Param = travelled.Id });
        }

        foreach (var story in _stories.GetItems().Where(story => GameExtensions.ParseConcertNumber(story.ConcertId) < _concerts.MaxCompletedConcertNumber && !_road.IsStoryRewardCollected(story.Id)))
        {
            _signals.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = story.Id });
        }

        return false;
    }

    /// <summary>Keeps its city from offering new quests.</summary>
    private bool IsInTheWay(QuestModel quest) =>
        !quest.IsCompleted && _quests.GetActiveQuestIdsInContainer(_quests.GetContainerIdByQuestId(quest.Id)).Count == 1;
}
