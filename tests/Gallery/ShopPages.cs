using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Wallet;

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
        signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData { PurchasedStudios = ["st1"] }));
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Hard, new Currency(120));
        signals.Fire<GameSignals.StartGameSignal>();
        signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Shop));
        return game;
    }
}
