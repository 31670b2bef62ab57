using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

public sealed class ContractTests : IDisposable
{
    private const string Id = "hardContract";

    private static readonly TimeSpan Day = TimeSpan.FromSeconds(86_400);

    private GameHarness _game = new GameHarness(balance => balance.Contracts =
        [new() { Id = Id, CurrencyType = CurrencyType.Hard, InitialReward = 500, RewardCooldownSeconds = 86_400, RewardTimesTotal = 30, RewardValue = 100 }]).Start();

    public ContractTests()
    {
        _game.Play(0.2);
        Contracts.ResolveModelById(Id)!.Initialize(_game.Get<TimeService>().RealNowTotalSeconds);
        _game.Play(2);
    }

    public void Dispose() => _game.Dispose();

    private ContractInventory Contracts => _game.Get<ContractInventory>();

    private double Gold => _game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard).ToDouble();

    private int Badges => _game.Get<IngameNotificationSystem>().GetActiveTriggersCount([IngameNotificationType.HasContractReward]);

    [Fact]
    public void EachDayPaysOnceAndAMissedOneIsGone()
    {
        Assert.Equal(3500, GameDataHelper.CalculateTotalContractReward(_game.Balance.Contracts![0]).ToDouble());
        Assert.Equal((0, 0), (Badges, Claim()));
        _game.Leave(Day);
        _game.Play(2);
        Assert.Equal(1, Badges);
        Assert.Equal((100, 0), (Claim(), Claim()));
        Assert.Equal(0, Badges);

        // Two days with the game closed: the second day's reward was never claimed.
        _game.Play(2);
        _game = _game.Restart(2 * Day);
        _game.Play(2);
        Assert.Equal((100, 0), (Claim(), Claim()));
        Assert.Equal([true, false, true], Contracts.GetModelById(Id)!.ClaimedRewards.Take(3));
    }

    [Fact]
    public void AContractEndsAfterItsLastPeriodAndCanBeSignedAnew()
    {
        _game.Leave(30 * Day);
        _game.Play(2);
        Assert.True(Contracts.GetModelById(Id)!.Expired);
        Assert.Equal(1, Badges);
        _game.Leave(Day);
        _game.Play(2);
        Assert.Equal((true, 0, 0), (Contracts.GetModelById(Id)!.IsRenewable, Badges, Claim()));
        var before = Gold;
        Assert.True(_game.Get<PurchaseShopContractRule>().TryDeliver("contractHard"));
        _game.Play(0.2);
        Assert.Equal((500, false), (Gold - before, Contracts.GetModelById(Id)!.IsRenewable));
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(AfterPurchaseWindowPresenter)));
        Assert.Empty(_game.Problems);
    }

    /// <summary>Five days or forty days ahead, and the year in which a computer with an empty battery wakes up.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(40)]
    [InlineData(-2200)]
    public void AClockThatIsWrongForOneStartCostsNothing(int daysOff)
    {
        _game = _game.Restart(3 * Day);
        _game.Play(7);
        _game = _game.Restart(daysOff * Day);
        _game.Play(7);
        _game = _game.Restart(-daysOff * Day);
        _game.Play(2);
        Assert.Equal(28 * 100, ClaimEachDay(35));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(60)]
    public void AContractSignedByAClockThatRanAheadPaysInFull(int daysAhead)
    {
        _game = _game.Restart(daysAhead * Day);
        Contracts.GetModelById(Id)!.Initialize(_game.Get<TimeService>().RealNowTotalSeconds);
        _game.Play(7);
        _game = _game.Restart(-daysAhead * Day);
        _game.Play(2);
        Assert.Equal(30 * 100, ClaimEachDay(35));
    }

    /// <returns>The gold that it brought.</returns>
    private double Claim()
    {
        var before = Gold;
        _game.Signals.Fire(new ContractSignals.CollectRewardRequest { Param = Id });
        _game.Play(0.2);
        return Gold - before;
    }

    private double ClaimEachDay(int days)
    {
        var gold = Claim();
        for (var day = 0; day < days; day++)
        {
            _game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
            _game.Play(2);
            _game = _game.Restart(Day);
            _game.Play(2);
            gold += Claim();
        }

        return gold;
    }
}
