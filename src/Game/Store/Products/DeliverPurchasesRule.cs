/*
 * Takes the purchases that VornicIAPService marks as owed and offers the payload id of each to the
 * registered deliveries. One purchase is handled per call, and the rule then registers itself
 * again until none is left.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Products;

/// <summary>Hands over what was paid before the program ended or came later than the player would wait.</summary>
public sealed class DeliverPurchasesRule(VornicIAPService purchases, PlayerAttention attention, IContainer container) : IGameRule, IInitializable
{
    private readonly HashSet<string> _undeliverable = [];

    public void Initialize() => DeliverNextWhenFree();

    private void DeliverNextWhenFree() => attention.WhenFree(TryDeliverNext, Errand.Owed);

    private bool TryDeliverNext()
    {
        if (purchases.Owed.FirstOrDefault(purchase => !_undeliverable.Contains(purchase.TransactionId)) is not { } purchase)
        {
            return false;
        }

        var payloadId = purchase.Purchase.Definition?.Payout?.Data ?? "";
        // Any stops at the first delivery that accepts, so the goods are handed over by one of
        // them only. SetGranted then takes the purchase out of the owed ones; otherwise the set
        // above keeps it from being picked again.
        if (container.ResolveAll<IProductDelivery>().Any(delivery => delivery.TryDeliver(payloadId)))
        {
            purchases.SetGranted(purchase);
        }
        else
        {
            // A later version may know it again.
            _undeliverable.Add(purchase.TransactionId);
            PlatformLog.Error($"Nobody can deliver {payloadId}, which was paid with {purchase.TransactionId}");
        }

        DeliverNextWhenFree();
        return true;
    }
}
