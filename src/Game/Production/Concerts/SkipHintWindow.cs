/*
 * Shared body of the hints that sell a shortcut. A subclass supplies the price and a stream that
 * tells when to look at it again, and its template calls Build to lay out the window and connect
 * the buttons. Show binds both purchase commands to the current concert and follows the price
 * until Hide. Of the two buttons, one with a price and one for free, ShowPrice leaves just one
 * visible.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Asks whether the player would rather pay than wait. Its price follows what is left to wait for.</summary>
[AttributeViewType(ViewType.Hint)]
public abstract class SkipHintWindow<TCommand, TRequest> : BaseAnimatedView<FadeViewAnimation>
    where TCommand : SignalClassParamButtonCommand<TRequest, string>, new()
    where TRequest : class, ISignalClassParam<string>, new()
{
    /// <summary>
    /// Each button has a command of its own: this one belongs to the button with the price, the
    /// next to the free one. Both carry the same concert id.
    /// </summary>
    private readonly TCommand _purchase = new();
    private readonly TCommand _freePurchase = new();
    /// <summary>
    /// Filled by Show and emptied by Hide, so the price is followed only while the window is open.
    /// </summary>
    private readonly SerialDisposable _priceChanges = new();
    private GamePriceButton _price = null!;
    private Node _free = null!;

    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    protected SkipPrices Prices { get; private set; } = null!;

    protected ConcertService Concerts { get; private set; } = null!;

    /// <summary>Emits at once and whenever the price may have changed.</summary>
    protected abstract Observable<Unit> PriceChanges { get; }

    protected abstract PricePair Price { get; }

    [Inject]
    public void Construct(SkipPrices prices, ConcertService concerts, SignalBus signals)
    {
        (Prices, Concerts) = (prices, concerts);
        Life.Add(_priceChanges);
        // Loaded data may change the price without an emission from PriceChanges, so an open
        // window looks again. A closed one gets its price at the next Show.
        Life.Add(signals.GetStream<ProgressSignals.GameDataLoaded>().Where(_ => IsShown).Subscribe(_ => ShowPrice(Price)));
    }

    public override void Show()
    {
        base.Show();
        // The id is taken anew at each Show, as the current concert may have changed since the
        // last one. Without settings it is null.
        _purchase.Bind(Concerts.CurrentConcertSettings?.Id);
        _freePurchase.Bind(Concerts.CurrentConcertSettings?.Id);
        // PriceChanges emits on subscription, so the right button is chosen before Show returns.
        _priceChanges.Disposable = PriceChanges.Subscribe(_ => ShowPrice(Price));
    }

    public override void Hide()
    {
        _priceChanges.Disposable = null;
        base.Hide();
    }

    protected override void InitializeAnimation() => Animation = new FastFadeViewAnimation(Node.Need<CanvasGroup>());

    /// <summary>
    /// Fills the window's private button fields while it builds the nodes, so it must run before
    /// ShowPrice. The key makes the names of the texts: "skipAlbums" leads to skipAlbumsTitle,
    /// skipAlbumsText and skipAlbumsButton.
    /// </summary>
    protected static Node Build(SkipHintWindow<TCommand, TRequest> window, string key, string icon)
    {
        var buy = Kit.PriceButton(ButtonLook.Gold, $"{key}Button", out window._price, window._purchase).Sized(460, 170);
        return Kit.PopUp(Kit.MessageFrame(
            Kit.WindowTitle($"{key}Title"),
            Kit.Icon(icon, 190),
            Kit.Paragraph(TextLook.Body.Sized(42), $"{key}Text").Sized(760, 60),
            buy,
            Kit.Button(ButtonLook.Gold, "skipFree").Sized(460, 170).Out(out window._free).With(window._freePurchase)).Sized(900, 780).Holding(Kit.CloseButton())).With(window);
    }

    private void ShowPrice(PricePair price)
    {
        // A price of zero swaps the price button for the free one, and a later price above zero
        // swaps them back.
        var isFree = price.Amount.IsZero();
        _price.Node.SetActive(!isFree);
        _free.SetActive(isFree);
        _price.Bind(price);
    }
}
