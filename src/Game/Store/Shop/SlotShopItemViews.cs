/*
 * Cards for slots whose goods change over time: manager cards and clothes. The base class finds
 * the slot by the row's ItemId, follows it and redraws on a refresh or a purchase, while the
 * subclasses show the piece and say why it may not be for sale. Redraw then shows either the price
 * or a text in its place. SlotCard has to run first, from the subclass's template, as it creates
 * the parts that Redraw writes to.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Shop;

/// <summary>What a slot has on offer, for how long, and whether it is sold.</summary>
public abstract class BaseSlotShopItemView : BaseShopItemView
{
    /// <summary>
    /// A text key, shown for a sold slot and also for clothes that the player already has.
    /// </summary>
    protected const string Purchased = "purchased";

    /// <summary>
    /// Following another slot model disposes the subscriptions to the one before, so an outdated
    /// slot can't redraw the card.
    /// </summary>
    private readonly SerialDisposable _slotWatch = new();
    private RandomItemStoreSlotInventory _slots = null!;
    private GamePriceButton _price = null!;
    private TimerView _timer = null!;
    private LocalizationText _bought = null!;

    [Inject]
    public void Construct(RandomItemStoreSlotInventory slots)
    {
        _slots = slots;
        Life.Add(_slotWatch);
        // A loaded progress brings slots of its own.
        Life.Add(slots.ModelAdded.Merge(slots.ModelInitialized).Where(slot => slot.Id == StoreItemSettings?.ItemId).Subscribe(Follow));
    }

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        // Without a slot nothing is drawn yet; the subscription in Construct follows it once the
        // inventory adds or initializes one with this id.
        if (_slots.GetModelById(item.ItemId) is { } slot)
        {
            Follow(slot);
        }
    }

    /// <summary>What stands in place of the price where the player would pay for something that he has.</summary>
    protected abstract string? WhyNotForSale(StoreSlotItemSettings onOffer);

    /// <summary>Shows the piece itself.</summary>
    protected abstract void Show(StoreSlotItemSettings onOffer);

    /// <summary>He may have come by the piece elsewhere in the meantime.</summary>
    public override void UpdateView()
    {
        if (_slots.GetModelById(StoreItemSettings?.ItemId) is { } slot)
        {
            Redraw(slot);
        }
    }

    /// <summary>
    /// Title and icon belong to the piece on offer and not to the row, so Show writes them with
    /// each redraw.
    /// </summary>
    protected override string TitleKey(StoreItemSettings item) => "";

    protected override Sprite? FindIcon(StoreItemSettings item) => null;

    protected Node SlotCard()
    {
        var price = Kit.PriceButton(ButtonLook.Gold, out _price, PurchaseItemButtonCommand).Bottom(22);
        _price.AsksAgain = true;
        return Card(
            Kit.Picture("ui/progress_frame").Named("TimeTag").Sized(236, 64).Top(316).Holding(
                Kit.Value(TextLook.SmallNumber).Fill(58, 4, 16, 4).With(_timer = new TimerView()),
                Kit.Icon("ui/clock", 76).Left(-16)),
            price,
            Kit.Text(TextLook.Number.In(Palette.Lime)).AcrossBottom(80, 38, 16).Asleep().Out(out _bought));
    }

    private void Follow(RandomItemStoreSlotModel slot)
    {
        // Purchased is a reactive property and hands its current value to a new subscriber, so
        // subscribing also draws the card for the first time.
        _slotWatch.Disposable = Disposable.Combine(
            slot.RefreshSubject.Subscribe(_ => Redraw(slot)),
            slot.Purchased.Subscribe(_ => Redraw(slot)));
    }

    private void Redraw(RandomItemStoreSlotModel slot)
    {
        // Only the first reward is shown. If the slot has none, the card keeps its last picture.
        var onOffer = slot.Rewards.FirstOrDefault();
        if (onOffer is not null)
        {
            Show(onOffer);
        }

        // A sold slot comes first, whatever else holds: it reads "purchased" even if the player
        // also has enough cards. Null means that the piece is for sale and the price shows.
        ShowBought(slot.Purchased.CurrentValue ? Purchased : onOffer is null ? null : WhyNotForSale(onOffer));

        _timer.Initialize(slot.GetGameTimeTimer);
        // Time that has run out may be negative until the slot refreshes; it is written as 0.
        _timer.UpdateTimerText(Math.Max(0, slot.RemainSecondsToRefreshing.CurrentValue));
        // The amount comes from the slot and the currency from the row, which is set by the time a
        // slot is followed.
        _price.Bind(new PricePair(StoreItemSettings!.PurchaseCurrencyType, new Currency(slot.Price)));
    }

    /// <summary>
    /// Price and text exclude each other, and the command behind the card is switched off along
    /// with the price, so that a sold piece can't be bought there either.
    /// </summary>
    private void ShowBought(string? text)
    {
        var isBought = text is not null;
        _bought.Id = text ?? "";
        _bought.Node.SetActive(isBought);
        _price.Node.SetActive(!isBought);
        PurchaseItemButtonCommandBack.ChangeInteractability(!isBought);
    }
}

public sealed class ManagerShopItemView : BaseSlotShopItemView
{
    private ManagerInventory _managers = null!;

    [Inject]
    public void Construct(ManagerInventory managers, SignalBus signals)
    {
        _managers = managers;

        // A chest from the next shelf may hold the last that he lacked.
        Life.Add(signals.GetStream<ManagerSignals.ExpirienceChanged>().Subscribe(_ => UpdateView()));
    }

    /// <summary>At the top further cards pay in Talent; on the way there they may be more than the levels cost.</summary>
    protected override string? WhyNotForSale(StoreSlotItemSettings onOffer) =>
        _managers.GetModelById(onOffer.ItemId) is { LacksCards: false, IsUpgradeExist: true } ? "enoughCards" : null;

    protected override void Show(StoreSlotItemSettings onOffer)
    {
        Title.Id = onOffer.ItemId + LabelsContainer.NAME_KEY;
        Icon.Sprite = Sprites.GetRewardSprite(RewardTypes.Manager, onOffer.ItemId);
        Back.Sprite = ViewConfig.RarityBackgrounds.Of(_managers.GetSettings(onOffer.ItemId)?.RarityType);
        Amount.Text = _managers.GetModelById(onOffer.ItemId).WriteCards(onOffer.DropAmount);
    }

    [Template]
    private static Node Template() => new ManagerShopItemView().SlotCard();
}

public sealed class ClothShopItemView : BaseSlotShopItemView
{
    private AvatarItemInventory _wardrobe = null!;

    [Inject]
    public void Construct(AvatarItemInventory wardrobe)
    {
        _wardrobe = wardrobe;
        // A piece may also enter the wardrobe from outside this slot, and the price then has to
        // give way to the text.
        Life.Add(wardrobe.InventoryChanged.Subscribe(_ => UpdateView()));
    }

    protected override string? WhyNotForSale(StoreSlotItemSettings onOffer) => _wardrobe.ContainsModel(onOffer.ItemId) ? Purchased : null;

    protected override void Show(StoreSlotItemSettings onOffer)
    {
        Title.Id = onOffer.ItemId + LabelsContainer.NAME_KEY;
        Icon.Sprite = Sprites.GetRewardSprite(RewardTypes.AvatarItem, onOffer.ItemId);
        Back.Sprite = ViewConfig.RarityBackgrounds.Of(_wardrobe.GetSettings(onOffer.ItemId)?.RarityType);
        // A single piece goes without a number; three of them read "x3".
        Amount.Text = onOffer.DropAmount > 1 ? string.Create(CultureInfo.InvariantCulture, $"x{onOffer.DropAmount}") : "";
    }

    [Template]
    private static Node Template()
    {
        var view = new ClothShopItemView();
        var card = view.SlotCard();
        view.WidenTitle();
        return card;
    }
}
