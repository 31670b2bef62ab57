/*
 * Measures goals about managers: how many there are, how many have a rarity or a level, how often
 * they were upgraded and how many cards they took. The totals are worked out from the models in
 * ManagerInventory whenever the inventory or a manager signal reports a change. The abstract
 * classes hold the counting, and the sealed ones fix the goal type with its rarity or level. The
 * ids are ignored throughout.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Managers;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>
/// Counts the managers themselves, so only a change of the inventory matters and no level signal is
/// needed.
/// </summary>
public sealed class GetManagersCondition(ManagerInventory managers)
    : AbstractCondition(GoalTypes.Managers, _ => new Currency(managers.Models.Length), managers.InventoryChanged);

/// <summary>
/// The rarity must fit the goal type that comes with it; nothing here compares the two.
/// </summary>
public abstract class BaseGetManagersCondition(GoalTypes goalType, RarityTypes rarity, ManagerInventory managers)
    : AbstractCondition(goalType, _ => new Currency(managers.Models.Count(manager => manager.RarityType == rarity)), managers.InventoryChanged);

public sealed class GetCommonManagersCondition(ManagerInventory managers)
    : BaseGetManagersCondition(GoalTypes.GetCommonManager, RarityTypes.Common, managers);

public sealed class GetRareManagersCondition(ManagerInventory managers)
    : BaseGetManagersCondition(GoalTypes.GetRareManager, RarityTypes.Rare, managers);

/// <summary>Counts the third rarity, which players know as epic.</summary>
public sealed class GetLegendaryManageresCondition(ManagerInventory managers)
    : BaseGetManagersCondition(GoalTypes.GetLegendaryManager, RarityTypes.Epic, managers);

/// <summary>
/// The level is a lower bound and includes itself: a manager at level 15 counts for the goals of 5
/// and of 15, but not for that of 25. Upgrades change no inventory, so their signal is merged in.
/// </summary>
public abstract class BaseManagersGetLevelCondition(GoalTypes goalType, int level, ManagerInventory managers, SignalBus signals)
    : AbstractCondition(
        goalType,
        _ => new Currency(managers.Models.Count(manager => manager.UpgradeNumber >= level)),
        managers.InventoryChanged.Merge(signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable()));

public sealed class ManagersGet5LevelCondition(ManagerInventory managers, SignalBus signals)
    : BaseManagersGetLevelCondition(GoalTypes.UpgradeManagersLevels5, 5, managers, signals);

public sealed class ManagersGet15LevelCondition(ManagerInventory managers, SignalBus signals)
    : BaseManagersGetLevelCondition(GoalTypes.UpgradeManagersLevels15, 15, managers, signals);

public sealed class ManagersGet25LevelCondition(ManagerInventory managers, SignalBus signals)
    : BaseManagersGetLevelCondition(GoalTypes.UpgradeManagersLevels25, 25, managers, signals);

public sealed class ManagersGet40LevelCondition(ManagerInventory managers, SignalBus signals)
    : BaseManagersGetLevelCondition(GoalTypes.UpgradeManagersLevels40, 40, managers, signals);

/// <summary>
/// The level a manager starts with isn't an upgrade, so 1 is taken off each: levels 1, 3 and 6 give
/// 0 + 2 + 5 = 7.
/// </summary>
public sealed class UpgradeAnyManagerTimesCondition(ManagerInventory managers, SignalBus signals)
    : AbstractCondition(
        GoalTypes.UpgradeAnyManagerTimes,
        _ => new Currency(managers.Models.Sum(manager => manager.UpgradeNumber - 1)),
        managers.InventoryChanged.Merge(signals.GetStream<ManagerSignals.LevelUpgraded>().AsUnitObservable()));

/// <summary>Counts every card ever gained: the one that hired the manager, those that his levels cost, and those held.</summary>
public abstract class BaseEarnCardsCondition(
    GoalTypes goalType, RarityTypes rarity, ManagerInventory managers, RarityUpgradeSettingsRegistry ladders, SignalBus signals)
    : AbstractCondition(
        goalType,
        _ => new Currency(managers.Models.Where(manager => manager.RarityType == rarity).Sum(manager => 1 + manager.ExperienceNumber + SpentCards(manager, ladders))),
        Observable.Merge(
            managers.InventoryChanged,
            managers.ModelInitialized.AsUnitObservable(),
            signals.GetStream<ManagerSignals.ExpirienceChanged>().AsUnitObservable(),
            signals.GetStream<ManagerSignals.Purchased>().AsUnitObservable()))
{
    /// <summary>
    /// Adds the price of each step up to the present level; a rarity without a ladder costs
    /// nothing. With steps to levels 2, 3 and 4 at 2, 5 and 10 cards, a manager at level 3 has
    /// spent 7, and with 4 cards held he counts 1 + 4 + 7 = 12. Cards that pay for a level move
    /// from the held ones into this sum, so the total doesn't drop.
    /// </summary>
    private static int SpentCards(ManagerModel manager, RarityUpgradeSettingsRegistry ladders) =>
        (ladders.GetById(manager.RarityType.ToString())?.ManagerUpgradeData ?? [])
            .Where(step => step.Level <= manager.UpgradeNumber)
            .Sum(step => step.CardsAmount);
}

public sealed class EarnCommonCardsCondition(ManagerInventory managers, RarityUpgradeSettingsRegistry ladders, SignalBus signals)
    : BaseEarnCardsCondition(GoalTypes.EarnCommonCards, RarityTypes.Common, managers, ladders, signals);

public sealed class EarnRareCardsCondition(ManagerInventory managers, RarityUpgradeSettingsRegistry ladders, SignalBus signals)
    : BaseEarnCardsCondition(GoalTypes.EarnRareCards, RarityTypes.Rare, managers, ladders, signals);

/// <summary>
/// Pairs the legendary goal with RarityTypes.Epic, as the condition for hiring does; both must keep
/// to the same rarity.
/// </summary>
public sealed class EarnLegendaryCardsCondition(ManagerInventory managers, RarityUpgradeSettingsRegistry ladders, SignalBus signals)
    : BaseEarnCardsCondition(GoalTypes.EarnLegendaryCards, RarityTypes.Epic, managers, ladders, signals);
