using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>The managers whose first card the player has got.</summary>
public sealed class ManagerInventory(Func<ManagerSettings, ManagerModel> factory, ManagerDataAdapter adapter)
    : AbstractInventory<ManagerModel, ManagerSettings, ManagerData>(factory, adapter)
{
    private readonly Subject<Unit> _incomesUpdated = new();

    /// <summary>What the managers bring in has been worked out anew.</summary>
    public Observable<Unit> IncomesUpdated => _incomesUpdated;

    public void AnnounceIncomes() => _incomesUpdated.OnNext(Unit.Default);
}
