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
    public void AContractEndsAfterItsLastPeriodAndTakesItsMarkAlong()
    {
        _game.Leave(30 * Day);
        _game.Play(2);
        Assert.True(Contracts.GetModelById(Id)!.Expired);
        Assert.Equal(1, Badges);
        _game.Leave(Day);
        _game.Play(2);
        Assert.Null(Contracts.GetModelById(Id));
        Assert.Equal(0, Badges);
        Assert.Empty(_game.Problems);
    }

    [Fact]
    public void SigningPaysAtOnceAndBeginsTheContractAnew()
    {
        _game.Leave(Day);
        _game.Play(2);
        Assert.Equal(1, Badges);
        var before = Gold;
        Assert.True(_game.Get<PurchaseShopContractRule>().TryDeliver("contractHard"));
        _game.Play(0.2);
        Assert.Equal((500, 0, 0), (Gold - before, Badges, Claim()));
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(AfterPurchaseWindowPresenter)));
    }

    /// <returns>The gold that it brought.</returns>
    private double Claim()
    {
        var before = Gold;
        _game.Signals.Fire(new ContractSignals.CollectRewardRequest { Param = Id });
        _game.Play(0.2);
        return Gold - before;
    }
}
