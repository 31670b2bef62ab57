/*
 * Fills a shop card from a row's settings and binds its taps to a purchase request. The order
 * matters: Construct brings the sprites and the view config, the layout methods create the parts,
 * and Initialize then writes the row into them. Derived cards vary the title, the picture and the
 * card's tap through virtual members.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Store.Shop;

/// <summary>A card with a picture and a price. A tap on either asks to buy.</summary>
public abstract partial class BaseShopItemView : BasePoolable, IShopItemView
{
    /// <summary>
    /// Empty until Initialize has supplied a row.
    /// </summary>
    public string Id => StoreItemSettings?.Id ?? "";

    protected StoreItemSettings? StoreItemSettings { get; private set; }

    protected SpriteResourcesService Sprites { get; private set; } = null!;

    protected ViewConfig ViewConfig { get; private set; } = null!;

    protected LocalizationText Title { get; private set; } = null!;

    protected Image Icon { get; private set; } = null!;

    protected Image Back { get; private set; } = null!;

    protected Label Amount { get; private set; } = null!;

    protected PurchaseItemButtonCommand PurchaseItemButtonCommand { get; } = new();

    /// <summary>
    /// A second command for the card's surface, bound to the same row as the one for the price, so
    /// an override of CardCommand leaves the price's command untouched.
    /// </summary>
    protected PurchaseItemButtonCommand PurchaseItemButtonCommandBack { get; } = new();

    /// <summary>What a tap beside the price does.</summary>
    protected virtual AbstractButtonCommand CardCommand => PurchaseItemButtonCommandBack;

    [Inject]
    public void Construct(SpriteResourcesService sprites, ViewConfig viewConfig) => (Sprites, ViewConfig) = (sprites, viewConfig);

    /// <summary>
    /// Each call overwrites the texts, sprites and bindings of the row before, so a card can be
    /// given another row.
    /// </summary>
    public virtual void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        StoreItemSettings = item;
        Title.Id = TitleKey(item);
        Icon.Sprite = FindIcon(item);
        Back.Sprite = ViewConfig.RarityBackgrounds.Of(item.RarityType);
        PurchaseItemButtonCommand.Bind(storeType, item.Id);
        PurchaseItemButtonCommandBack.Bind(storeType, item.Id);
        // An amount of 1 or less leaves the label empty, while 500 is shown abbreviated. An item
        // id that is no currency passes Nope to the abbreviation.
        Amount.Text = item.Amount > 1 ? new Currency(item.Amount).ToAbbreviation(item.ItemId.ToEnum(CurrencyType.Nope)) : "";
    }

    public virtual void UpdateView()
    {
    }

    /// <summary>Empty where the title comes with what the card shows.</summary>
    protected virtual string TitleKey(StoreItemSettings item) => item.Id + LabelsContainer.NAME_KEY;

    protected virtual Sprite? FindIcon(StoreItemSettings item) => Sprites.GetSprite(PathContainer.RESOURCES_FOLDER_STORE_SPRITES + item.Id);

    /// <summary>
    /// Takes the price from the row itself, whereas the slot rules charge the price of the slot.
    /// </summary>
    protected static PricePair PriceOf(StoreItemSettings item) => new(item.PurchaseCurrencyType, new Currency(item.PurchasePrice));
}
