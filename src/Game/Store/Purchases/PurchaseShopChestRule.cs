/*
 * Sells chests in two steps: StartPurchase opens the info window, and the purchase begins when
 * that window calls the action it was handed. Once Deliver runs the grant, chest requests go out
 * and the item id is returned as what was bought.
 */
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Purchases;

/// <summary>Shows what may be in a chest before it sells it.</summary>
public sealed class PurchaseShopChestRule(ShopCounter counter, IViewController views) : BasePurchaseShopRule(counter)
{
    public override StoreTypes StoreType => StoreTypes.Chests;

    protected override Func<string> PayloadAction(StoreItemSettings item) => () =>
    {
        // An amount of 0 still gives one chest, and 3 fires three separate requests.
        for (var i = 0; i < Math.Max(1, (int)item.Amount); i++)
        {
            Signals.Fire(new ChestSignals.GenerateChestRequest { Param = item.ItemId, SourceType = SourceType.LocalShop });
        }

        return item.ItemId;
    };

    protected override void StartPurchase(StoreItemSettings item, StoreService.StoreItemData purchase) =>
        views.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(
            new(item.ItemId, item.ItemId + LabelsContainer.NAME_KEY, purchase.Price, () => Store.StartPurchase(purchase)));
}
