using Korvalith.DevTools;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Ui.Prices;

namespace Korvalith.Game.Tests.Core;

/// <summary>For a day the game is published with a slip in its tables.</summary>
public sealed class SpoiledTablesTests
{
    [Fact]
    public void AManagerWhoseBonusIsSpoiledCostsNoOtherAnythingAndComesBackAsHeWas()
    {
        var game = new GameHarness(_ => { });
        game.AddLevel();
        game.Start();
        foreach (var row in game.Balance.Managers!)
        {
            game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(row.Id, 20, SourceType.Cheat));
            game.Get<ManagerInventory>().GetModelById(row.Id)!.IncreaseUpgrade();
        }

        game.Play(6);
        var before = Team(game);
        var bonus = game.Balance.ManagerBonuses!.Single(row => row.Id == "concertCash");
        var levels = bonus.Bonuses;

        bonus.Bonuses = [];
        game = game.Restart();
        Assert.Equal(before.Where(manager => manager.Id != "m3"), Team(game));
        Assert.Contains(game.LoggedErrors, line => line.Contains("m3", StringComparison.Ordinal));

        // What a chest holds besides his card comes, and the chest goes.
        game.Get<ChestInventory>().ResolveModelById("rareChest")!.SetRewards(SourceType.Shop, [Card("m3"), Card("m4")]);
        game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "rareChest", SourceType = SourceType.Shop, IsHeld = true });
        for (var tap = 0; tap < 4; tap++)
        {
            game.Play(3);
            game.Stage.Root.AllInChildren<LootboxWindowPresenter>().SingleOrDefault()?.Node.AllInChildren<Button>().First().Press();
        }

        game.Play(6);
        Assert.Empty(game.Stage.Root.AllInChildren<LootboxWindowPresenter>());
        Assert.False(game.Get<ChestInventory>().ContainsModel("rareChest"));

        bonus.Bonuses = levels;
        game = game.Restart();
        Assert.Equal(before.Select(manager => manager.Id == "m4" ? manager with { Cards = manager.Cards + 1 } : manager), Team(game));
        Assert.True(game.Get<ManagerSlotService>().IsManagerActive("m3"));
        game.Dispose();
    }

    [Theory]
    [InlineData(20)]
    [InlineData(0)]
    public void AnInstrumentAboveTheHighestLevelOfTheTablesStaysThereAndNoFurtherOneIsSold(int highest)
    {
        const string drums = "ins1st1";
        var game = new GameHarness(_ => { });
        game.AddLevel();
        game.Start();
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(1_000_000_000_000));
        game.Signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = drums });
        game.Get<InstrumentInventory>().GetModelById(drums)!.SetInitialState(30);
        game.Play(6);

        game.Balance.General!.MaxInstrumentsLevel = highest;
        game = game.Restart();
        game.Play(1);
        var sold = new List<int>();
        game.Signals.Subscribe<InstrumentSignals.LevelUpgraded>(upgrade => sold.Add(upgrade.NewLevel - upgrade.OldLevel));
        foreach (var step in Enum.GetValues<UpgradeInstrumentType>())
        {
            game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = step });
            game.Play(0.5);
            Assert.Empty(Prices());
            game.Signals.Fire(new InstrumentSignals.UpgradeRequest { Param = drums });
        }

        Assert.Empty(sold);
        Assert.Equal(30, Level());

        // Tables may also come while somebody plays.
        game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = UpgradeInstrumentType.X10 });
        game.Play(0.5);
        foreach (var (next, expected) in new[] { (500, 40), (43, 43) })
        {
            TakeTables(next);
            Assert.Single(Prices()).Press();
            Assert.Equal(expected, Level());
            game.Play(1);
        }

        Assert.Empty(Prices());
        TakeTables(highest);
        game.Get<IContainer>().Instantiate<Cheats>().All.Single(cheat => cheat.Name == "Buy and upgrade everything").Run([]);
        Assert.Equal(43, Level());
        Assert.Empty(game.Problems);
        game.Dispose();

        void TakeTables(int highest)
        {
            game.Balance.General!.MaxInstrumentsLevel = highest;
            game.Signals.Fire(new ProgressSignals.GameDataLoaded(game.Balance));
        }

        int Level() => game.Get<InstrumentInventory>().GetModelById(drums)!.UpgradeNumber;

        IEnumerable<Button> Prices() => game.Stage.Root.AllInChildren<InstrumentView>().Single(card => card.Id == drums).Node.AllInChildren<Button>()
            .Where(button => button.Node.ActiveInHierarchy && button.Node.Get<ButtonWithPriceView>() is not null);
    }

    [Fact]
    public void OfACurrencyOrAStudioNamedTwiceTheFirstCounts()
    {
        using var game = new GameHarness(balance =>
        {
            balance.Startup!.CurrencyAmounts = [.. balance.Startup.CurrencyAmounts, new() { Type = CurrencyType.Cash, Amount = 7 }];
            balance.Studios = [.. balance.Studios!, new() { Id = "st1" }];
        }).Start();
        var wallet = game.Get<CurrencyService>();
        Assert.Equal(25_000, wallet.GetCurrency(CurrencyType.Cash).ToInteger());

        wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(1_000_000_000_000_000));
        foreach (var id in game.Get<StudioService>().GetInstrumentsIdsForStudio("st1"))
        {
            game.Signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = id });
            game.Get<InstrumentInventory>().GetModelById(id)!.SetInitialState(24);
            game.Signals.Fire(new InstrumentSignals.UpgradeRequest { Param = id });
        }

        Assert.Equal(["studioIncome25"], game.Get<StudioService>().StudiosBonuses["st1"]);
        Assert.Empty(game.Problems);
    }

    private static RewardItem Card(string manager) => new(manager, RewardTypes.Manager, Currency.One);

    private static Member[] Team(GameHarness game) =>
        [.. game.Get<ManagerInventory>().Models.Select(manager => new Member(manager.Id, manager.UpgradeNumber, manager.ExperienceNumber)).OrderBy(member => member.Id)];

    private sealed record Member(string Id, int Level, int Cards);
}
