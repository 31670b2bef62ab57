/*
 * Puts a chest from the shop on a card with its name, picture and price. The template creates the
 * view and receives the name text and price button through out arguments; Initialize then writes
 * to both for the row it is given, so the template has to have run first.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Shop;

public sealed class ChestShopItemView : BaseShopItemView
{
    private LocalizationText _name = null!;
    private GamePriceButton _price = null!;

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        _name.Id = item.ItemId + LabelsContainer.NAME_KEY;
        _price.Bind(new PricePair(item.PurchaseCurrencyType, new Currency(item.PurchasePrice)));
    }

    protected override Sprite? FindIcon(StoreItemSettings item) => Sprites.GetRewardSprite(RewardTypes.Lootbox, item.ItemId);

    [Template]
    private static Node Template()
    {
        var view = new ChestShopItemView();
        return view.Card(out view._name, Kit.PriceButton(ButtonLook.Gold, out view._price, view.PurchaseItemButtonCommand).Bottom(22));
    }
}
