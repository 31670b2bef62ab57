using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Tests.Production.Concerts;

/// <summary>The program is killed, at any moment, and started again.</summary>
public sealed class InterruptedConcertTests : IDisposable
{
    private const string Chest = "concertChest1";

    private readonly ConcertStage _stage = new(balance => balance.Concerts![1]!.ChestId = Chest);

    public void Dispose() => _stage.Dispose();

    private Currency Points => _stage.Game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue;

    private ChestModel? HeldChest => _stage.Game.Get<ChestInventory>().GetModelById(Chest);

    [Fact]
    public void AConcertThatWasPlayedIsNoFailureAndComesAgain()
    {
        _stage.Begin();
        _stage.Play(6);
        _stage.KillAndRestart();
        Assert.Equal((ConcertState.Failed, 0), (_stage.Concerts.CurrentConcertState, _stage.Concerts.ConcertsFailedCounter));
        _stage.Begin();
    }

    // From the decision over the end animation to the time after the reward.
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4.5)]
    [InlineData(6)]
    public void AWinIsPaidExactlyOnce(double after)
    {
        _stage.Win();
        _stage.Play(after);
        _stage.KillAndRestart();
        _stage.Play(0.1);
        _stage.KillAndRestart();
        _stage.Play(2);
        Assert.Equal((1, ConcertState.Confirmed, new Currency(2)), (_stage.Concerts.ConcertsPassed, _stage.Concerts.CurrentConcertState, Points));
    }

    [Fact]
    public void AChestMayBeOpenedBeforeTheCurtainFalls()
    {
        _stage.Concerts.AddCompletedConcerts(1);
        _stage.Fire<ConcertSignals.ConcertUpdated>();
        _stage.Win();
        _stage.Game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = Chest, SourceType = SourceType.Concert });
        _stage.Game.Signals.Fire(new ChestSignals.CollectChestRequest { Param = Chest });
        Assert.Equal(ConcertState.Completed, _stage.Concerts.CurrentConcertState);
        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        Assert.Equal((ConcertState.Confirmed, 2), (_stage.Concerts.CurrentConcertState, _stage.Concerts.ConcertLevel));
    }

    [Fact]
    public void AMilestoneWaitsForItsChestThroughEveryRestart()
    {
        _stage.Win();
        _stage.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        _stage.Win();
        _stage.Play(8);
        _stage.KillAndRestart();
        _stage.Play(2);
        Assert.Equal((ConcertState.Completed, 1, null), (_stage.Concerts.CurrentConcertState, _stage.Concerts.ConcertLevel, HeldChest));

        _stage.Game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = Chest, SourceType = SourceType.Concert });
        var rewards = HeldChest!.CurrentRewardItems.Select(reward => reward.ToString()).ToArray();
        Assert.Contains(rewards, reward => reward.StartsWith("m1,", StringComparison.Ordinal));
        _stage.Play(2);
        _stage.KillAndRestart();
        _stage.Play(2);
        Assert.Equal(rewards, HeldChest!.CurrentRewardItems.Select(reward => reward.ToString()));
        Assert.Equal(ConcertState.Completed, _stage.Concerts.CurrentConcertState);

        _stage.Game.Signals.Fire(new RewardSignals.ApplyRewardRequest([.. HeldChest.CurrentRewardItems], SourceType.Concert));
        _stage.Game.Signals.Fire(new ChestSignals.CollectChestRequest { Param = Chest });
        Assert.Equal((ConcertState.Confirmed, 2, null), (_stage.Concerts.CurrentConcertState, _stage.Concerts.ConcertLevel, HeldChest));
    }
}
