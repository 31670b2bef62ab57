using R3;

namespace Korvalith.Game.Store;

public sealed partial class StoreService
{
    /// <summary>Something to buy: its price, and what the player gets for it. Who subscribes hears of every local purchase of the item.</summary>
    public sealed class StoreItemData : Observable<StoreItemData>
    {
        private Subject<StoreItemData>? _purchases;

        /// <summary>What is done, followed by the id of what it is done to; for real money the product's id in the platform's store.</summary>
        public required string ItemId { get; init; }

        public required PricePair Price { get; init; }

        /// <summary>Consumables are kept and counted in the <see cref="PlayerInventory"/>.</summary>
        public bool IsConsumable { get; init; }

        public int MaxAmount { get; init; } = 1;

        /// <summary>The player has no use for a second one, so it isn't sold for real money while the first is under way.</summary>
        public bool IsOneOfAKind { get; init; }

        public Action? PayloadAction { get; init; }

        public void PurchasePayload()
        {
            PayloadAction?.Invoke();
            _purchases?.OnNext(this);
        }

        public override string ToString() => $"[StoreItemData Id={ItemId}, Price={Price}, Consumable={IsConsumable}]";

        protected override IDisposable SubscribeCore(Observer<StoreItemData> observer) => (_purchases ??= new()).Subscribe(observer);
    }
}
