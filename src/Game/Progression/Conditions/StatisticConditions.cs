/*
 * Measures goals that are plain counts of what the player did, such as taps, spins or games.
 * StatisticService keeps one reactive counter for each, and a condition here only pairs a goal
 * type with its counter. The ids are ignored.
 */
using Korvalith.Game.Data.Statistics;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>
/// Takes the property and not its value, so that later changes are seen; the same property gives
/// the number and the reason to measure.
/// </summary>
public abstract class BaseStatisticCondition(GoalTypes goalType, ReactiveProperty<int> counter)
    : AbstractCondition(goalType, _ => new Currency(counter.Value), counter.AsUnitObservable());

public sealed class TapOnConcertTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.TapOnConcert, statistics.TapsOnConcert);

public sealed class TapOnStudioTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.TapOnStudio, statistics.TapsOnStudio);

public sealed class WheelSpinTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.Spin, statistics.Spin);

public sealed class OpenFreeLootboxTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.FreeLootBoxes, statistics.FreeLootBoxes);

/// <summary>
/// Has a counter of its own: a free box counts here only if LootBoxes is raised along with
/// FreeLootBoxes.
/// </summary>
public sealed class OpenAnyLootboxTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.LootBoxes, statistics.LootBoxes);

public sealed class UseAbilityTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.UseAbilities, statistics.UseActiveAbilityTimes);

public sealed class CollectPhoneBonusCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.UsePhoneBonus, statistics.PhoneBonuses);

public sealed class CompleteQuestCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.CompleteAnyQuest, statistics.QuestsCompleted);

public sealed class PlaySlotsTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.PlaySlots, statistics.Slots);

public sealed class PlayDiceTimesCondition(StatisticService statistics) : BaseStatisticCondition(GoalTypes.PlayDice, statistics.Dice);
