/*
 * Sells the game's products through a confirmation slip and reports to the listener after short
 * delays. Initialize must come first, as it sets the listener and fills the shelf that purchases
 * and deliveries look products up in. An agreed purchase is stored as unfinished, then delivered
 * with a receipt, and stays stored until Complete is called with its transaction id. Sales left
 * over are delivered again at the next successful start. A stored fault setting can make the store
 * refuse, delay or spoil these steps.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Store.Products;
using Korvalith.LocalServices.Backend;
using R3;

namespace Korvalith.LocalServices.Store;

/// <summary>
/// The store of a desktop. It asks before it sells, takes no money, and like any other remembers what it sold until the game has it safe.
/// </summary>
public sealed class LocalStore(Stage stage, IPreferences preferences, ReceiptSeal receipts, LocalizationService texts, GameData balance) : IPlatformStore, IDisposable
{
    /// <summary>The stored setting that names a <see cref="StoreFault"/>.</summary>
    public const string FaultKey = "StoreFault";

    private const string UnfinishedKey = "LocalStoreUnfinished";

    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(0.1);
    private static readonly TimeSpan SlowAnswer = TimeSpan.FromSeconds(8);
    private static readonly TimeSpan LateDelivery = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Holds the waiting answers, so that disposing the store cancels them. A sale cancelled this
    /// way is still among the unfinished ones.
    /// </summary>
    private readonly CompositeDisposable _answers = [];
    /// <summary>
    /// Keyed by SKU, with the payload id beside the product because names and pictures are looked
    /// up by it. A repeated SKU replaces the earlier row.
    /// </summary>
    private readonly Dictionary<string, (StoreProduct Product, string Id)> _shelf = [];
    private IPlatformStoreListener _listener = null!;

    /// <summary>
    /// Read from the settings at each use, so a change takes effect at the next step of a purchase
    /// under way. A missing or unknown name means no fault.
    /// </summary>
    private StoreFault Fault => Enum.TryParse<StoreFault>(preferences.GetString(FaultKey), out var fault) ? fault : StoreFault.None;

    public void Initialize(IReadOnlyList<IAPSettings> products, IPlatformStoreListener listener)
    {
        _listener = listener;
        var prices = new PriceList(balance);
        foreach (var product in products)
        {
            _shelf[product.SKU] = (new StoreProduct(product.SKU, texts.GetText(NameKeyOf(product.PayloadId)), prices.PriceOf(product.PayloadId), PriceList.Currency), product.PayloadId);
        }

        Answer(Moment, () =>
        {
            if (Fault == StoreFault.Closed)
            {
                listener.OnInitializeFailed("PurchasingUnavailable");
                return;
            }

            listener.OnInitialized([.. _shelf.Values.Select(row => row.Product)]);
            // Comes after OnInitialized so that the listener has the products before the
            // purchases. The loop runs over one loaded array, so a Complete during a delivery
            // doesn't disturb it.
            Array.ForEach(Unfinished, Deliver);
        });
    }

    public void StartPurchase(string sku)
    {
        if (_shelf.TryGetValue(sku, out var row))
        {
            stage.Persistent.Children.Add(CheckoutSlip.Build(
                row.Product, NameKeyOf(row.Id), FindPicture(row.Id), agreed => Answer(Moment, () => Close(row.Product, agreed))));
        }
        else
        {
            // An unknown SKU still gets an answer, with a makeshift product that bears the SKU as
            // its name and a price of 0.
            Answer(Moment, () => _listener.OnPurchaseFailed(new StoreProduct(sku, sku, 0, PriceList.Currency), "ProductUnavailable"));
        }
    }

    /// <summary>
    /// Removes the sale from the stored list, which ends its redelivery. An id that isn't there
    /// leaves the list as it was.
    /// </summary>
    public void Complete(string transactionId) => Unfinished = Array.FindAll(Unfinished, sale => sale.TransactionId != transactionId);

    public void Dispose() => _answers.Dispose();

    private Sale[] Unfinished
    {
        // Drops empty entries and those without a SKU or transaction id, so the rest of the code
        // can rely on both.
        get => [.. preferences.LoadObjects<Sale?>(UnfinishedKey).OfType<Sale>().Where(sale => sale is { Sku: not null, TransactionId: not null })];
        set => preferences.SaveObjects(value, UnfinishedKey);
    }

    private void Close(StoreProduct product, bool agreed)
    {
        if (!agreed || Fault == StoreFault.Declined)
        {
            // A refusal by the player is reported as cancelled even while the declined fault is
            // set.
            _listener.OnPurchaseFailed(product, agreed ? "PaymentDeclined" : IPlatformStoreListener.Cancelled);
            return;
        }

        var sale = new Sale(product.Sku, Guid.NewGuid().ToString("N"));
        // Stored before the delivery is scheduled. If the game ends during the wait, the sale is
        // found again at the next start.
        Unfinished = [.. Unfinished, sale];
        if (Fault == StoreFault.Late)
        {
            _listener.OnPurchaseDeferred(product);
        }

        // The delay adds to the moment already spent after the slip's answer: a slow purchase
        // arrives about 8.1 seconds after the click, a late one after about 30.1.
        Answer(Fault switch { StoreFault.Late => LateDelivery, StoreFault.Slow => SlowAnswer, _ => Moment }, () => Deliver(sale));
    }

    private void Deliver(Sale sale)
    {
        // A sale whose product is no longer on the shelf is passed over but stays stored, so it is
        // delivered once the product is back.
        if (_shelf.TryGetValue(sale.Sku, out var row))
        {
            // A redelivered sale keeps its transaction id but gets a newly issued receipt. Under
            // the forged fault the receipt doesn't name the product sold.
            var receipt = receipts.Issue(Fault == StoreFault.Forged ? "" : sale.Sku, sale.TransactionId);
            _listener.ProcessPurchase(new StorePurchase(sale.TransactionId, receipt, row.Product));
        }
    }

    private void Answer(TimeSpan delay, Action answer) => _answers.Add(Observable.Timer(delay).Subscribe(_ => answer()));

    /// <summary>That of the card in the shop; offers have the picture of their chest, and packs that of their currency.</summary>
    private Sprite? FindPicture(string payloadId)
    {
        var offer = Array.Find(balance.GameOffers!, offer => offer!.Id == payloadId);
        var pack = Array.Find(balance.CurrencyOffer!, pack => pack!.Id == payloadId);
        var chest = Array.Find(balance.Chests!, chest => chest!.Id == offer?.ChestId);
        // Ordered from the product's own picture to the general one of the shop tab. The first
        // that exists wins, and null is returned if none does.
        string[] paths = [$"Store/{payloadId}", $"GameOffers/{payloadId}", $"Chests/{chest?.SkinName}", $"currency/{pack?.GainCurrencyType}", "tabs/Shop"];
        return paths.Select(stage.Sprites.Find).FirstOrDefault(picture => picture is not null);
    }

    private static string NameKeyOf(string payloadId) => payloadId + LabelsContainer.NAME_KEY;

    /// <summary>
    /// Saved in the settings under these property names, so renaming one makes stored sales
    /// unreadable and they are filtered out on loading.
    /// </summary>
    private sealed record Sale(string Sku, string TransactionId);
}
