/*
 * Gives the refusals of a purchase or use their own types, each carrying the item concerned, so
 * that Refuse can fire them in a signal and return them as values.
 */
namespace Korvalith.Game.Store;

public sealed partial class StoreService
{
    /// <summary>Why something wasn't bought or used. Reported, never thrown.</summary>
    public abstract class StoreServiceException(StoreItemData storeItem, string message) : Exception(message)
    {
        public StoreItemData StoreItem { get; } = storeItem;
    }

    public sealed class InsufficientFundsException(StoreItemData storeItem, string message) : StoreServiceException(storeItem, message);

    public sealed class UnconsumableItemException(StoreItemData storeItem, string message) : StoreServiceException(storeItem, message);
}
