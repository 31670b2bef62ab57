using R3;

namespace Korvalith.Game.Store;

public sealed partial class StoreService
{
    /// <summary>
    /// One purchase, begun when this object was made. It completes when a local purchase succeeded and fails with the reason otherwise;
    /// whoever subscribes later hears the same. Real money is settled by the platform's store and not told here.
    /// </summary>
    public sealed class StoreTransaction : Observable<StoreItemData>
    {
        private readonly Subject<StoreItemData> _outcome = new();

        internal StoreTransaction(StoreItemData storeItem, StoreService store)
        {
            if (storeItem.Price.Currency == CurrencyType.Real)
            {
                store.TryRemotePurchase(storeItem);
            }
            else
            {
                _outcome.OnCompleted(store.TryLocalPurchase(storeItem) is { } problem ? Result.Failure(problem) : Result.Success);
            }
        }

        protected override IDisposable SubscribeCore(Observer<StoreItemData> observer) => _outcome.Subscribe(observer);
    }
}
