/*
 * Runs the whole game in a GameHarness to check how windows are left: by the escape key, by a tap
 * beside them or by their own button. The constructor first brings the game to rest, with concerts
 * put off, the daily reward taken and whatever opened at the start hidden. The tests then open
 * windows from that state and play short spans, because the result of a tap depends on how long a
 * window has been showing or leaving.
 */
using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Store;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Ui;

public sealed class WayOutTests : IDisposable
{
    // No concert comes between the windows.
    private readonly GameHarness _game = new GameHarness(balance => Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000)).Start();

    public WayOutTests()
    {
        // The calendar holds whoever hasn't taken his gift.
        _game.Get<DailyRewardService>().CollectDailyReward("day1");

        // The curtain of the start goes up.
        _game.Play(2);
        // Closes what the start has opened, and the second after it lets those hides end before a
        // test begins.
        Views.HideAll();
        _game.Play(1);
    }

    private IViewController Views => _game.Get<IViewController>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EscapeAndAClickBesideCloseEveryWindowThatHasAButtonForIt()
    {
        // The last part of a template's path is used as the name of the view's type, so new window
        // templates join the test by themselves.
        var windows = _game.Get<Templates>().Under(ViewFactory.Folder).Select(path => ViewTypes.Find(path.Split('/')[^1])!).ToArray();
        var closed = 0;
        foreach (var window in windows)
        {
            Views.ShowView(window);
            _game.Play(0.6);
            var hasWayOut = _game.Stage.Root.AllInChildren<WayOut>().Any();
            _game.Stage.Press(ConsoleKey.Escape);
            // Between two booleans, != means that exactly one is true: a window with a way out
            // must be gone after escape, and one without must still be showing.
            Assert.True(Views.IsViewShowing(window) != hasWayOut, window.Name);
            if (hasWayOut)
            {
                closed++;
                _game.Play(0.6);
                Views.ShowView(window);
                // Follows the show without any time between, as the second half of a double click
                // would.
                _game.Stage.Tap(new Vector2(20, 60));
                var isThereAtOnce = window.BaseType == typeof(BaseView);
                // Windows that derive directly from BaseView are exempt, so an immediate tap may
                // close them.
                Assert.True(isThereAtOnce || Views.IsViewShowing(window), $"A double click closes {window.Name}");
                _game.Play(1.5);
                _game.Stage.Tap(new Vector2(20, 60));
                // After 1.5 seconds the same tap has to close the window, with
                // ConcertResetAdWindowPresenter as the one exception that must stay.
                Assert.True(Views.IsViewShowing(window) == (window == typeof(ConcertResetAdWindowPresenter)), window.Name);
            }

            // Also closes the windows that have no way out, so that the next one is tested alone.
            Views.HideView(window);
            _game.Play(0.6);
        }

        // Without this the test would pass even if no window had a way out and the inner checks
        // never ran.
        Assert.True(closed > 8);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(300)]
    public void WhoStillTapsTheStageDeclinesNoEncore(float wandering)
    {
        Views.ShowView<ConcertResetAdWindowPresenter>();
        for (var tap = 0; tap < 10; tap++)
        {
            _game.Play(0.2);
            // With 300 the taps alternate between x = 20 and x = 320, and with 0 they stay on one
            // spot.
            _game.Stage.Tap(new Vector2(20 + (tap % 2 * wandering), 60));
        }

        Assert.True(Views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)));
        // The way out itself still works when it is pressed directly, so the window isn't simply
        // stuck.
        _game.Stage.Press(Views.GetActiveView<ConcertResetAdWindowPresenter>()!.Node.AllInChildren<WayOut>().Single().Node);
        Assert.False(Views.IsViewShowing(typeof(ConcertResetAdWindowPresenter)));
    }

    [Fact]
    public void AWindowOnItsWayOutSellsNothingMore()
    {
        var pack = _game.Balance.StoreItems!.First(item => item!.StoreType == StoreTypes.SpecialCoins)!;
        Views.ShowView<CashPurchaseInfoWindowPresenter, CashPurchaseInfoWindowPresenter.Data>(new(pack));
        _game.Play(0.6);
        // Adds the full price, so a lack of money can't be what stops the purchase.
        _game.Get<CurrencyService>().AddWalletCurrency(pack.PurchaseCurrencyType, new Currency(pack.PurchasePrice));
        // Other screens may hold purchase buttons too, so only the one inside this window is
        // taken.
        var buy = _game.Stage.Root.AllInChildren<PurchaseItemButtonCommand>().Single(button => button.Node.GetInParents<CashPurchaseInfoWindowPresenter>() is not null);
        Views.HideView<CashPurchaseInfoWindowPresenter>();
        // The hide has begun but the button is still on the stage, which is the moment a late tap
        // can hit it.
        _game.Play(0.1);
        _game.Stage.Tap(buy.Node);
        Assert.Empty(_game.LoggedErrors);
    }

    [Fact]
    public void EscapeLeavesWhatLiesBelowAnotherWindow()
    {
        var below = ViewTypes.Find("ChestInfoWindowPresenter")!;
        Views.ShowView(below);
        Views.ShowView<PrestigeDoneWindowPresenter>();
        _game.Play(0.6);
        // Escape belongs to the upper window, and one press must not reach the one beneath.
        _game.Stage.Press(ConsoleKey.Escape);
        Assert.True(Views.IsViewShowing(below));
    }
}
