using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store.Products;

namespace Korvalith.Game.Store.Purchases;

/// <summary>Sells the rows of one department of the shop. How a row is paid is the store's business, and so is whether it was.</summary>
public abstract class BasePurchaseShopRule(ShopCounter counter) : IGameRule, IProductDelivery
{
    /// <summary>The department.</summary>
    public abstract StoreTypes StoreType { get; }

    /// <summary>Whether the player has no use for a second one.</summary>
    protected virtual bool IsOneOfAKind => false;

    protected SignalBus Signals => counter.Signals;

    protected StoreService Store => counter.Store;

    /// <param name="id">The row that the player asks for.</param>
    public void Serve(string? id)
    {
        if (counter.FindItem(id) is not { } item || counter.GetItemId(item) is not { } itemId || PayloadAction(item) is not { } grant)
        {
            PlatformLog.Error($"The shop can't sell {id}");
            return;
        }

        StartPurchase(item, new StoreService.StoreItemData
        {
            ItemId = itemId,
            Price = GetPrice(item),
            IsOneOfAKind = IsOneOfAKind,
            PayloadAction = () => Deliver(grant),
        });
    }

    public virtual bool TryDeliver(string payloadId)
    {
        if (counter.FindItem(payloadId) is not { } item || item.StoreType != StoreType || PayloadAction(item) is not { } grant)
        {
            return false;
        }

        Deliver(grant);
        return true;
    }

    /// <summary>
    /// Settles what the buyer gets. The shop may change while the buyer is still paying, so everything that can change is looked up here and
    /// not in the grant.
    /// </summary>
    /// <returns>Grants it and names what was bought; nothing for a row that can't be sold.</returns>
    protected abstract Func<string>? PayloadAction(StoreItemSettings item);

    protected virtual PricePair GetPrice(StoreItemSettings item) => new(item.PurchaseCurrencyType, new Currency(item.PurchasePrice));

    /// <summary>Departments that explain first open a window, which then buys.</summary>
    protected virtual void StartPurchase(StoreItemSettings item, StoreService.StoreItemData purchase) => Store.StartPurchase(purchase);

    protected void Deliver(Func<string> grant)
    {
        Signals.Fire(new GameSignals.ShopItemPurchased { Id = grant(), StoreType = StoreType });
        Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
