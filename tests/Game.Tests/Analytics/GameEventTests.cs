using Korvalith.Game.Analytics.Events;

namespace Korvalith.Game.Tests.Analytics;

public sealed class GameEventTests
{
    private static readonly Guid Source = Guid.NewGuid();

    public static TheoryData<GameEvent, string, string?, Guid> Events => new()
    {
        { new QuestEndEvent("q", "1", "2"), "QuestEndEvent", "QuestStartEvent", Guid.Empty },
        { new CollectGameEventReward("e", Source.ToString()), "CollectGameEventReward", "FinishPlayerGameEvent", Source },
        { new CollectGameEventReward("e", "no id"), "CollectGameEventReward", null, Guid.Empty },
        { new CasinoResultEvent("r", Source), "CasinoResultEvent", "CasinoSpinEvent", Source },
        { new CustomConcertFinishedEvent("Concert5FinishedEvent", 5), "Concert5FinishedEvent", null, Guid.Empty },
        { new EndedWatchAdsEvent("p", AdType.MainMenu, 3), "EndedWatchAdsEvent", "StartedWatchAdsEvent", Guid.Empty },
    };

    [Theory]
    [MemberData(nameof(Events), DisableDiscoveryEnumeration = true)]
    public void AnEventKnowsItsNameAndWhatCausedIt(GameEvent gameEvent, string name, string? sourceName, Guid sourceId) =>
        Assert.Equal((name, sourceName, sourceId), (gameEvent.EventName, gameEvent.EventSourceName, gameEvent.EventSourceId));
}
