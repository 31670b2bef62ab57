/*
 * Works out which bonuses each owned studio grants and stores them in StudioService. Game start,
 * studio updates and instrument upgrades all recompute the whole set, but only an upgrade also
 * announces a change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Instruments;

namespace Korvalith.Game.Production.Studios;

/// <summary>A studio is as good as its weakest instrument, and grants the bonuses of the highest step that all of them have reached.</summary>
public sealed class UpdateStudiosBonusesRule(
    SignalBus signals, StudioService studios, StudioSettingsRegistry studioTable, StudioBonusSettingsRegistry bonusTable, InstrumentInventory instruments)
    : IGameRule, IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<GameSignals.GameOnSignal>(Update);
        signals.Subscribe<StudioSignals.StudioUpdated>(Update);
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(() =>
        {
            // Update puts a new dictionary in place of this one, so the old reference still holds
            // the earlier bonuses for comparison.
            var before = studios.StudiosBonuses;
            Update();
            Announce(before);
        });
    }

    private void Update()
    {
        studios.SetStudioBonuses(studioTable.GetItems()
            .Where(studio => studios.IsStudioPurchased(studio.Id))
            .DistinctBy(studio => studio.Id)
            .ToDictionary(studio => studio.Id, GetBonuses));
        signals.Fire<StudioSignals.BonusesUpdated>();
    }

    private List<string> GetBonuses(StudioSettings studio)
    {
        // A missing instrument counts as -1 and a studio without instruments as int.MaxValue.
        // Upgrade numbers 3, 1 and 2 give 1, so of steps 0, 1 and 2 only the bonuses of step 1 are
        // granted.
        var weakest = studio.InstrumentIds.Select(id => instruments.GetModelById(id)?.UpgradeNumber ?? -1).DefaultIfEmpty(int.MaxValue).Min();
        return [.. bonusTable.GetItems()
            .Where(bonus => bonus.Bonus.BonusLevel <= weakest)
            .GroupBy(bonus => bonus.Bonus.BonusLevel, bonus => bonus.Id)
            .MaxBy(step => step.Key) ?? Enumerable.Empty<string>()];
    }

    // One celebration at a time.
    private void Announce(IReadOnlyDictionary<string, List<string>> before)
    {
        foreach (var (studio, bonuses) in studios.StudiosBonuses)
        {
            // A studio without an earlier entry is compared with an empty list, so it is announced
            // only if it now has bonuses.
            if (!bonuses.SequenceEqual(before.GetValueOrDefault(studio, [])))
            {
                signals.Fire(new StudioSignals.ShowLevelUpStudio(bonuses));
                return;
            }
        }
    }
}
