/*
 * Measures goals about prestige, buildings, studios and concert hype. Each condition reads its
 * total afresh from a service or from the inventories when one of its streams fires. Buildings
 * live in two inventories, items and currency generators, which the shared base joins into one
 * sequence before it adds them up.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>
/// The property is both the value and the reason to measure; the ids play no part.
/// </summary>
public sealed class PrestigeTimesCondition(PrestigeService prestige)
    : AbstractCondition(GoalTypes.Prestige, _ => new Currency(prestige.TotalPrestigeTimes.CurrentValue), prestige.TotalPrestigeTimes.AsUnitObservable());

/// <summary>
/// The count function says what one building adds to the sum. Both inventories are watched for
/// changes and for initialized models, since either can alter the sum without a LevelUpdated
/// signal.
/// </summary>
public abstract class BaseBuildingsCondition(
    GoalTypes goalType,
    Func<BasePrestigeModel, IReadOnlyCollection<string>, int> count,
    PrestigeItemInventory items,
    PrestigeCurrencyGeneratorInventory generators,
    SignalBus signals)
    : AbstractCondition(
        goalType,
        ids => new Currency(items.Models.Concat<BasePrestigeModel>(generators.Models).Sum(building => count(building, ids))),
        Observable.Merge(
            items.InventoryChanged,
            generators.InventoryChanged,
            items.ModelInitialized.AsUnitObservable(),
            generators.ModelInitialized.AsUnitObservable(),
            signals.GetStream<PrestigeSignals.LevelUpdated>().AsUnitObservable()));

/// <summary>
/// Adds 1 for each building in either inventory, whatever its level.
/// </summary>
public sealed class BuyBuildingsCondition(PrestigeItemInventory items, PrestigeCurrencyGeneratorInventory generators, SignalBus signals)
    : BaseBuildingsCondition(GoalTypes.BuildBuilding, (_, _) => 1, items, generators, signals);

/// <summary>A building's first level comes with it and doesn't count.</summary>
public sealed class SumBuildingsLevelsCondition(PrestigeItemInventory items, PrestigeCurrencyGeneratorInventory generators, SignalBus signals)
    : BaseBuildingsCondition(
        GoalTypes.UpgradeBuildings,
        (building, ids) => ids.Count == 0 || ids.Contains(building.Id) ? building.UpgradeNumber - 1 : 0,
        items,
        generators,
        signals);

/// <summary>
/// With ids it counts those that are purchased, so two bought out of three named give 2; without
/// ids it takes the service's own total.
/// </summary>
public sealed class BuyStudiosCondition(StudioService studios, SignalBus signals)
    : AbstractCondition(
        GoalTypes.Studios,
        ids => new Currency(ids.Count > 0 ? ids.Count(studios.IsStudioPurchased) : studios.PurchasedStudiosCount),
        signals.GetStream<StudioSignals.StudioUpdated>().AsUnitObservable(),
        countsPast: true);

/// <summary>The most that the managers ever brought to a concert each second.</summary>
public sealed class MaxHypePerSecCondition(StudioService studios, SignalBus signals)
    : AbstractCondition(
        GoalTypes.HypePerSec,
        _ => studios.HighestConcertHype,
        signals.GetStream<StudioSignals.TotalHypeChanged>().AsUnitObservable(),
        countsPast: true);
