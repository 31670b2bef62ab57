/*
 * Describes a change in the amount of an inventory item. The base class carries the item, the
 * change and the resulting amount, while the two sealed types add no data: a listener tells gain
 * from use by the type.
 */
namespace Korvalith.Game.Store;

public static class InventorySignals
{
    public abstract class AmountChanged(PlayerInventory.InventoryItem itemData, int deltaAmount, int amount)
    {
        public PlayerInventory.InventoryItem ItemData { get; } = itemData;

        public int DeltaAmount { get; } = deltaAmount;

        /// <summary>The amount after the change.</summary>
        public int Amount { get; } = amount;
    }

    public sealed class ItemAdded(PlayerInventory.InventoryItem itemData, int deltaAmount, int amount) : AmountChanged(itemData, deltaAmount, amount);

    public sealed class ItemConsumed(PlayerInventory.InventoryItem itemData, int deltaAmount, int amount) : AmountChanged(itemData, deltaAmount, amount);
}
