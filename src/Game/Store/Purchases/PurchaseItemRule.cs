/*
 * Routes a purchase request to the department whose StoreType equals the requested one, and lets
 * its Serve do the selling. The departments are resolved anew for each request; if two share a
 * type, the first one found serves. A type without a department leaves a warning in the log.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store.Products;

namespace Korvalith.Game.Store.Purchases;

/// <summary>Sends whoever wants to buy something to the department that sells it.</summary>
public sealed class PurchaseItemRule(SignalBus signals, IContainer container) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameSignals.PurchaseItemRequest>(request =>
    {
        if (container.ResolveAll<IProductDelivery>().OfType<BasePurchaseShopRule>().FirstOrDefault(department => department.StoreType == request.Param) is { } department)
        {
            department.Serve(request.Param1);
        }
        else
        {
            PlatformLog.Warning($"There is no handler for purchasing {request.Param} store type with id {request.Param1}");
        }
    });
}
