/*
 * Shows the Patrick event: a window with one treasure to open, the price button in it, and the
 * button that belongs to the window. Spawn binds one price to the button's display and to its
 * purchase command, and Despawn unbinds both. CloverPriceButton answers a lack of clovers with an
 * offer of more, and the event button glows while the wallet holds any. Clovers are
 * CurrencyType.Ticket throughout.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Store.Offers;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Live;

/// <summary>Sells treasures for clovers.</summary>
public sealed class GameEventPatrickWindowPresenter
    : BaseGameEventWindowPresenter<GameEventPatrickInventory, GameEventPatrickService, GameEventPatrickModel, GameEventPatrickSettings>
{
    /// <summary>
    /// 7.2 degrees a second, a full turn in 50 seconds. The f matters: whole numbers would divide
    /// to 7.
    /// </summary>
    private const float ShineDegreesPerSecond = 360 / 50f;

    private CloverPriceButton _price = null!;
    private PurchasePatrickRewardButtonCommand _purchase = null!;

    /// <summary>
    /// Needs a model. Its settings are looked up by id; if they are missing, a warning is logged
    /// and neither the price nor the purchase is bound.
    /// </summary>
    protected override void Spawn()
    {
        if (Service.GetGameEventSettings().GetSettings(Model!.Id) is not { } settings)
        {
            PlatformLog.Warning("Couldn't find GameEventPatrickSettings!");
            return;
        }

        // One pair for both calls below, so that the price on the button is the price in the
        // purchase request.
        var price = new PricePair(settings.TreasureCurrency, new Currency(settings.TreasurePrice));
        _price.Bind(price);
        _purchase.Bind(Model.Id, price);
    }

    protected override void Despawn()
    {
        _price.Unbind();
        _purchase.Unbind();
    }

    [Template]
    private static Node Template()
    {
        // The purchase command is created with the view, but the price button only further down,
        // as it needs the money tag that PriceSlab hands out.
        var (view, dress) = (new GameEventPatrickWindowPresenter { _purchase = new PurchasePatrickRewardButtonCommand() }, EventDress.Patrick);
        return Kit.PopUp(dress.Frame(
            1560,
            view.Scene(dress).AcrossTop(SceneHeight),
            new Node("Treasure").Sized(600, 460).Top(SceneHeight + 20).Holding(
                Kit.Icon("ui/rays", 760).Center().With(new TurningView(ShineDegreesPerSecond)),
                dress.Icon("treasure", 420).Center()),
            Kit.WalletCounter(CurrencyType.Ticket).Top(SceneHeight + 470),
            Kit.Text(TextLook.Body.Sized(40), dress.Text("Rules"), wrap: true).Sized(880, 200).Bottom(220),
            Kit.PriceSlab(ButtonLook.Gold, "openTreasure", out var price).With(view._price = new CloverPriceButton(price), view._purchase).Sized(560, 180).Bottom(20))).With(view);
    }
}

/// <summary>Offers a whole bag at once to a player who is short of what treasures cost.</summary>
public sealed class CloverPriceButton(MoneyTagView moneyTag) : GamePriceButton(moneyTag)
{
    private const string Treasure = "Treasure";

    /// <summary>
    /// Opens the same offer whatever is missing; the argument isn't used.
    /// </summary>
    protected override void OfferMore(IViewController views, string missing) =>
        views.ShowView<GetMoreCloverPopupPresenter, GetMoreCloverPopupPresenter.Data>(new(Treasure));
}

/// <summary>Glows while there are clovers to spend.</summary>
public sealed class GameEventPatrickButtonView
    : BaseGameEventButtonView<GameEventPatrickInventory, GameEventPatrickService, GameEventPatrickModel, GameEventPatrickSettings, GameEventPatrickWindowPresenter>
{
    private Node _glow = null!;

    /// <summary>
    /// Needs the glow from Template. Each change of the tickets asks the wallet for the amount
    /// anew. If the wallet has no stream for them, an empty one takes its place and the glow stays
    /// asleep.
    /// </summary>
    [Inject]
    public void Construct(CurrencyService wallet) => Life.Add((wallet.GetCurrencyAsUnitObservable(CurrencyType.Ticket) ?? Observable.Empty<Unit>())
        .Subscribe(_ => _glow.SetActive(wallet.GetCurrency(CurrencyType.Ticket) > Currency.Zero)));

    /// <summary>
    /// Gives the base an empty list, so no final reward is named for this event.
    /// </summary>
    protected override RewardItem[] GetGameEventRewards() => [];

    [Template($"{GameLevel.LeftButtonsFolder}/10_Events")]
    private static Node Template()
    {
        var view = new GameEventPatrickButtonView();
        var button = view.Build(EventDress.Patrick, ButtonLook.Lime).Holding(
            Kit.Picture("ui/glow", Palette.Gold).Sized(230, 230).Center().With(new PulsingView()).Asleep().Out(out view._glow));
        // Puts the glow before the button's other children in their order, although it was added
        // after Build had made them.
        view._glow.SetAsFirstSibling();
        return button;
    }
}
