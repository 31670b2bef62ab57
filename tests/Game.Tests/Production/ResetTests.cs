using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;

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
        game.Play(6);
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
        Assert.False(game.Get<InstrumentInventory>().Any);
        Assert.Equal((25_000, 0), (wallet.GetCurrency(CurrencyType.Cash).ToInteger(), wallet.GetCurrency(CurrencyType.Talent).ToInteger()));
        Assert.Equal((1, 1), (game.Get<StudioService>().PurchasedStudiosCount, game.Get<StudioService>().GetStudioNumber("st1")));
        Assert.Empty(game.Problems);
    }
}
