using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Slots;

namespace Korvalith.Game.Tests.Store;

public sealed class StoreSlotTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        balance.StoreSlotItems = [Item("x", 10, 5), Item("y", 10, 7), Item("z", 0, 9)];
        balance.StoreSlotGroups = [Group("A", 1, 100, "x"), Group("B", 1, 100, "y"), Group("C", 1, 100, "x", "y", "gone"), Group("only", 1, 3600, "x", "y", "z")];
        balance.StoreSlots = [new() { Id = "managerSlot1", GroupIds = ["only"] }, new() { Id = "bundleSlot", GroupIds = ["A", "B", "C"] }];
    }).Start();

    public void Dispose() => _game.Dispose();

    private RandomItemStoreSlotModel Cards => _game.Get<RandomItemStoreSlotInventory>().GetModelById("managerSlot1")!;

    private RandomGroupStoreSlotModel Pack => _game.Get<RandomGroupStoreSlotInventory>().GetModelById("bundleSlot")!;

    [Fact]
    public void PacksTakeTurnsAndABoughtOneGivesWayAtOnce()
    {
        _game.Play(1.5);
        Assert.Equal(("A", 10.0), (Pack.GroupId, Pack.Price));
        foreach (var next in new[] { "B", "C", "A", "B" })
        {
            Pack.Purchase();
            Assert.True(Pack.Purchased.CurrentValue);
            _game.Play(1.1);
            Assert.Equal((next, false), (Pack.GroupId, Pack.Purchased.CurrentValue));
        }

        _game.Play(5);
        Assert.Equal("B", Pack.GroupId);
        _game.Play(100);
        Assert.Equal(("C", 2), (Pack.GroupId, Pack.Rewards.Length));
    }

    [Fact]
    public void APackThatIsBoughtInTheLastMomentBeforeLeavingHasGivenWayOnReturn()
    {
        _game.Play(1.5);
        Pack.Purchase();
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        _game.Play(2);
        Assert.Equal(("B", false), (Pack.GroupId, Pack.Purchased.CurrentValue));
    }

    [Fact]
    public void ACardStaysSoldUntilItsTimeIsUpEvenOverARestart()
    {
        _game.Play(1.5);
        var sold = Cards.RewardIds.Single();
        Cards.Purchase();
        _game.Play(6);
        _game = _game.Restart();
        _game.Play(2);
        Assert.Equal((true, sold), (Cards.Purchased.CurrentValue, Cards.RewardIds.Single()));
        _game.Get<TimeService>().AddOfflineSeconds(3600);
        _game.Play(2);
        Assert.False(Cards.Purchased.CurrentValue);
        Assert.NotEqual(sold, Cards.RewardIds.Single());
    }

    [Theory]
    [InlineData("retired", "x")]
    [InlineData("A", "retired")]
    public void WhatNewTablesNoLongerSellMakesWayAtOnce(string group, string item)
    {
        foreach (AbstractStoreSlotModel slot in new AbstractStoreSlotModel[] { Pack, Cards })
        {
            slot.SetInitialState(Pack.GetGameTimeTimer.CurrentSeconds + 40, [item], purchased: false, group);
            Assert.True(slot.Price > 0);
            Assert.NotEmpty(slot.Rewards);
        }
    }

    [Fact]
    public void ADrawOnTheBorderGoesToTheEarlierCandidate()
    {
        Assert.InRange(Enumerable.Range(0, 30_000).Count(_ => ((int[])[1, 1]).GetRandomIndexByInt() == 0), 19_400, 20_600);
    }

    private static StoreSlotItemSettings Item(string id, int weight, double price) =>
        new() { Id = id, ItemId = "m1", RewardType = RewardTypes.Manager, DropAmount = 1, DropWeight = weight, DropPrice = price };

    private static StoreSlotGroupSettings Group(string id, int weight, float seconds, params string[] items) =>
        new() { Id = id, DropWeight = weight, PurchasePrice = 10, UpdateTime = seconds, ItemIds = items };
}
