using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>The shop as a player with some gold finds it.</summary>
internal sealed class ShopPage : IGalleryPage
{
    public string Name => "shop";

    public void Build(Stage stage) => Show(stage);

    internal static IContainer Show(Stage stage)
    {
        var game = KitStage.ShowLevel(stage);
        var signals = game.Resolve<SignalBus>();
        signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData { PurchasedStudios = ["st1"], ObjectsPurchasedOnce = ["hard2"] }));
        game.Resolve<SongService>().SetLastSongIncome(new Currency(48_300_000));
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(120));
        signals.Fire<GameSignals.StartGameSignal>();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        return game;
    }
}

internal sealed class ShopGoldPage : IGalleryPage
{
    public string Name => "shop-gold";

    public void Build(Stage stage)
    {
        var signals = ShopPage.Show(stage).Resolve<SignalBus>();
        Engine.Motion.Tweens.Delayed(1, () => signals.Fire(new SignalsToView.ScrollShopTargetRequest { CurrencyType = CurrencyType.Hard }));
    }
}

internal sealed class ShopEndPage : IGalleryPage
{
    public string Name => "shop-end";

    public void Build(Stage stage)
    {
        var signals = ShopPage.Show(stage).Resolve<SignalBus>();
        Engine.Motion.Tweens.Delayed(1, () => signals.Fire(new SignalsToView.ScrollShopTargetRequest { CurrencyType = CurrencyType.Ticket }));
    }
}
