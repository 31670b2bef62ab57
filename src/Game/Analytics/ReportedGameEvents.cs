/*
 * Gathers sequence, bonus and Halloween events under one shape, so that callers can walk through
 * Kinds without knowing the model and settings types. Each Kind pairs the running models of an
 * inventory with the reward lookups of the matching service.
 */
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Events.Live;

namespace Korvalith.Game.Analytics;

/// <summary>The kinds of live events whose tasks are reported.</summary>
public sealed class ReportedGameEvents(
    GameEventSequenceInventory sequences,
    SequenceGameEventService sequenceService,
    GameEventBonusInventory bonuses,
    GameEventBonusService bonusService,
    GameEventHalloweenInventory halloweens,
    GameEventHalloweenService halloweenService)
{
    public IReadOnlyList<Kind> Kinds { get; } =
    [
        Of<GameEventSequenceModel, GameEventSequenceSettings>(sequences, sequenceService),
        Of<GameEventBonusModel, GameEventBonusSettings>(bonuses, bonusService),
        Of<GameEventHalloweenModel, GameEventHalloweenSettings>(halloweens, halloweenService) with { HasWeeks = true },
    ];

    /// <summary>
    /// Models is a lambda, so each call reads the inventory anew instead of keeping the list from
    /// construction. The class constraint on TModel is needed to pass its models as a list of
    /// IGameEventModel, since variance works only for reference types.
    /// </summary>
    private static Kind Of<TModel, TSettings>(IInventory<TModel> inventory, IGameEventService<TSettings> service)
        where TModel : class, IGameEventModel
        where TSettings : GameEventSettings =>
        new(() => inventory.Models, service.GetGameEventTaskRewards, service.GetGameEventRewards);

    /// <param name="Models">The events that run.</param>
    /// <param name="TaskRewards">By event and task.</param>
    /// <param name="FinalRewards">By event.</param>
    public sealed record Kind(Func<IReadOnlyList<IGameEventModel>> Models, Func<string, string, RewardItem[]> TaskRewards, Func<string, RewardItem[]> FinalRewards)
    {
        public bool HasWeeks { get; init; }

        /// <summary>
        /// Returns the first running event with this id, or null when there is none.
        /// </summary>
        public IGameEventModel? Find(string? id) => Models().FirstOrDefault(model => model.Id == id);
    }
}
