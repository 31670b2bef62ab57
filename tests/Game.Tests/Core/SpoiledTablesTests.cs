using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Progression.Chests;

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

    private static RewardItem Card(string manager) => new(manager, RewardTypes.Manager, Currency.One);

    private static Member[] Team(GameHarness game) =>
        [.. game.Get<ManagerInventory>().Models.Select(manager => new Member(manager.Id, manager.UpgradeNumber, manager.ExperienceNumber)).OrderBy(member => member.Id)];

    private sealed record Member(string Id, int Level, int Cards);
}
