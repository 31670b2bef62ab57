using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;

namespace Korvalith.Game.Tests.Analytics;

public sealed class FirstTimesTests
{
    [Fact]
    public void TheFirstPurchaseAndTheAdsOfTheFirstDayAreToldOnce()
    {
        var told = new List<string>();
        var game = new GameHarness().Start();
        Listen();
        game.Get<StatisticService>().IncreaseInAppPurchasesDone();
        WatchAds(10);
        game.Play(3);
        game = game.Restart();
        Listen();
        game.Get<TimeService>().AddOfflineSeconds(90_000);
        WatchAds(10);
        game.Dispose();
        Assert.Equal([nameof(FirstInAppPurchaseEvent), nameof(RewardAds10WatchedInFirstDayEvent)], told);

        void Listen() => game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(sent =>
        {
            if (sent.Event is FirstInAppPurchaseEvent or RewardAds10WatchedInFirstDayEvent or RewardAds20WatchedInFirstDayEvent)
            {
                told.Add(sent.Event.GetEventName());
            }
        });

        void WatchAds(int count)
        {
            for (var ad = 0; ad < count; ad++)
            {
                game.Get<StatisticService>().IncreaseAdsWatched();
            }
        }
    }
}
