using Korvalith.Game.Store.Products;
using R3;

namespace Korvalith.Game.Store;

/// <summary>Buys for real money.</summary>
public interface IIAPStoreService
{
    /// <summary>None before the platform's store is open.</summary>
    IReadOnlyList<StoreProduct>? Products { get; }

    /// <summary>Emits the products once and completes when the platform's store is open; silent if it never opens.</summary>
    Observable<IReadOnlyList<StoreProduct>> InitializeResultSubject { get; }

    /// <summary>Whether the player has bought it and not got it yet.</summary>
    bool IsOnItsWay(string itemId);

    /// <summary>Completes when the purchase may be granted and fails with the reason when it may not; it emits no value.</summary>
    Observable<bool> Purchase(string itemId);
}

/// <summary>The platform took the money, but the backend didn't accept its receipt.</summary>
public sealed class ReceiptRefusedException(string message) : Exception(message);

/// <summary>The payment takes its time, and the goods come after it.</summary>
public sealed class PurchaseDeferredException(string message) : Exception(message);

/// <summary>The player didn't want it after all.</summary>
public sealed class PurchaseCancelledException(string message) : Exception(message);

/// <summary>The platform's store sold nothing.</summary>
public sealed class PurchaseFailedException(string message) : Exception(message);
