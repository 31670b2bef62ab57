namespace Korvalith.Game.Store.Products;

/// <summary>The platform's store, which takes real money. It answers on the frame loop and never before a call has returned.</summary>
public interface IPlatformStore
{
    /// <summary>
    /// Opens the store for these products. Afterwards it hands over every purchase again that was paid and not completed.
    /// </summary>
    void Initialize(IReadOnlyList<IAPSettings> products, IPlatformStoreListener listener);

    void StartPurchase(string sku);

    /// <summary>Confirms that the game has the purchase safe and needn't be told of it again.</summary>
    void Complete(string transactionId);
}

public interface IPlatformStoreListener
{
    /// <summary>The reason of a purchase that the player himself broke off.</summary>
    const string Cancelled = "UserCancelled";

    void OnInitialized(IReadOnlyList<StoreProduct> products);

    void OnInitializeFailed(string reason);

    /// <summary>The player has paid.</summary>
    void ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(StoreProduct product, string reason);

    /// <summary>The player has agreed, but the payment takes its time. The purchase follows, or its failure.</summary>
    void OnPurchaseDeferred(StoreProduct product);
}

/// <param name="Sku">Its id in the store.</param>
/// <param name="Title">Its name in the player's language.</param>
/// <param name="Price">In the player's money.</param>
/// <param name="IsoCurrencyCode">The player's money.</param>
public sealed record StoreProduct(string Sku, string Title, decimal Price, string IsoCurrencyCode);

public sealed record StorePurchase(string TransactionId, string Receipt, StoreProduct Product);
