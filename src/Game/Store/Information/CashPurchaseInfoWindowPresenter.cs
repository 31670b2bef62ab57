/*
 * Shows a cash pack with its price and with the cash it yields at the income of the last song, and
 * lets the player buy it. Fill does the work both for Show and for a reload of the game data,
 * which finds the pack again by the id kept from the last fill. The window closes on the signal of
 * a finished purchase, not on the press of the button. Hide drops the id, the income subscription
 * and the bindings.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Store.Information;

/// <summary>Says how much a pack of cash is worth just now, and sells it.</summary>
public sealed class CashPurchaseInfoWindowPresenter : AnimatedPopUpWithInputView<CashPurchaseInfoWindowPresenter.Data>
{
    /// <summary>
    /// Holds one subscription at a time: a new one disposes the one before, and null just ends it.
    /// It belongs to Life, so it goes with the view as well.
    /// </summary>
    private readonly SerialDisposable _income = new();
    private SongService _songs = null!;
    private SpriteResourcesService _sprites = null!;
    /// <summary>
    /// The pack on show, or null once the window is hidden; a data reload looks the row up by it.
    /// </summary>
    private string? _packId;
    private Image _icon = null!;
    private MoneyTagView _amount = null!;
    private GamePriceButton _price = null!;
    private PurchaseItemButtonCommand _purchase = null!;

    [Inject]
    public void Construct(SongService songs, SpriteResourcesService sprites, SignalBus signals, IViewController views, StoreItemSettingsRegistry shop)
    {
        (_songs, _sprites) = (songs, sprites);
        Life.Add(_income);
        // A purchase from any other part of the shop leaves the window open, as the signal is
        // filtered by store type.
        Life.Add(signals.GetStream<GameSignals.ShopItemPurchased>().Where(purchase => purchase.StoreType == StoreTypes.SpecialCoins)
            .Subscribe(_ => views.HideView<CashPurchaseInfoWindowPresenter>()));
        // The id is read when the signal comes, not when this is set up. If the new tables lack
        // the pack, nothing is filled and the window keeps the old values.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Select(_ => shop.GetById(_packId)).Where(pack => pack is not null).Subscribe(pack => Fill(pack!)));
    }

    public override void Show(Data data)
    {
        Fill(data.StoreSettings);
        base.Show(data);
    }

    private void Fill(StoreItemSettings pack)
    {
        _packId = pack.Id;
        _icon.Sprite = _sprites.GetSprite(PathContainer.RESOURCES_FOLDER_STORE_SPRITES + pack.Id);
        // The cash is worked out again whenever the income changes while the window is open, so
        // the number follows the income. The emitted value serves as a trigger, and the income is
        // read from the service.
        _income.Disposable = _songs.LastSongIncomeProperty.Subscribe(
            _ => _amount.Init(CurrencyType.Cash, GameDataHelper.CalculateCashByConcert(_songs.LastSongIncome, pack.Amount)));
        _price.Bind(new PricePair(pack.PurchaseCurrencyType, new Currency(pack.PurchasePrice)));
        _purchase.Bind(StoreTypes.SpecialCoins, pack.Id);
    }

    /// <summary>
    /// The id and the subscription go before the base class hides the window, so that neither a
    /// change of income nor a reload goes on filling it for the old pack.
    /// </summary>
    public override void Hide()
    {
        _packId = null;
        _income.Disposable = null;
        _price.Unbind();
        _purchase.Unbind();
        base.Hide();
    }

    [Template]
    private static Node Template()
    {
        // The command has to exist before the tree is built, because the price button takes it as
        // an argument.
        var view = new CashPurchaseInfoWindowPresenter { _purchase = new PurchaseItemButtonCommand() };
        return Kit.PopUp(Kit.WindowFrame(
            "cashPackTitle",
            Kit.Icon(size: 320).Top(10).Out(out view._icon),
            Kit.MoneyTag(TextLook.Title.Sized(76), out view._amount).AcrossTop(100, 340),
            Kit.Text(TextLook.Body, "cashPackDescription", wrap: true).AcrossTop(180, 450, 30),
            Kit.PriceButton(ButtonLook.Gold, "buyCash", out view._price, view._purchase).Sized(520, 170).Bottom()).Sized(960, 1080).Center()).With(view);
    }

    /// <param name="StoreSettings">The pack's row in the shop.</param>
    public sealed record Data(StoreItemSettings StoreSettings);
}
