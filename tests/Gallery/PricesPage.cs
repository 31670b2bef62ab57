/*
 * Lays out wallet counters, price buttons, reward amounts and progress bars on one screen. Build
 * shows the empty containers first, as that yields the game whose wallet and templates the rest
 * needs, then sets the balances and fills the containers. After one second a timer changes the
 * balance and the values behind two bars, so that counters, buttons and bars can be watched as
 * they follow.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using R3;

namespace Korvalith.Gallery;

/// <summary>Prices that a player can and can't pay, balances on the move, and bars that follow them.</summary>
internal sealed class PricesPage : IGalleryPage
{
    public string Name => "prices";

    public void Build(Stage stage)
    {
        var prices = Kit.Grid(3, 330, 160, 24).AcrossTop(750, 200, 40);
        var rewards = Kit.Row(24).AcrossTop(220, 1010, 40);
        var bars = Kit.Column(26).AcrossTop(460, 1290, 60);
        var game = KitStage.Show(
            stage,
            Kit.Row(60).AcrossTop(100, 60, 40).Holding(
                Kit.WalletCounter(CurrencyType.Cash), Kit.WalletCounter(CurrencyType.Hard), Kit.WalletCounter(CurrencyType.Ticket)),
            prices, rewards, bars);
        var wallet = game.Resolve<CurrencyService>();
        // The balances decide which prices can be paid: 1.25 billion cash covers the 12.5 million
        // upgrades, while 49 Hard is one short of the 50 asked below.
        wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(1_250_000_000L));
        wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(49));
        // Goes through the enum, so a new look gets its button here without a change to this page.
        foreach (var look in Enum.GetValues<ButtonLook>())
        {
            prices.Holding(Kit.PriceButton(look, "Upgrade", out GamePriceButton price, new CustomActionButtonCommand()));
            price.Bind(new PricePair(CurrencyType.Cash, new Currency(12_500_000L)));
        }

        // Gold buttons of two view types get the same price that is out of reach, and the last one
        // shows a price in real money, which doesn't depend on the wallet.
        prices.Holding(
            Kit.PriceButton(ButtonLook.Gold, "Skip", out GamePriceButton offer, new CustomActionButtonCommand()),
            Kit.PriceButton(ButtonLook.Gold, "Buy", out ButtonWithPriceView closed, new CustomActionButtonCommand()),
            Kit.PriceButton(ButtonLook.Lime, "Buy", out ButtonWithPriceView real, new CustomActionButtonCommand()));
        offer.Bind(new PricePair(CurrencyType.Hard, new Currency(50)));
        closed.BindToPrice(new PricePair(CurrencyType.Hard, new Currency(50)));
        real.BindToPrice("$", 4.99);
        ShowRewards(game.Resolve<Templates>(), rewards);
        ShowBars(stage, bars, wallet);
    }

    private static void ShowRewards(Templates templates, Node row)
    {
        // The first amount is written as a double, which makes the whole array one of doubles; the
        // whole numbers after it are converted.
        foreach (var (currency, amount) in new[] { (CurrencyType.Cash, 4_500_000.0), (CurrencyType.Hard, 120), (CurrencyType.Prestige, 8), (CurrencyType.STDisk, 35) })
        {
            templates.Instantiate("Prefabs/Views/CurrencyView", row).Need<CurrencyView>().Initialize(currency, amount);
        }
    }

    /// <summary>
    /// The first two bars are bound to reactive values and move when these change; the third is set
    /// once to 45 percent and stays there.
    /// </summary>
    private static void ShowBars(Stage stage, Node column, CurrencyService wallet)
    {
        var cash = new ReactiveProperty<Currency>(new Currency(300_000L));
        var songs = new ReactiveProperty<int>(3);
        column.Holding(
            Kit.ValueBar("lime", out var income).Sized(900, 70),
            Kit.ValueBar("gold", out var album).Sized(900, 70),
            Kit.PercentBar("sky", out var loading).Sized(900, 70));
        // The bar starts at 300,000 of 1,000,000, or 30 percent, and goes to 80 percent when the
        // timer fires. The album bar goes from 3 of 10 to 7 of 10.
        income.Initialize(cash, new Currency(1_000_000L), CurrencyType.Cash);
        album.Initialize(songs, 10);
        loading.UpdatePercent(0.45f);
        // Runs on the clock of the stage and not on system time, so the change comes after one
        // second of played time.
        Observable.Timer(TimeSpan.FromSeconds(1), stage.Clock).Subscribe(_ =>
        {
            cash.Value = new Currency(800_000L);
            songs.Value = 7;
            wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(9_750_000_000L));
        });
    }
}
