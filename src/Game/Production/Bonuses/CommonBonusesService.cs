using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Production.Bonuses;

/// <summary>
/// Gathers the bonuses that apply to everything in their category. Readers pick the types that they need and combine the values themselves,
/// as a rule to their product.
/// </summary>
public sealed class CommonBonusesService(SignalBus signals, IReadOnlyList<IBonusSource> sources) : DisposableService, IInitializable
{
    private readonly IBonusSource[] _sources = [.. sources.OrderBy(source => source.Origin)];
    private readonly Dictionary<BonusOrigin, ILookup<UpgradeCategories, BonusSettings>> _byOrigin = [];
    private readonly Subject<Unit> _updated = new();
    private Dictionary<UpgradeCategories, BonusSettings[]> _all = [];

    public Observable<Unit> BonusesUpdated => _updated;

    public void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(() => Update(_sources));

        // While the player's managers load, each of them joins as a beginner and gets his level afterwards.
        signals.Subscribe<ProgressSignals.LoadPlayerData>(() => Update(_sources));
        foreach (var source in _sources)
        {
            source.BonusesChanged.Subscribe(_ => Update([source])).AddTo(this);
        }
    }

    /// <summary>The list stays as it is when bonuses change; ask again for the new one.</summary>
    public IReadOnlyList<BonusSettings> GetBonuses(UpgradeCategories category) => _all.GetValueOrDefault(category, []);

    public IReadOnlyList<BonusSettings> GetPrestigeBonuses(UpgradeCategories category) => GetBonuses(BonusOrigin.PrestigeItems, category);

    public IReadOnlyList<BonusSettings> GetTemporaryEffectBonuses(UpgradeCategories category) => GetBonuses(BonusOrigin.TemporaryEffects, category);

    public override void Dispose()
    {
        base.Dispose();
        _updated.Dispose();
    }

    private BonusSettings[] GetBonuses(BonusOrigin origin, UpgradeCategories category) =>
        _byOrigin.TryGetValue(origin, out var bonuses) ? [.. bonuses[category]] : [];

    private void Update(IEnumerable<IBonusSource> changed)
    {
        foreach (var source in changed)
        {
            _byOrigin[source.Origin] = source.GetBonuses().ToLookup(bonus => bonus.Category, bonus => bonus.Bonus);
        }

        _all = _byOrigin.OrderBy(origin => origin.Key)
            .SelectMany(origin => origin.Value)
            .GroupBy(category => category.Key)
            .ToDictionary(category => category.Key, category => category.SelectMany(bonuses => bonuses).ToArray());
        _updated.OnNext(Unit.Default);
    }
}
