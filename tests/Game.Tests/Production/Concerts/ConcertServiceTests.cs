using Korvalith.Game.Production.Concerts;

namespace Korvalith.Game.Tests.Production.Concerts;

public sealed class ConcertServiceTests
{
    [Fact]
    public void PastTheTableTheLastConcertStandsIn()
    {
        using var game = new GameHarness(balance => balance.Concerts = balance.Concerts![..10]).Start();
        var concerts = game.Get<ConcertService>();
        concerts.AddCompletedConcerts(12);
        game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Assert.Equal(("concert12", "concert9", 13), (concerts.CurrentConcertId, concerts.CurrentConcertSettings!.Id, concerts.TotalSongsByConcert.Length));
        Assert.True(concerts.IsConcertComplete("concert11"));
        Assert.True(concerts.TargetConcertProgress > concerts.GetConcertTargetValue(9));
    }

    [Fact]
    public void TheWaitClimbsTheLadderUntilItsTimeIsOver()
    {
        using var game = new GameHarness(balance =>
        {
            Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 0);
            (balance.GeneralConcert!.StartConcertTimeouts, balance.GeneralConcert.ConcertTimeoutsResetTime) = ([60, 300, 900], 3600);
        }).Start();
        game.Get<Game.Core.Timers.TimeService>().AddOfflineSeconds(3700);
        Assert.Equal([60, 300, 900, 900], Waits());
        game.Get<Game.Core.Timers.TimeService>().AddOfflineSeconds(3700);
        Assert.Equal([60, 300], Waits()[..2]);

        long[] Waits() => [.. Enumerable.Range(0, 4).Select(_ =>
        {
            game.Get<ConcertService>().InitializeTimeToStartConcert();
            return game.Get<ConcertService>().RemainTimeToConcert.CurrentValue;
        })];
    }

    [Theory]
    [InlineData(20, ConcertType.Club)]
    [InlineData(22, ConcertType.Simple)]
    [InlineData(6, ConcertType.Golden)]
    public void TheStageChangesWithTheWins(int wins, ConcertType stage)
    {
        using var game = new GameHarness(balance =>
        {
            balance.GeneralConcert!.ConcertBackgroundTypes = [ConcertType.Ghetto, ConcertType.Club, ConcertType.OpenAir];
            balance.GeneralConcert.ConcertTypeExceptions = [new ConcertTypeSettings { ConcertLevel = 7, ConcertType = ConcertType.Golden }];
        }).Start();
        game.Get<ConcertService>().AddCompletedConcerts(wins);
        game.Get<ConcertService>().UpdateCurrentConcertSettings();
        Assert.Equal(stage, game.Get<ConcertService>().CurrentConcertType);
    }
}
