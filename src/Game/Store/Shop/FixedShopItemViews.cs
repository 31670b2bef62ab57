/*
 * Cards for shop rows whose goods are set by the row itself: chests, gold, event tickets and cash.
 * Each template creates its view, builds the card around it and receives the parts through out
 * arguments; Initialize fills those parts later, after the base has taken the row. The gold and
 * cash cards also override UpdateView, because what they show depends on the player too: whether
 * the pack was bought before, and what the last song earned.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Store.Information;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Shop;

public sealed class ChestShopItemView : BaseShopItemView
{
    private GamePriceButton _price = null!;

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        _price.Bind(PriceOf(item));
    }

    protected override string TitleKey(StoreItemSettings item) => item.ItemId + LabelsContainer.NAME_KEY;

    protected override Sprite? FindIcon(StoreItemSettings item) => Sprites.GetRewardSprite(RewardTypes.Lootbox, item.ItemId);

    [Template]
    private static Node Template()
    {
        var view = new ChestShopItemView();
        var card = view.Card(Kit.PriceButton(ButtonLook.Gold, out view._price, view.PurchaseItemButtonCommand).Bottom(22));
        // The button comes into being while the arguments of Card are evaluated, so this can't
        // move above that call.
        view._price.AsksAgain = true;
        return card;
    }
}

/// <summary>A pack of gold, which gives twice as much the first time.</summary>
public sealed class HardCoinsShopItemView : BaseShopItemView
{
    private StoreService _store = null!;
    private ButtonWithPriceView _price = null!;
    private Node _doubleTag = null!;
    private LocalizationText _doubleText = null!;

    [Inject]
    public void Construct(StoreService store) => _store = store;

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        // Works on what the base call left in Amount: "500" becomes "x500", and an empty amount
        // stays empty instead of showing a lone x. A department initializes a row again while it
        // is on show, so this relies on the base writing the amount afresh each time.
        Amount.Text = Amount.Text.Length > 0 ? $"x{Amount.Text}" : "";
        _doubleText.SetFormat("firstBuy", item.Amount * 2);
        _price.BindToPrice(item.PurchaseCurrencyText, item.PurchasePrice);
        // Needs the Id that the base call has set, as the tag is looked up by it.
        UpdateView();
    }

    public override void UpdateView() => _doubleTag.SetActive(!_store.IsPurchasedOnceById(Id));

    [Template]
    private static Node Template()
    {
        var view = new HardCoinsShopItemView();
        return view.Card(
            Kit.Picture("ui/rounded", Palette.Coral).Named("DoubleTag").AcrossTop(54, 312, 26).Out(out view._doubleTag)
                .Holding(Kit.Text(TextLook.SmallNumber).Fill(10, 2, 10, 2).Out(out view._doubleText)),
            Kit.PriceButton(ButtonLook.Lime, out view._price, view.PurchaseItemButtonCommand).Bottom(22));
    }
}

/// <summary>A pack of what an event is played with.</summary>
public sealed class TicketsItemView : BaseShopItemView
{
    private readonly TextHintButtonCommand _hint = new();
    private GamePriceButton _price = null!;

    protected override AbstractButtonCommand CardCommand => _hint;

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        Amount.Text = Amount.Text.Length > 0 ? $"x{Amount.Text}" : "";
        _price.Bind(PriceOf(item));
        // The hint follows from the currency that the row's ItemId names, with Nope passed along
        // as the default.
        _hint.Initialize(item.ItemId.ToEnum(CurrencyType.Nope).ToTextHintType());
    }

    [Template]
    private static Node Template()
    {
        var view = new TicketsItemView();
        return view.Card(Kit.PriceButton(ButtonLook.Gold, out view._price, view.PurchaseItemButtonCommand).Bottom(22));
    }
}

/// <summary>A pack of cash, worth so many songs.</summary>
public sealed class SpecialCoinsShopItemView : BaseShopItemView
{
    /// <summary>
    /// Holds one subscription at a time: initializing the card again disposes the previous one, so
    /// they don't pile up.
    /// </summary>
    private readonly SerialDisposable _income = new();
    /// <summary>
    /// Takes the place of the purchase command on the price button, so a press there opens the
    /// window about the pack, just as a press on the card does.
    /// </summary>
    private readonly CustomActionButtonCommand _info = new();
    private readonly CustomActionButtonCommand _infoBack = new();
    private SongService _songs = null!;
    private IViewController _views = null!;
    private GamePriceButton _price = null!;
    private double _songsInPack;

    protected override AbstractButtonCommand CardCommand => _infoBack;

    [Inject]
    public void Construct(SongService songs, IViewController views)
    {
        (_songs, _views) = (songs, views);
        Life.Add(_income);
    }

    public override void Initialize(StoreTypes storeType, StoreItemSettings item)
    {
        base.Initialize(storeType, item);
        _price.Bind(PriceOf(item));
        _info.Bind(Explain);
        _infoBack.Bind(Explain);
        // Set before subscribing, since a property that hands over its current value at once runs
        // UpdateView straight away, and that reads this field.
        _songsInPack = item.Amount;
        _income.Disposable = _songs.LastSongIncomeProperty.Subscribe(_ => UpdateView());

        void Explain() => _views.ShowView<CashPurchaseInfoWindowPresenter, CashPurchaseInfoWindowPresenter.Data>(new(item));
    }

    /// <summary>
    /// The row's amount counts songs, so the card shows the cash they are worth at the latest
    /// income, and is written again whenever that income changes.
    /// </summary>
    public override void UpdateView() =>
        Amount.Text = GameDataHelper.CalculateCashByConcert(_songs.LastSongIncome, _songsInPack).ToAbbreviation(CurrencyType.Cash);

    [Template]
    private static Node Template()
    {
        var view = new SpecialCoinsShopItemView();
        var card = view.Card(Kit.PriceButton(ButtonLook.Gold, out view._price, view._info).Bottom(22));
        view._price.AsksAgain = true;
        return card;
    }
}
