using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Store;

public sealed class GetMoreTests
{
    [Fact]
    public void WhoeverRunsShortIsToldHowToComeByMore() => ContentLint.AssertNone(ContentLint.MissingTexts(
        ContentLint.ReadBalance(),
        from missing in (string[])["Cash", "Hard", "Talent", "Prestige", "Managers", "Cards"]
        from part in (string[])["Name", "Description"]
        select $"notEnough{part}{missing}"));

    [Fact]
    public void TheWayToTheShopOpensWithTheSixthConcertOfALabel()
    {
        using var game = new GameHarness().Start();
        var views = game.Get<IViewController>();
        Assert.False(LeadsToShop());
        game.Get<ConcertService>().AddCompletedConcerts(5);
        Assert.False(LeadsToShop());
        game.Get<ConcertService>().AddCompletedConcerts(1);
        Assert.True(LeadsToShop());
        game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        game.Play(0.1);
        Assert.False(LeadsToShop());

        bool LeadsToShop()
        {
            views.ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new("Talent"));
            return views.GetActiveView<GetMorePopupPresenter>()!.Node.AllInChildren<ShowShopScreenContentButtonCommand>().Single().Node.Need<Button>().Interactable;
        }
    }

    [Theory]
    [InlineData("Hard", "HardCoins")]
    [InlineData("Talent", "Contract")]
    [InlineData("Cards", null)]
    [InlineData("Managers", null)]
    public void TheWayToTheShopEndsWhereTheMissingIsSold(string missing, string? shelf)
    {
        using var game = new GameHarness();
        game.AddLevel();
        game.Start();
        game.Get<ConcertService>().AddCompletedConcerts(6);
        var views = game.Get<IViewController>();
        game.Play(1);
        Go("Cash");
        Go(missing);
        var scroll = game.Stage.Root.AllInChildren<ShopScrollControllerView>().Single().Node.Need<ScrollView>();
        var top = game.Stage.Screen.GetScreenRect(scroll.Viewport).Top;
        var goal = shelf is null ? scroll.Content : scroll.Content.Find(shelf)!;
        Assert.InRange(top - game.Stage.Screen.GetScreenRect(goal).Top, -1, 1000);

        void Go(string what)
        {
            views.ShowView<GetMorePopupPresenter, GetMorePopupPresenter.Data>(new(what));
            game.Play(1);
            views.GetActiveView<GetMorePopupPresenter>()!.Node.AllInChildren<ShowShopScreenContentButtonCommand>().Single().Node.Need<Button>().Press();
            game.Play(1);
        }
    }

    [Fact]
    public void AHintThatCannotBePaidMakesWayForTheWayToMore()
    {
        using var game = new GameHarness().Start();
        var views = game.Get<IViewController>();
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(0));
        views.ShowView<SkipConcertHintWindow>();
        game.Play(1);
        views.GetActiveView<SkipConcertHintWindow>()!.Node.AllInChildren<GamePriceButton>().Single().Node.Need<Button>().Press();
        Assert.True(views.IsViewShowing(typeof(GetMorePopupPresenter)));
        Assert.False(views.IsViewShowing(typeof(SkipConcertHintWindow)));
        game.Play(1);
        Assert.Empty(game.Problems);
    }
}
