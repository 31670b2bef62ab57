using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Road;

namespace Korvalith.Game.Tests.Progression;

public sealed class RoadTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.Startup!.StartChests = [];
    }).Start();

    public void Dispose() => _game.Dispose();

    private RoadToGloryService Road => _game.Get<RoadToGloryService>();

    [Theory]
    [InlineData(19, "westCoast", false)]
    [InlineData(20, "highDesert", true)]
    [InlineData(200, "farAndAway", true)]
    public void ARouteIsPassedWithItsLastConcert(int concerts, string current, bool canCollect)
    {
        Win(concerts);
        Assert.Equal((current, canCollect), (Road.GetCurrentRouteSetting()!.Id, Road.CanCollectRouteReward()));
    }

    [Fact]
    public void ARoutePaysItsChestOnceHoweverOftenItIsAsked()
    {
        using var badge = Road.CanCollectRouteRewardAsOservable();
        Collect("westCoast");
        Win(20);
        Assert.True(badge.CurrentValue);
        Collect("westCoast");
        Collect("westCoast");
        Assert.False(badge.CurrentValue);
        Restart();
        Collect("westCoast");
        Assert.Empty(Assert.Single(_game.Get<ChestInventory>().Models, chest => chest.Id == "commonChest").Waiting);
    }

    [Fact]
    public void AStoryPaysOnlyTheFirstTime()
    {
        var before = Hard();
        for (var i = 0; i < 2; i++)
        {
            _game.Signals.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = "van" });
            _game.Play(1);
        }

        Restart();
        _game.Signals.Fire(new RoadToGlorySignals.CollectStoryRewardRequest { Param = "van" });
        _game.Play(1);
        Assert.Equal(10, (Hard() - before).ToInteger());
    }

    private Currency Hard() => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard);

    private void Win(int concerts)
    {
        _game.Get<ConcertService>().AddCompletedConcerts(concerts);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
    }

    private void Collect(string route) => _game.Signals.Fire(new RoadToGlorySignals.CollectRouteRewardRequest { Param = route });

    private void Restart()
    {
        _game.Play(12);
        _game = _game.Restart();
    }
}
