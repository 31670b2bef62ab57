/*
 * Carries a real-money purchase from the counter to its end. Purchase remembers the buyer and asks
 * the platform's store; ProcessPurchase wraps the answer in a PendingPurchase, has it saved and
 * sends the receipt to the backend. Conclude takes the verdict or the timeout and either lets the
 * waiting buyer have the goods or marks the purchase as owed for DeliverPurchasesRule. Separately,
 * the store is told that a purchase is complete once a saved progress contains it. Loading the
 * progress must come before Resume, which opens the store and picks up unfinished purchases.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.SignIn;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Statistics;
using R3;

namespace Korvalith.Game.Store.Products;

/// <summary>
/// Buys in the platform's store and lets the backend judge the receipts. Who paid gets the goods unless the backend says no: a backend that is
/// slow or away is asked again later. Every purchase is kept with the progress until it is over, so that whatever ends the program in between,
/// the goods come exactly once.
/// </summary>
public sealed class VornicIAPService(
    SignalBus signals,
    IPlatformStore store,
    IAPSettingsRegistry products,
    INetworkDataService backend,
    GameConfig config,
    StatisticService statistics,
    IdentificationService identification,
    AuthHelper device)
    : IIAPStoreService, IPlatformStoreListener, IPlayerStateInitializer, IInitializable, IDisposable
{
    /// <summary>
    /// Only 200 and 400 count as a verdict. With any other status, or none, the purchase stays
    /// unchecked and is asked about again.
    /// </summary>
    private const int Accepted = 200;
    private const int Rejected = 400;
    private const int Unauthorized = 401;

    private static readonly TimeSpan SendInterval = TimeSpan.FromSeconds(20);
    /// <summary>
    /// Shorter than the send interval, so a request sent by one retry has timed out before the next
    /// retry is due.
    /// </summary>
    private static readonly TimeSpan ValidationTimeout = TimeSpan.FromSeconds(10);

    /// <summary>Nobody stands longer at a checkout; a store that stays silent mustn't hold up anything else.</summary>
    private static readonly TimeSpan LongestCheckout = TimeSpan.FromMinutes(10);

    /// <summary>
    /// Replays the product list and the completion to those who subscribe after the store has
    /// opened.
    /// </summary>
    private readonly ReplaySubject<IReadOnlyList<StoreProduct>> _initialized = new(1);
    private readonly SerialDisposable _retries = new();
    /// <summary>
    /// SKUs that the player agreed to buy but whose payment is still open. The purchase or its
    /// failure takes them out again.
    /// </summary>
    private readonly HashSet<string> _deferred = [];

    /// <summary>Those that are under way, and all that were made since the start.</summary>
    private List<PendingPurchase> _purchases = [];
    /// <summary>
    /// There is one place at the counter. The store's answers are matched to it by SKU, and the
    /// timestamp limits how long it can hold up a choice of progress.
    /// </summary>
    private (string Sku, Subject<bool> Result, long Since)? _buyer;
    private bool _isOpening;

    public IReadOnlyList<StoreProduct>? Products { get; private set; }

    public Observable<IReadOnlyList<StoreProduct>> InitializeResultSubject => _initialized;

    /// <summary>The purchases that nobody waited for and that are still to be handed over.</summary>
    public IEnumerable<PendingPurchase> Owed => _purchases.Where(purchase => purchase.IsOwed);

    public void Initialize()
    {
        signals.Subscribe<StoreSignals.TryPurchase>(request => Purchase(request.ItemId));
        signals.Subscribe<ProgressSignals.PlayerDataSaved>(OnSaved);
        signals.Subscribe<ProgressSignals.LoadPlayerData>(Resume);
        // Only ever adds a reason to wait, so it doesn't undo what another subscriber has set.
        signals.Subscribe<ProgressSignals.ProgressChoiceDue>(choice => choice.MustWait |= IsServing);
    }

    public bool IsOnItsWay(string itemId) =>
        _deferred.Contains(itemId) || _purchases.Exists(purchase => purchase.Sku == itemId && !purchase.IsSettled);

    public Observable<bool> Purchase(string itemId)
    {
        // Whoever still stands at the counter gets a failure first, since his result would
        // otherwise never end once the place is taken.
        Dismiss(new PurchaseCancelledException("Another purchase was started"));
        if (Products is null)
        {
            return Observable.ReturnOnCompleted<bool>(Result.Failure(new PurchaseFailedException("The store is closed")));
        }

        var result = new Subject<bool>();
        _buyer = (itemId, result, Time.GetTimestamp());
        store.StartPurchase(itemId);
        return result;
    }

    public void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        Print($"Vornic IAP list was loaded successfully: {string.Join(", ", products.Select(product => product.Sku))}");
        Products = products;
        // Must follow the assignment of Products, because CompleteSaved does nothing while that is
        // null. It catches up on purchases that were loaded before the store opened.
        CompleteSaved();
        _initialized.OnNext(products);
        _initialized.OnCompleted();
    }

    public void OnInitializeFailed(string reason) => PlatformLog.Warning($"[VornicIAPService] Initialization failed {reason}");

    public void ProcessPurchase(StorePurchase purchase)
    {
        // The store tells of a known transaction again when it doesn't have the completion. The
        // purchase is only confirmed once more, now if it is saved or else after the next save; no
        // second one is made, so the goods aren't given twice.
        if (_purchases.Find(known => known.TransactionId == purchase.TransactionId) is { } known)
        {
            known.IsCompleted = false;
            CompleteSaved();
            return;
        }

        _deferred.Remove(purchase.Product.Sku);
        var pending = new PendingPurchase(Describe(purchase));
        // Without a matching buyer, such as after a deferred payment or a restart, Buyer stays
        // null and the purchase becomes owed on approval.
        if (_buyer is { } buyer && buyer.Sku == purchase.Product.Sku)
        {
            pending.Buyer = buyer.Result;
            _buyer = null;
        }

        _purchases.Add(pending);
        RequestSave();
        Print($"Sending data for validation for Product: {purchase.Product.Title}, Transaction: {purchase.TransactionId}");
        Validate(pending);
    }

    public void OnPurchaseFailed(StoreProduct product, string reason)
    {
        var message = $"Purchase of {product.Title} is failed because of {reason}";
        PlatformLog.Warning($"[VornicIAPService] {message}");
        _deferred.Remove(product.Sku);
        if (_buyer?.Sku == product.Sku)
        {
            Dismiss(reason == IPlatformStoreListener.Cancelled ? new PurchaseCancelledException(message) : new PurchaseFailedException(message));
        }
    }

    public void OnPurchaseDeferred(StoreProduct product)
    {
        Print($"Purchase of {product.Title} is deferred");
        _deferred.Add(product.Sku);
        // The wait at the counter ends here. When the payment comes through later, the purchase
        // arrives without a buyer and is handed over as owed.
        if (_buyer?.Sku == product.Sku)
        {
            Dismiss(new PurchaseDeferredException($"{product.Title} will come later"));
        }
    }

    /// <summary>The goods of an owed purchase are with the player.</summary>
    public void SetGranted(PendingPurchase purchase)
    {
        purchase.IsOwed = false;
        purchase.IsGranted = true;
        // Keeps the purchase in the saved list even when it is over, which LoadFromPlayerState
        // relies on.
        purchase.IsGrantedLately = true;
        RequestSave();
    }

    /// <summary>What was handed over lately stays in the list: so a progress that holds the goods can be told from one that lacks them.</summary>
    public void SaveToPlayerState(PlayerData playerData) => playerData.IAPsWaitingForValidation =
        [.. _purchases.Where(purchase => !purchase.IsOver || purchase.IsGrantedLately).Select(purchase => purchase.Write())];

    public void LoadFromPlayerState(PlayerData playerData)
    {
        var saved = ReadSaved(playerData).Select(Recognise).ToList();
        // These are known to the running program but missing in the loaded progress. If one was
        // granted since the start, its goods are missing there too: IsGranted turns from true to
        // false, and Resume can bring it up again. One that was granted earlier keeps its mark.
        var others = _purchases.Except(saved).ToList();

        // Who paid gets the goods whichever progress he goes on with.
        others.ForEach(purchase => purchase.IsGranted &= !purchase.IsGrantedLately);
        _purchases = [.. saved, .. others];
    }

    public void Dispose()
    {
        _retries.Dispose();
        _initialized.Dispose();
        _purchases.ForEach(purchase => purchase.Patience?.Dispose());
    }

    private static TimeProvider Time => ObservableSystem.DefaultTimeProvider;

    /// <summary>
    /// A buyer whom the store hasn't answered counts for ten minutes at most; one whose receipt is
    /// being checked counts until Conclude releases him, at the latest by the validation timeout.
    /// </summary>
    private bool IsServing =>
        (_buyer is { } buyer && Time.GetElapsedTime(buyer.Since) < LongestCheckout) || _purchases.Exists(purchase => purchase.Buyer is not null);

    private static IEnumerable<PendingPurchase> ReadSaved(PlayerData playerData) =>
        playerData.IAPsWaitingForValidation.Select(PendingPurchase.Read).OfType<PendingPurchase>();

    private static void Print(string text) => new Log().Custom($"[VornicIAPService] {text}").PrintLog();

    /// <summary>Goes on where the progress ended, once everybody has his part of it.</summary>
    private void Resume()
    {
        // The progress can be loaded more than once while the program runs, but the store is
        // opened only the first time.
        if (!_isOpening)
        {
            _isOpening = true;
            store.Initialize(products.GetItems(), this);
        }

        foreach (var purchase in _purchases.Where(purchase => !purchase.IsSettled && !purchase.IsUnderWay).ToArray())
        {
            // A purchase that was judged but not settled had been accepted and only lacks its
            // goods, so it is owed at once. An unchecked one goes to the backend first.
            purchase.IsOwed = purchase.IsChecked;
            if (!purchase.IsChecked)
            {
                Validate(purchase);
            }
        }

        // Covers purchases that were granted without a verdict: the loop skips them as settled,
        // but their receipts still have to be judged.
        RetryWhatWaits();
    }

    private AnalyticsSignals.IapPurchase Describe(StorePurchase purchase)
    {
        var product = purchase.Product;
        // The payload id is stored with the purchase, so that a later delivery can tell what was
        // bought. It is null when no product has this SKU.
        var payload = Array.Find(products.GetItems(), item => item.SKU == product.Sku)?.PayloadId;
        return new AnalyticsSignals.IapPurchase(
            purchase.TransactionId,
            purchase.Receipt,
            new CustomProductDefinition(product.Sku, new CustomPayoutDefinition(1, payload, PayoutType.Currency, "Currency"), product.Sku),
            new CustomProductMetadata(product.Title, product.Price, product.IsoCurrencyCode));
    }

    private void Validate(PendingPurchase purchase)
    {
        purchase.Patience?.Dispose();
        var patience = Observable.Timer(ValidationTimeout).Subscribe(_ => Conclude(purchase, null, "no answer"));
        // Set before the request goes out, because the subscription also identifies this attempt:
        // the answer counts only while Patience is still the same object.
        purchase.Patience = patience;
        var metadata = purchase.Purchase.Metadata;
        var request = NetworkDataBuilder.CreatePurchaseData(
            purchase.TransactionId,
            metadata?.IsoCurrencyCode ?? "",
            (int)(purchase.Purchase.Definition?.Payout?.Quantity ?? 1),
            metadata?.LocalizedPrice ?? 0,
            PlatformConfig.CurrentMarketType.ToString(),
            "CheckInMarket",
            purchase.Purchase.Receipt ?? "",
            purchase.Sku,
            device.DeviceId);
        backend.ValidatePurchase(request, (status, error, _) =>
        {
            // A late answer counts no more: the purchase has been settled without it, or the backend has been asked again.
            if (purchase.Patience == patience)
            {
                Conclude(purchase, status, error);
            }
        });
    }

    /// <param name="status">None when the backend was silent for too long.</param>
    private void Conclude(PendingPurchase purchase, int? status, string error)
    {
        purchase.Patience?.Dispose();
        // Ends the attempt. A late answer no longer matches, and without a verdict the purchase
        // now counts as waiting for a retry.
        purchase.Patience = null;
        new Log().IAP($"PURCHASE RESULT: [{status}] {(status == Accepted ? "OK" : error)} {purchase.TransactionId}").PrintLog();
        purchase.IsChecked = status is Accepted or Rejected;
        switch (status)
        {
            case Accepted:
                Report(purchase);
                Approve(purchase);
                break;
            case Rejected:
                new Log().IAP("DIDN'T PASS VALIDATION: Fake purchase!").PrintError(assert: true);
                purchase.IsRefused = true;
                purchase.Buyer?.OnCompleted(Result.Failure(new ReceiptRefusedException($"[{status}] {error}")));
                break;
            default:
                var reason = status is null ? "(TIME OUT)" : status == Unauthorized ? "(UNAUTHORIZED)" : "(SERVER ERROR)";
                new Log().IAP($"DIDN'T PASS VALIDATION{reason}: {purchase.TransactionId} is put into processing buffer!").PrintError();
                // Without a verdict the player gets the goods all the same, while IsChecked stays
                // false. A later 200 then reports the sale and finds the purchase settled.
                Approve(purchase);
                break;
        }

        // Cleared only after the switch, as both approval and refusal still have to answer the
        // buyer.
        purchase.Buyer = null;
        RetryWhatWaits();
        RequestSave();
    }

    private void Approve(PendingPurchase purchase)
    {
        // Approval can come twice: a timeout grants the goods, and the retry is accepted. The
        // second one must not hand them over again.
        if (purchase.IsSettled)
        {
            return;
        }

        if (purchase.Buyer is { } buyer)
        {
            // The mark is set before the buyer is told, so it already holds when his subscribers
            // react.
            SetGranted(purchase);
            buyer.OnCompleted();
        }
        else
        {
            purchase.IsOwed = true;
        }
    }

    private void Report(PendingPurchase purchase)
    {
        var (definition, metadata) = (purchase.Purchase.Definition, purchase.Purchase.Metadata);
        signals.Fire(new AnalyticsSignals.SendEventRequest(new InAppPurchaseEvent(
            definition?.Payout?.Data,
            definition?.StoreSpecificId,
            metadata?.LocalizedTitle,
            metadata?.LocalizedPrice ?? 0,
            metadata?.IsoCurrencyCode,
            identification.UserReactiveProperty.CurrentValue?.Id,
            purchase.TransactionId,
            quantity: 1,
            productReceipt: null,
            config.BundleId)));
        // Reached only with an accepted receipt, so purchases that timed out aren't counted until
        // the backend confirms them.
        statistics.IncreaseInAppPurchasesDone();
        signals.Fire(purchase.Purchase);
    }

    private void OnSaved(ProgressSignals.PlayerDataSaved signal)
    {
        if (_purchases.Exists(purchase => !purchase.IsSaved))
        {
            // Read back from the data that was saved and not assumed from the current list, since
            // a purchase may have been added after that data was put together.
            var saved = ReadSaved(signal.PlayerData).Select(purchase => purchase.TransactionId).ToHashSet();
            _purchases.ForEach(purchase => purchase.IsSaved |= saved.Contains(purchase.TransactionId));
        }

        // Runs even when all are saved, because a purchase that the store told of again has lost
        // its completed mark.
        CompleteSaved();
    }

    // Until it is saved, the platform's store is the only one that would remember the purchase after a crash.
    private void CompleteSaved()
    {
        foreach (var purchase in _purchases.Where(purchase => purchase is { IsSaved: true, IsCompleted: false } && Products is not null).ToArray())
        {
            purchase.IsCompleted = true;
            store.Complete(purchase.TransactionId);
            // Stores the completed mark. The save that follows finds nothing left to complete, so
            // this doesn't go round in circles.
            RequestSave();
        }
    }

    /// <summary>A purchase that is under way goes on; whether the player has the goods is for the progress to say.</summary>
    private PendingPurchase Recognise(PendingPurchase saved)
    {
        // Keeps the known object where there is one, so that its buyer and its running request
        // aren't lost; only the granted mark is taken from the progress.
        var purchase = _purchases.Find(known => known.TransactionId == saved.TransactionId) ?? saved;
        purchase.IsSaved = true;
        purchase.IsGranted = saved.IsGranted;
        return purchase;
    }

    private void Dismiss(Exception reason)
    {
        var buyer = _buyer;
        // Emptied before the result is sent. A subscriber that starts a new purchase in response
        // would otherwise have its place wiped out.
        _buyer = null;
        buyer?.Result.OnCompleted(Result.Failure(reason));
    }

    private void RetryWhatWaits()
    {
        if (!_purchases.Exists(IsWaiting))
        {
            _retries.Disposable = null;
        }
        else
        {
            // A running interval is left alone, so repeated calls don't push the next retry back.
            // Once nothing waits, the branch above stops it.
            _retries.Disposable ??= Observable.Interval(SendInterval).Subscribe(_ => Retry());
        }
    }

    /// <summary>
    /// Doesn't look at whether the goods were granted, since receipts are judged afterwards too.
    /// </summary>
    private static bool IsWaiting(PendingPurchase purchase) => !purchase.IsChecked && purchase.Patience is null;

    private void Retry()
    {
        // Sends one request per tick, so a backend in trouble isn't asked about all waiting
        // purchases at once.
        if (_purchases.Find(IsWaiting) is { } purchase)
        {
            Validate(purchase);
        }
    }

    private void RequestSave() => signals.Fire<ProgressSignals.ForceSaveStateRequest>();
}
