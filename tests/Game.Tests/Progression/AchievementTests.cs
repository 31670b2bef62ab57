using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Ui.Badges;

namespace Korvalith.Game.Tests.Progression;

public sealed class AchievementTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        balance.Achievement!.Single(row => row.Id == "taps").RewardsIds = ["taps1", "", "taps2"];
        balance.AchievementRewards!.Single(row => row.Id == "taps1").RewardValue = 5;
        balance.AchievementRewards!.Single(row => row.Id == "taps2").RewardValue = 10;
    }).Start();

    public void Dispose() => _game.Dispose();

    private AchievementService Achievements => _game.Get<AchievementService>();

    private int Badges => _game.Get<IngameNotificationSystem>().GetActiveTriggersCount([IngameNotificationType.Achievements]);

    [Fact]
    public void AStepPaysOnceAndOnlyWhenItIsReachedAndItsTurn()
    {
        Assert.Equal(0, Collect("taps1"));
        _game.Get<StatisticService>().TapsOnStudio.Value += 2000;
        Assert.Equal(0, Collect("taps2"));
        Assert.Equal(1, Badges);
        Assert.Equal(5, Collect("taps1"));
        Assert.Equal(0, Collect("taps1"));
        Assert.Equal(2, Achievements.GetUncompletedRewardIndex("taps"));
        Assert.Equal(1, Badges);
        Assert.Equal(10, Collect("taps2"));
        Assert.Equal(0, Badges);
        Assert.True(Achievements.IsAchievementComplete("taps"));
        Assert.Equal(-1, Achievements.GetUncompletedRewardIndex("taps"));
        Assert.Null(Achievements.GetGoalProgressProperty("taps2"));
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void EveryStepCountsFromTheStartAndThroughRestarts()
    {
        _game.Get<StatisticService>().TapsOnStudio.Value += 200;
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        _game.Get<StatisticService>().TapsOnStudio.Value += 99;
        Assert.False(Achievements.CanCollectCurrentAchievementReward("taps"));
        using var share = Achievements.GetGoalProgressProperty("taps2")!;
        Assert.Equal(299 / 300d, share.CurrentValue, 6);
        _game.Get<StatisticService>().IncreaseStudioTap();
        Assert.True(Achievements.CanCollectCurrentAchievementReward("taps"));
        Assert.Equal(1, share.CurrentValue);
        Assert.Equal(new Currency(300), Achievements.GetProgress(Achievements.GetSteps("taps")[1])!.CurrentValue);
    }

    /// <returns>The hard currency that it brought.</returns>
    private double Collect(string step)
    {
        var wallet = _game.Get<CurrencyService>();
        var before = wallet.GetCurrency(CurrencyType.Hard);
        _game.Signals.Fire(new AchievementSignals.CollectAchievementRewardRequest { Param = step });
        _game.Play(0.2);
        return (wallet.GetCurrency(CurrencyType.Hard) - before).ToDouble();
    }
}
