/*
 * Runs an event in which tickets, drawn as clovers, buy random treasures. A purchase request
 * reaches PurchasePatrickRewardRule, which has GameEventPatrickService draw a reward, starts a
 * store purchase with it and grants it in the purchase's payload action. The model, the adapter,
 * the inventory and the time rule mainly fix the types of generic base classes. The inventory is
 * shared: the service and the time rule receive it, and TicketSeason reads from it whether an
 * event runs.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Conditions;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Events.Live;

/// <summary>An event without tasks: clovers buy treasures, as many as the player can pay.</summary>
public sealed class GameEventPatrickModel(
    GameEventPatrickSettings settings, ConditionService conditions, GameEventPatrickService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<GameEventPatrickInventory, GameEventPatrickSettings, GameEventPatrickModel>(settings, conditions, service, timer, wallet);

/// <summary>
/// Tells the base where the settings table lies and how to read and write the saved state. The last
/// two functions must name the same field, or progress would be saved in one place and loaded from
/// another.
/// </summary>
public sealed class GameEventPatrickDataAdapter(GameEventPatrickSettings[] events)
    : GameEventDataAdapter<GameEventPatrickModel, GameEventPatrickSettings, GameEventPatrickData>(
        events, data => data.gameEventPatrickSettings, data => data.PatrickGameEvent, (data, saved) => data.PatrickGameEvent = saved);

public sealed class GameEventPatrickInventory(Func<GameEventPatrickSettings, GameEventPatrickModel> factory, GameEventPatrickDataAdapter adapter)
    : AbstractInventory<GameEventPatrickModel, GameEventPatrickSettings, GameEventPatrickData>(factory, adapter);

public sealed class GameEventPatrickService(
    ChestSettingsRegistry chests,
    ManagerSlotService managers,
    ChestGroupSettingRegistry groups,
    ChestItemSettingsRegistry items,
    LootboxService lootboxes,
    GameEventPatrickInventory inventory,
    GameEventTasksSettings[] tasks,
    GameEventRewardSettings[] rewards,
    GameEventPatrickSettings[] events,
    SongService songs)
    : BaseGameEventService<GameEventPatrickInventory, GameEventPatrickSettings, GameEventPatrickModel>(inventory, tasks, rewards, events, songs)
{
    private const string TreasureId = "patrickTreasure";
    /// <summary>
    /// Scales every weight alike before the draw, so the odds keep their proportion: weights 1 and
    /// 3 become 10 and 30.
    /// </summary>
    private const int WeightFactor = 10;

    /// <summary>Draws one thing from the treasure's first group.</summary>
    /// <returns>Nothing when the group has nothing for this player.</returns>
    public RewardItem? GeneratePatrickRewardItem()
    {
        // A missing treasure or group is logged and gives null, and the rule that asked then
        // starts no purchase.
        if (chests.GetById(TreasureId) is not { } treasure)
        {
            PlatformLog.Warning($"Chest setting <{TreasureId}> doesn't exist!");
            return null;
        }

        // Only the first group counts; further groups of the treasure aren't read.
        var groupId = treasure.Groups.FirstOrDefault();
        if (groups.GetById(groupId) is not { } group)
        {
            PlatformLog.Warning($"Chest group settings <{groupId}> doesn't exist!");
            return null;
        }

        // Filtering comes before the draw, so the weights of useless managers don't take part and
        // can't lead to an empty result.
        var candidates = FilterUsefulManagers(group.ItemIds);
        // The weights are listed in the order of the candidates, so the drawn index fits both. The
        // check for an empty list keeps the draw from running on nothing.
        return candidates.Length == 0 ? null : CreateReward(candidates[candidates.Select(item => item.DropWeigth * WeightFactor).ToArray().GetRandomIndexByInt()]);
    }

    protected override GameEventPatrickSettings[]? TableOf(GameData gameData) => gameData.gameEventPatrickSettings;

    /// <summary>
    /// Ids without settings give null and are dropped by OfType. A manager stays only if it is
    /// unlocked and can still use cards; every other kind of reward passes.
    /// </summary>
    private ChestItemSettings[] FilterUsefulManagers(IEnumerable<string> ids) =>
    [
        .. ids.Select(items.GetById).OfType<ChestItemSettings>()
            .Where(item => item.RewardType != RewardTypes.Manager || (managers.IsManagerUnlocked(item.RewardId) && managers.CanUseCards(item.RewardId))),
    ];

    /// <summary>
    /// Three cases: anything but a currency gets no bonuses, cash is worked out from the last
    /// song's income and the item's average value, and other currencies take only the item and
    /// their bonuses.
    /// </summary>
    private RewardItem CreateReward(ChestItemSettings item)
    {
        if (item.RewardType != RewardTypes.Currency)
        {
            return RewardItem.CreateChestRewards(item, null);
        }

        var currency = item.RewardId.ToEnum(CurrencyType.Nope);
        var bonuses = lootboxes.GetCurrencyMultiplierBonuses(currency);
        return currency == CurrencyType.Cash
            ? RewardItem.CreateLootboxRewardsCustomCash(item, LastGotSongIncome, item.AverageValue, bonuses)
            : RewardItem.CreateChestRewards(item, bonuses);
    }
}

public sealed class CheckGameEventPatrickTimeRule(GameEventStage stage, GameEventPatrickService service, GameEventPatrickInventory inventory)
    : BaseCheckGameEventTimeRule<GameEventPatrickService, GameEventPatrickInventory, GameEventPatrickModel, GameEventPatrickSettings, GameEventPatrickWindowPresenter>(
        stage, service, inventory);

/// <summary>Open while treasures are sold. The tickets of other events are earned with their tasks.</summary>
public sealed class TicketSeason(GameEventPatrickInventory events) : ITicketSeason
{
    /// <summary>
    /// Asked anew at each read, so it follows events that begin or end.
    /// </summary>
    public bool IsOpen => events.Any;
}

/// <summary>Sells a treasure. What is in it is drawn first, so that nobody pays for an empty one.</summary>
public sealed class PurchasePatrickRewardRule(SignalBus signals, StoreService store, GameEventPatrickService service) : IGameRule, IInitializable
{
    /// <summary>
    /// Goes on only with a non-empty event id, a price and a drawn reward; otherwise the request
    /// ends without a purchase.
    /// </summary>
    public void Initialize() => signals.Subscribe<GameEventsSignals.PurchasePatrickRewardRequest>(request =>
    {
        if (request is { GameEventId: { Length: > 0 } eventId, Price: { } price } && service.GeneratePatrickRewardItem() is { } reward)
        {
            // The action keeps the reward drawn above, so the player gets exactly that one.
            // Drawing again inside Collect could give nothing after the payment.
            store.StartPurchase(new StoreService.StoreItemData { ItemId = eventId, Price = price, PayloadAction = () => Collect(reward) });
        }
    });

    /// <summary>
    /// Runs as the purchase's payload. The save is requested last, after the reward was applied, so
    /// that it can include it.
    /// </summary>
    private void Collect(RewardItem reward)
    {
        signals.RunEffectSingleReward(reward);
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.GameEvent));
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }
}
