/*
 * Keeps prestige points in a dictionary by source and derives from it a reactive total. Each
 * change goes through KeepPrestigePoints or SetKeptPrestigePoints, which recount the total, and
 * both reset and load end in the latter. Buildings live in two inventories, one for items and one
 * for generators, and the service answers questions about both as if they were one. Only the
 * points and the number of resets are saved here, not the buildings.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Production.Prestige;

/// <summary>
/// Sets the prestige points of the running label aside, by where they came from, until a new label begins, and knows the buildings
/// that they buy.
/// </summary>
public sealed class PrestigeService(
    PrestigeItemInventory items,
    PrestigeCurrencyGeneratorInventory generators,
    PrestigeItemSettingsRegistry itemTable,
    PrestigeCurrencyGeneratorsSettingsRegistry generatorTable,
    PrestigeSettings settings)
    : IGameService, IPlayerStateInitializer, IDisposable
{
    private readonly ReactiveProperty<Currency> _kept = new();
    private readonly ReactiveProperty<int> _totalTimes = new();
    /// <summary>
    /// Replaced as a whole by SetKeptPrestigePoints. A source without an entry reads as the default
    /// Currency, so no source has to be registered first.
    /// </summary>
    private Dictionary<SourceType, Currency> _keptBySource = [];

    public ReadOnlyReactiveProperty<Currency> KeptPrestigePoints => _kept;

    /// <summary>How often the player began a new label.</summary>
    public ReadOnlyReactiveProperty<int> TotalPrestigeTimes => _totalTimes;

    /// <summary>Emits when buildings were loaded or lost.</summary>
    public Observable<Unit> InventoryModelsChanged { get; } = Observable.Merge(
        items.ModelInitialized.AsUnitObservable(),
        items.ModelRemoved.AsUnitObservable(),
        generators.ModelInitialized.AsUnitObservable(),
        generators.ModelRemoved.AsUnitObservable());

    public void KeepPrestigePoints(SourceType source, Currency points)
    {
        // Adds to what the source already has: 5 kept and 3 more make 8.
        _keptBySource[source] = GetKeptPrestigePoints(source) + points;
        CountKept();
    }

    public Currency GetKeptPrestigePoints(SourceType source) => _keptBySource.GetValueOrDefault(source);

    /// <summary>
    /// With 5 from one source and 3 from another, leaving out the first gives 3. An empty
    /// dictionary, or a list that names every source, gives Currency.Zero.
    /// </summary>
    public Currency GetKeptPrestigePointsExcept(IReadOnlyCollection<SourceType> exceptList) =>
        _keptBySource.Where(kept => !exceptList.Contains(kept.Key)).Aggregate(Currency.Zero, (sum, kept) => sum + kept.Value);

    public void SetKeptPrestigePoints(IReadOnlyDictionary<SourceType, Currency> points)
    {
        // The copy keeps later additions out of the caller's dictionary. Earlier sums are dropped,
        // not merged.
        _keptBySource = new(points);
        CountKept();
    }

    /// <summary>
    /// Items are asked first. The cast gives both sides of the operator a common type.
    /// </summary>
    public BasePrestigeModel? GetModelById(string? id) => items.GetModelById(id) ?? (BasePrestigeModel?)generators.GetModelById(id);

    public bool IsGenerator(string? id) => generatorTable.GetById(id) is not null;

    public bool IsPrestigeBuilding(string? id) => itemTable.GetById(id) is not null || IsGenerator(id);

    public bool IsPrestigeBuildingPurchased(string? id) => GetModelById(id) is not null;

    /// <returns>The next building for sale, or an empty text when all are owned.</returns>
    public string GetVisiblePrestigeBuildingId() => Array.Find(settings.PrestigeItemsSequence, id => !IsPrestigeBuildingPurchased(id)) ?? "";

    /// <summary>
    /// A generator costs what its first upgrade entry says. An id in neither table, or a generator
    /// without entries, costs 0.
    /// </summary>
    public double GetPrestigeItemPurchasePrice(string? id) =>
        itemTable.GetById(id)?.PurchasePrice ?? generatorTable.GetById(id)?.UpgradeData.FirstOrDefault()?.Price ?? 0;

    /// <summary>
    /// Expects an id that IsPrestigeBuilding accepts, since whatever is no generator is created as
    /// an item. Payment and ownership are the caller's concern.
    /// </summary>
    public void PurchasePrestigeBuilding(string id)
    {
        if (IsGenerator(id))
        {
            generators.CreateModelById(id)!.ResetStorage();
        }
        else
        {
            items.CreateModelById(id)!.SetInitialState(level: 1);
        }
    }

    public void PrestigeReset()
    {
        // Subscribers to the count are told before the points are cleared, so they can still read
        // the old points.
        _totalTimes.Value++;
        ResetProgress();
    }

    /// <summary>
    /// Leaves the number of resets as it is.
    /// </summary>
    public void ResetProgress() => SetKeptPrestigePoints(new Dictionary<SourceType, Currency>());

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.TotalPrestigeTimes = _totalTimes.Value;
        // Amounts are saved as text, which LoadFromPlayerState hands to the Currency constructor.
        playerData.KeptPrestigePoints = _keptBySource.ToDictionary(kept => kept.Key, kept => kept.Value.ToString());
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _totalTimes.Value = playerData.TotalPrestigeTimes;
        SetKeptPrestigePoints(playerData.KeptPrestigePoints.ToDictionary(kept => kept.Key, kept => new Currency(kept.Value)));
    }

    public void Dispose()
    {
        _kept.Dispose();
        _totalTimes.Dispose();
    }

    /// <summary>
    /// Has to run after each change of the dictionary, because the total is not worked out on
    /// reading.
    /// </summary>
    private void CountKept() => _kept.Value = _keptBySource.Values.Sum(CurrencyType.Prestige);
}
