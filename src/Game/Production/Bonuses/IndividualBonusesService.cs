/*
 * Keeps two lookups from a target's id and a category to its bonuses, one filled from the
 * milestones that instruments have acquired and one from the bonuses of studios. Signals and the
 * two reset methods rebuild them from the present models, and the getters only read what the last
 * rebuild left. A rebuild replaces its lookup whole and emits afterwards, so a subscriber that
 * reads back at once gets the new bonuses.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Production.Bonuses;

/// <summary>The bonuses that are aimed at single instruments or managers.</summary>
public sealed class IndividualBonusesService(
    SignalBus signals, InstrumentInventory instruments, InstrumentBonusesRegistry instrumentTable, StudioService studios, StudioBonusSettingsRegistry studioTable)
    : IGameService, IInitializable, IDisposable
{
    private readonly Subject<Unit> _instrumentUpdated = new();
    private readonly Subject<Unit> _studioUpdated = new();
    /// <summary>
    /// Both lookups begin empty instead of null, so a question before the first rebuild gets an
    /// empty sequence, just as an unknown target does later.
    /// </summary>
    private ILookup<(string Target, UpgradeCategories Category), BonusSettings> _instrumentBonuses = Index([]);
    private ILookup<(string Target, UpgradeCategories Category), BonusSettings> _studioBonuses = Index([]);

    public Observable<Unit> InstrumentBonusesUpdated => _instrumentUpdated;

    public Observable<Unit> StudioBonusesUpdated => _studioUpdated;

    public void Initialize()
    {
        signals.Subscribe<InstrumentSignals.BonusUnlocked>(UpdateInstrumentBonuses);
        signals.Subscribe<StudioSignals.BonusesUpdated>(UpdateStudioBonuses);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateAllBonuses);

        // The player may choose another progress than the one that runs.
        signals.Subscribe<ProgressSignals.LoadPlayerData>(UpdateAllBonuses);
    }

    /// <summary>What milestones give to the target.</summary>
    public IEnumerable<BonusSettings> GetInstrumentBonuses(string id, UpgradeCategories category) => _instrumentBonuses[(id, category)];

    /// <summary>What the level of its studio gives to the target.</summary>
    public IEnumerable<BonusSettings> GetStudioBonuses(string id, UpgradeCategories category) => _studioBonuses[(id, category)];

    public void UpdateInstrumentBonuses()
    {
        // A row is filed once under each distinct target that isn't empty: the ids "a", "", "a",
        // "b" give one entry for "a" and one for "b". A row whose ids are all empty gives none
        // here, and InstrumentBonusSource offers it as a common bonus instead. Acquired ids
        // without a row in the table are passed over.
        _instrumentBonuses = Index(
            from instrument in instruments.Models
            from acquired in instrument.AcquiredBonuses
            let row = instrumentTable.GetById(acquired.BonusId)
            where row is not null
            from target in (row.TargetIds ?? []).Where(target => target.Length > 0).Distinct()
            select (target, row.UpgradeCategory, row.Bonus));
        _instrumentUpdated.OnNext(Unit.Default);
    }

    public void UpdateStudioBonuses()
    {
        // One studio bonus fans out to everyone it reaches: a row for Instruments in a studio with
        // three instruments becomes three entries, each under its own instrument's id.
        _studioBonuses = Index(
            from studio in studios.StudiosBonuses
            from bonusId in studio.Value
            let row = studioTable.GetById(bonusId)
            where row is not null
            from target in TargetsIn(studio.Key, row.UpgradeCategory)
            select (target, row.UpgradeCategory, row.Bonus));
        _studioUpdated.OnNext(Unit.Default);
    }

    public void UpdateAllBonuses()
    {
        UpdateInstrumentBonuses();
        UpdateStudioBonuses();
    }

    /// <summary>
    /// Takes the models as they are at this moment, so instruments or studios that are reset only
    /// later keep their old bonuses in the lookups until the next update.
    /// </summary>
    public void PrestigeReset() => UpdateAllBonuses();

    public void ResetProgress() => UpdateAllBonuses();

    public void Dispose()
    {
        _instrumentUpdated.Dispose();
        _studioUpdated.Dispose();
    }

    private static ILookup<(string Target, UpgradeCategories Category), BonusSettings> Index(
        IEnumerable<(string Target, UpgradeCategories Category, BonusSettings Bonus)> bonuses) =>
        bonuses.ToLookup(bonus => (bonus.Target, bonus.Category), bonus => bonus.Bonus);

    /// <summary>
    /// Studio bonuses reach only managers and instruments. A row of another category gets no
    /// targets and so drops out of the lookup.
    /// </summary>
    private string[] TargetsIn(string studioId, UpgradeCategories category) => category switch
    {
        UpgradeCategories.AllManagers => studios.GetManagerIdsForStudio(studioId),
        UpgradeCategories.Instruments => studios.GetInstrumentsIdsForStudio(studioId),
        _ => [],
    };
}
