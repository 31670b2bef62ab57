using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Purchases;
using R3;

namespace Korvalith.Game.Store.Products;

/// <summary>Opens the shop once the player's progress is there.</summary>
public sealed class LoadPurchasesRule(SignalBus signals, StoreService store, StoreItemSettings[] shop) : IGameRule, IInitializable
{
    public void Initialize() => signals.GetStream<ProgressSignals.LoadPlayerData>().Take(1).Subscribe(_ =>
        store.SetStoreItemSettings(shop.Where(row => row.PurchaseCurrencyType != CurrencyType.Real)));
}
