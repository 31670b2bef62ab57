/*
 * The card of a pack that holds several rewards and changes with its slot. Initialize finds the
 * slot by the row's ItemId and Follow subscribes to it; Redraw then works out title, picture,
 * manager, chest cards, currencies, time and price from the slot's rewards. Whether the pack is
 * sold is handled apart from that, by ShowBought, which listens to the slot's Purchased. Opening
 * the shop or a change in the managers' experience redraws the card, while a new song income
 * rewrites just the currencies.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Store.Products;
using Korvalith.Game.Store.Slots;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Shop;

/// <summary>Several things in one pack, until the next pack has its turn.</summary>
public sealed class SpecialOfferShopItemView : BaseShopItemView
{
    private const double AmountTolerance = 0.5;

    /// <summary>
    /// Holds the subscriptions to the current slot; assigning new ones disposes the old.
    /// </summary>
    private readonly SerialDisposable _slotWatch = new();
    /// <summary>
    /// Borrowed from the pool for the current chest, and given back before the next ones are taken.
    /// </summary>
    private readonly List<ManagerChestCardView> _cards = [];
    /// <summary>
    /// Buys through the real-money button, while the button for game currency uses the inherited
    /// command. ShowPrice decides which of the two is visible.
    /// </summary>
    private readonly PurchaseItemButtonCommand _purchaseReal = new();
    /// <summary>
    /// Bound only while the pack holds a chest.
    /// </summary>
    private readonly CustomActionButtonCommand _explainChest = new();
    private RandomGroupStoreSlotInventory _slots = null!;
    private ManagerInventory _managers = null!;
    private SongService _songs = null!;
    private GeneralPool _pool = null!;
    private LootboxService _lootboxes = null!;
    private IAPSettingsRegistry _products = null!;
    private Node _cardHolder = null!;
    private Node _manager = null!;
    private Image _managerPicture = null!;
    private LocalizationText _managerName = null!;
    private LocalizationText _managerAmount = null!;
    private Label _currencies = null!;
    private TimerView _timer = null!;
    private GamePriceButton _gamePrice = null!;
    private ButtonWithPriceView _realPrice = null!;
    private Node _bought = null!;
    private IViewController _views = null!;

    protected override AbstractButtonCommand CardCommand => _explainChest;

    [Inject]
    public void Construct(
        RandomGroupStoreSlotInventory slots,
        ManagerInventory managers,
        SongService songs,
        GeneralPool pool,
        LootboxService lootboxes,
        IAPSettingsRegistry products,
        IViewController views,
        SignalBus signals)
    {
        (_slots, _managers, _songs, _pool, _lootboxes, _products, _views) = (slots, managers, songs, pool, lootboxes, products, views);
        Life.Add(_slotWatch);
        // The inventory may bring another model for the same slot. Follow then moves the card over
        // to it; slots of other rows are filtered out.
        Life.Add(slots.ModelAdded.Merge(slots.ModelInitialized).Where(slot => slot.Id == StoreItemSettings?.ItemId).Subscribe(Follow));
        Life.Add(signals.GetStream<SignalsToView.SelectScreenRequest>().Where(request => request.ScreenType == ScreenType.Shop).Subscribe(_ => UpdateView()));
        Life.Add(signals.GetStream<ManagerSignals.ExpirienceChanged>().Subscribe(_ => UpdateView()));
    }

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        // Two ids are at work here: the row's Id says what is bought, its ItemId which slot
        // supplies the contents.
        _purchaseReal.Bind(storeType, item.Id);
        if (_slots.GetModelById(item.ItemId) is { } slot)
        {
            Follow(slot);
        }
    }

    /// <summary>The cash in it has grown with the songs since.</summary>
    public override void UpdateView()
    {
        if (_slots.GetModelById(StoreItemSettings?.ItemId) is { } slot)
        {
            Redraw(slot);
        }
    }

    /// <summary>
    /// The title is named after the slot's group and the icon after its rewards, both of which
    /// change with the slot, so Redraw sets them.
    /// </summary>
    protected override string TitleKey(StoreItemSettings item) => "";

    protected override Sprite? FindIcon(StoreItemSettings item) => null;

    private void Follow(RandomGroupStoreSlotModel slot)
    {
        _slotWatch.Disposable = Disposable.Combine(
            slot.RefreshSubject.Subscribe(_ => Redraw(slot)),
            slot.Purchased.Subscribe(ShowBought),
            _songs.LastSongIncomeProperty.Subscribe(_ => WriteCurrencies(slot.Rewards)));
        // Needed on top of the subscriptions: Purchased hands over its current value at once, but
        // that only reaches ShowBought, and the contents would wait for the next refresh.
        Redraw(slot);
    }

    private void Redraw(RandomGroupStoreSlotModel slot)
    {
        var rewards = slot.Rewards;
        // An empty slot leaves the card as it was; rewards[0] below counts on there being at least
        // one.
        if (rewards.Length == 0)
        {
            return;
        }

        // Takes the first chest and the first manager, or null where the pack has none.
        var chest = Array.Find(rewards, reward => reward.RewardType == RewardTypes.Lootbox);
        var manager = Array.Find(rewards, reward => reward.RewardType == RewardTypes.Manager);
        Title.Id = slot.GroupId + LabelsContainer.NAME_KEY;
        // The chest is the main picture wherever it stands in the pack; without one it is the
        // first reward. Currency and then chest shows the chest, currency and then manager shows
        // the currency.
        Icon.Sprite = (chest ?? rewards[0]) is { } main ? Sprites.GetRewardSprite(main.RewardType, main.ItemId) : null;
        // Goes before ShowCards, which reads whether the manager is showing.
        ShowManager(manager);
        ShowCards(chest?.ItemId);
        WriteCurrencies(rewards);
        _timer.Initialize(slot.GetGameTimeTimer);
        _timer.UpdateTimerText(Math.Max(0, slot.RemainSecondsToRefreshing.CurrentValue));
        ShowPrice(slot);
    }

    private void ShowCards(string? chestId)
    {
        // Redraw runs many times for the same pack, so the old cards go back first or they would
        // pile up in the row.
        _pool.DespawnAll(_cards);
        // Otherwise a pack without a chest would still open the window of the previous one's
        // chest.
        _explainChest.Unbind();
        if (chestId is not null)
        {
            _explainChest.Bind(() => _views.ShowView<ChestInfoWindowPresenter, ChestInfoWindowPresenter.Data>(new(chestId, chestId + LabelsContainer.NAME_KEY)));
            _pool.SpawnEnumViews<RarityTypes, ManagerChestCardView>(
                rarity => _lootboxes.GetAverageValue(RewardTypes.Manager, rarity, chestId), _cards, _cardHolder, AmountTolerance);
        }

        // The manager's card lies within this holder, so the holder stays visible for a manager
        // even if no chest cards were spawned.
        _cardHolder.SetActive(_cards.Count > 0 || _manager.ActiveSelf);
    }

    private void ShowManager(StoreSlotItemSettings? manager)
    {
        _manager.SetActive(manager is not null);
        if (manager is not null)
        {
            _managerPicture.Sprite = Sprites.GetRewardSprite(RewardTypes.Manager, manager.ItemId);
            _managerName.Id = manager.ItemId + LabelsContainer.NAME_KEY;
            // Null fails the pattern below, so a manager without a model shows the number of
            // cards. One that can still be upgraded and lacks no cards shows the text for enough
            // cards instead.
            var owned = _managers.GetModelById(manager.ItemId);
            _managerAmount.SetCustom(texts => owned is { LacksCards: false, IsUpgradeExist: true } ? texts.GetText("enoughCards") : owned.WriteCards(manager.DropAmount));
        }
    }

    /// <summary>
    /// One piece of text for each currency in the pack, parted by two spaces. Empty ones are
    /// dropped before joining, so they leave no double gap.
    /// </summary>
    private void WriteCurrencies(StoreSlotItemSettings[] rewards) =>
        _currencies.Text = string.Join("  ", rewards.Where(reward => reward.RewardType == RewardTypes.Currency).Select(Line).Where(line => line.Length > 0));

    private string Line(StoreSlotItemSettings reward)
    {
        // The gain is worked out from the latest song income, which is why Follow rewrites this
        // text when the income changes.
        var gain = new RewardItem(reward, _songs.LastSongIncome).RewardGain;
        // A currency without a look of its own, or a gain of zero, gives an empty text, which
        // WriteCurrencies leaves out.
        return ViewConfig.GetCurrencyInfo(reward.ItemId.ToEnum(CurrencyType.Nope)) is { } look && !gain.IsZero()
            ? gain.ToAbbreviation(look.Currency).AddIconAndColor(look) : "";
    }

    private void ShowPrice(RandomGroupStoreSlotModel slot)
    {
        var item = StoreItemSettings!;
        var isReal = item.PurchaseCurrencyType == CurrencyType.Real;
        _realPrice.Node.SetActive(isReal);
        _gamePrice.Node.SetActive(!isReal);
        if (isReal)
        {
            // The product is looked up by the slot's group, since the same row sells a different
            // pack each time. If none is found, or it has no local price, the row's own price is
            // shown.
            _realPrice.BindToPrice(item.PurchaseCurrencyText, _products.FindByPayload(slot.GroupId)?.LocalPrice ?? item.PurchasePrice);
        }
        else
        {
            _gamePrice.Bind(new PricePair(item.PurchaseCurrencyType, new Currency(slot.Price)), slot.GroupId);
        }
    }

    private void ShowBought(bool isBought)
    {
        _bought.SetActive(isBought);
        // Hides the parent that holds both price buttons, so the choice that ShowPrice made
        // between them stays as it is.
        _gamePrice.Node.Parent!.SetActive(!isBought);
    }

    [Template]
    private static Node Template()
    {
        var view = new SpecialOfferShopItemView();
        var card = view.Banner(
            Kit.Row(14).Sized(680, 220).TopRight(28, 116).Out(out view._cardHolder).Holding(
                Kit.Card(width: 250, height: 220).Named("Manager").Out(out view._manager).Holding(
                    Kit.Icon(size: 112).Top(10).Out(out view._managerPicture),
                    Kit.Text(TextLook.Note.Sized(32)).AcrossBottom(42, 58, 18).Out(out view._managerName),
                    Kit.Text(TextLook.Name).AcrossBottom(48, 16, 18).Out(out view._managerAmount))),
            Kit.Value(TextLook.Heading.Left).Sized(400, 76).BottomLeft(366, 44).Out(out view._currencies),
            Kit.Picture("ui/progress_frame").Named("TimeTag").Sized(240, 68).TopRight(28, 28).Holding(
                Kit.Value(TextLook.SmallNumber).Fill(62, 4, 16, 4).With(view._timer = new TimerView()),
                Kit.Icon("ui/clock", 80).Left(-16)),
            new Node("Price").Sized(270, 124).BottomRight(24, 26).Holding(
                Kit.PriceButton(ButtonLook.Gold, out view._gamePrice, view.PurchaseItemButtonCommand).Fill(),
                Kit.PriceButton(ButtonLook.Lime, out view._realPrice, view._purchaseReal).Fill()),
            Kit.Text(TextLook.Heading.In(Palette.Lime), "purchased").Sized(300, 90).BottomRight(20, 40).Asleep().Out(out view._bought));
        view.Title.Node.Sized(390, 74).TopLeft(366, 24);
        return card;
    }
}
