namespace Korvalith.Game.Store;

public static class StoreSignals
{
    /// <summary>Buys a product of the platform's store without anybody waiting for it.</summary>
    public sealed class TryPurchase(string itemId)
    {
        public string ItemId { get; } = itemId;
    }
}
