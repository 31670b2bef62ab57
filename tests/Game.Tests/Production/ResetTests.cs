using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;

namespace Korvalith.Game.Tests.Production;

public sealed class ResetTests
{
    [Fact]
    public void NothingOfTheOldGameIsLeftEvenAfterARestart()
    {
        var game = new GameHarness().Start();
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(50);
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, new Currency(9));
        game.Get<StudioService>().PurchaseStudio("st2");
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(1_000_000));
        game.Signals.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = "b1" });
        Assert.NotEmpty(Bonuses(game));
        game.Play(6);

        // Its window pays when it closes.
        var cards = new RewardItem("m2", RewardTypes.Manager, new Currency(3));
        game.Get<ChestInventory>().ResolveModelById("rareChest")!.SetRewards(SourceType.Shop, [cards]);
        game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "rareChest", SourceType = SourceType.Shop, IsHeld = true });
        game.Signals.Fire<ProgressSignals.ResetPlayerData>();
        game.Play(0.5);
        AssertIsNew(game);
        game = game.Restart();
        AssertIsNew(game);
        game.Dispose();
    }

    private static void AssertIsNew(GameHarness game)
    {
        var wallet = game.Get<CurrencyService>();
        Assert.False(game.Get<InstrumentInventory>().Any || game.Get<ManagerInventory>().Any || game.Get<ChestInventory>().ContainsModel("rareChest"));
        Assert.Equal((25_000, 0), (wallet.GetCurrency(CurrencyType.Cash).ToInteger(), wallet.GetCurrency(CurrencyType.Talent).ToInteger()));
        Assert.Equal((1, 1), (game.Get<StudioService>().PurchasedStudiosCount, game.Get<StudioService>().GetStudioNumber("st1")));
        Assert.Empty(Bonuses(game));
        Assert.Empty(game.Problems);
    }

    private static IReadOnlyList<BonusSettings> Bonuses(GameHarness game) => game.Get<CommonBonusesService>().GetBonuses(UpgradeCategories.Instruments);
}
