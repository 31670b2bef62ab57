using R3;

namespace Korvalith.Game.Store;

/// <summary>The platform's store, which takes real money.</summary>
public interface IIAPStoreService
{
    /// <summary>Completes when the purchase may be granted and fails with the reason when it may not; it emits no value.</summary>
    Observable<bool> Purchase(string itemId);
}

/// <summary>The platform took the money, but the backend didn't accept its receipt.</summary>
public sealed class ReceiptRefusedException(string message) : Exception(message);
