/*
 * Keeps the amount of each bought item by its id and reports changes through signals. Adding first
 * asks FindObstacle whether there is room, and consuming first checks the stock; a refusal is
 * fired as a GameplayException signal and not thrown, while the caller gets false. GetSaveData
 * gives the amounts for storing, and ResetAll empties the inventory without any signal.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store;

/// <summary>Counts the consumables that the player bought and hasn't used yet.</summary>
public sealed class PlayerInventory(SignalBus signals)
{
    /// <summary>
    /// An entry is made when the first amount is added and removed when consumption brings it to
    /// zero, so the presence of a key already means that the player has some.
    /// </summary>
    private readonly Dictionary<string, InventoryItem> _items = [];

    public IReadOnlyCollection<InventoryItem> Inventory => _items.Values;

    public bool ContainsItem(StoreService.StoreItemData item) => _items.ContainsKey(item.ItemId);

    public InventoryItem? GetInventoryItem(StoreService.StoreItemData item) => _items.GetValueOrDefault(item.ItemId);

    /// <summary>
    /// An item without an entry gives a null amount, and comparing null yields false. So there is
    /// room for the first one, and what isn't consumable has no limit here.
    /// </summary>
    public bool IsMaxInventoryReached(StoreService.StoreItemData item) => item.IsConsumable && GetInventoryItem(item)?.Amount >= item.MaxAmount;

    /// <summary>
    /// False for an item without an entry, even when the amount asked for is 0.
    /// </summary>
    public bool ContainsEnoughItems(StoreService.StoreItemData item, int amount) => GetInventoryItem(item)?.Amount >= amount;

    public bool AddInventoryItem(StoreService.StoreItemData item, int amount)
    {
        // The amount is checked first, so zero or less is turned down silently, while a full
        // inventory is also reported by FindObstacle.
        if (amount <= 0 || FindObstacle(item) is not null)
        {
            return false;
        }

        // The entry keeps the item data of the first addition; later additions with the same id
        // only raise its amount.
        var entry = GetInventoryItem(item) ?? (_items[item.ItemId] = new InventoryItem(item));
        new Log().Custom($"Inventory > adding inventory item {entry} +{amount}").PrintLog();
        entry.Amount += amount;
        signals.Fire(new InventorySignals.ItemAdded(entry, amount, entry.Amount));
        return true;
    }

    public bool ConsumeInventoryItem(StoreService.StoreItemData item, int amount)
    {
        // A missing entry, too small a stock and an amount of zero or less are all reported in the
        // same way.
        if (amount <= 0 || GetInventoryItem(item) is not { } entry || entry.Amount < amount)
        {
            Refuse(new InsufficientInventory(item, $"Inventory > unsufficient amount, Need={amount}"));
            return false;
        }

        entry.Amount -= amount;
        if (entry.Amount == 0)
        {
            _items.Remove(item.ItemId);
        }

        // The entry is still valid for listeners after its removal. Using 3 of 3 sends a change of
        // -3 and a rest of 0.
        signals.Fire(new InventorySignals.ItemConsumed(entry, -amount, entry.Amount));
        return true;
    }

    /// <summary>Why no more of the item fits, which is also reported; nothing when there is room.</summary>
    public InventoryFullException? FindObstacle(StoreService.StoreItemData item) =>
        IsMaxInventoryReached(item) ? Refuse(new InventoryFullException(item, $"Inventory > Max inventory reached {item}")) : null;

    public Dictionary<string, int> GetSaveData() => _items.ToDictionary(item => item.Key, item => item.Value.Amount);

    public void ResetAll() => _items.Clear();

    private T Refuse<T>(T problem)
        where T : InventoryException
    {
        signals.Fire(new GameSignals.GameplayException(problem));
        return problem;
    }

    public sealed class InventoryItem(StoreService.StoreItemData storeItem)
    {
        public StoreService.StoreItemData StoreItem { get; } = storeItem;

        public int Amount { get; internal set; }

        public override string ToString() => $"[InventoryItem {StoreItem}, Amount={Amount}]";
    }

    public abstract class InventoryException(StoreService.StoreItemData storeItem, string message) : Exception(message)
    {
        public StoreService.StoreItemData StoreItem { get; } = storeItem;
    }

    public sealed class InventoryFullException(StoreService.StoreItemData storeItem, string message) : InventoryException(storeItem, message);

    public sealed class InsufficientInventory(StoreService.StoreItemData storeItem, string message) : InventoryException(storeItem, message);
}
