/*
 * Binds three events, XMas, Easter and the event sequence, to the shared game event bases, which
 * hold nearly all behaviour. Each event has the same set: a model, a data adapter, an inventory, a
 * service and three rules, for the time check, the task rewards and the event reward. The type
 * arguments keep the sets apart, so a rule of one event can't be given another event's service or
 * inventory. The adapter feeds the inventory, the service works on the inventory, and the rules
 * take both.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;

namespace Korvalith.Game.Events.Live;

/// <summary>
/// Needs the service, which needs the inventory, which in turn makes models. The circle is broken
/// by the inventory taking a factory instead of finished models.
/// </summary>
public sealed class XMasModel(XMasSettings settings, ConditionService conditions, XMasService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<XMasInventory, XMasSettings, XMasModel>(settings, conditions, service, timer, wallet);

/// <summary>
/// The three lambdas pick the event's settings, read its saved state and write that state back. The
/// last two must name the same property, or what is saved would not be what is loaded.
/// </summary>
public sealed class XMasDataAdapter(XMasSettings[] events)
    : GameEventDataAdapter<XMasModel, XMasSettings, XMasData>(events, data => data.XMasSettings, data => data.XMas, (data, saved) => data.XMas = saved);

/// <summary>
/// Makes its models through the factory, one settings object at a time, and gets settings and saved
/// state through the adapter.
/// </summary>
public sealed class XMasInventory(Func<XMasSettings, XMasModel> factory, XMasDataAdapter adapter) : AbstractInventory<XMasModel, XMasSettings, XMasData>(factory, adapter);

/// <summary>
/// HasUseForTickets is true as soon as one season can't yet collect its main reward. With two
/// seasons, one ready and one not, it is true; without any season it is false, as Array.Exists
/// finds nothing in an empty array.
/// </summary>
public sealed class XMasService(
    XMasInventory inventory, GameEventTasksSettings[] tasks, GameEventRewardSettings[] rewards, XMasSettings[] events, SongService songs)
    : BaseGameEventService<XMasInventory, XMasSettings, XMasModel>(inventory, tasks, rewards, events, songs)
{
    /// <summary>Whoever has what the final reward takes has passed every step on the way, collected or not.</summary>
    public bool HasUseForTickets => Array.Exists(Inventory.Models, season => !season.CanCollectMainReward);

    /// <summary>
    /// Picks this event's table out of the game data; the result may be null, which the base has to
    /// expect.
    /// </summary>
    protected override XMasSettings[]? TableOf(GameData gameData) => gameData.XMasSettings;
}

/// <summary>
/// The last type argument ties the rule to the window of this event, so a new event needs its
/// presenter before its rule compiles.
/// </summary>
public sealed class CheckXMasTimeRule(GameEventStage stage, XMasService service, XMasInventory inventory)
    : BaseCheckGameEventTimeRule<XMasService, XMasInventory, XMasModel, XMasSettings, XMasWindowPresenter>(stage, service, inventory);

/// <summary>
/// Takes a payout besides the signals, unlike the rule for the event reward, which gets by with
/// service and inventory.
/// </summary>
public sealed class CollectXMasTaskRewardRule(SignalBus signals, GameEventPayout payout, XMasInventory inventory, XMasService service)
    : BaseCollectGameEventTaskRewardRule<XMasService, XMasInventory, XMasModel, XMasSettings>(signals, payout, inventory, service);

public sealed class CollectXMasEventRewardRule(SignalBus signals, XMasService service, XMasInventory inventory)
    : BaseCollectGameEventRewardRule<XMasService, XMasInventory, XMasModel, XMasSettings>(signals, service, inventory);

public sealed class EasterModel(EasterSettings settings, ConditionService conditions, EasterService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<EasterInventory, EasterSettings, EasterModel>(settings, conditions, service, timer, wallet);

/// <summary>
/// The saved state lives under Easter and the settings under EasterSettings; both the read and the
/// write lambda have to stay on the former.
/// </summary>
public sealed class EasterDataAdapter(EasterSettings[] events)
    : GameEventDataAdapter<EasterModel, EasterSettings, EasterData>(events, data => data.EasterSettings, data => data.Easter, (data, saved) => data.Easter = saved);

public sealed class EasterInventory(Func<EasterSettings, EasterModel> factory, EasterDataAdapter adapter) : AbstractInventory<EasterModel, EasterSettings, EasterData>(factory, adapter);

public sealed class EasterService(
    EasterInventory inventory, GameEventTasksSettings[] tasks, GameEventRewardSettings[] rewards, EasterSettings[] events, SongService songs)
    : BaseGameEventService<EasterInventory, EasterSettings, EasterModel>(inventory, tasks, rewards, events, songs)
{
    protected override EasterSettings[]? TableOf(GameData gameData) => gameData.EasterSettings;
}

public sealed class CheckEasterTimeRule(GameEventStage stage, EasterService service, EasterInventory inventory)
    : BaseCheckGameEventTimeRule<EasterService, EasterInventory, EasterModel, EasterSettings, EasterWindowPresenter>(stage, service, inventory);

public sealed class CollectEasterTaskRewardRule(SignalBus signals, GameEventPayout payout, EasterInventory inventory, EasterService service)
    : BaseCollectGameEventTaskRewardRule<EasterService, EasterInventory, EasterModel, EasterSettings>(signals, payout, inventory, service);

public sealed class CollectEasterEventRewardRule(SignalBus signals, EasterService service, EasterInventory inventory)
    : BaseCollectGameEventRewardRule<EasterService, EasterInventory, EasterModel, EasterSettings>(signals, service, inventory);

/// <summary>
/// The model, adapter and inventory start with GameEventSequence, the service with
/// SequenceGameEvent; search for both forms when changing this event.
/// </summary>
public sealed class GameEventSequenceModel(GameEventSequenceSettings settings, ConditionService conditions, SequenceGameEventService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<GameEventSequenceInventory, GameEventSequenceSettings, GameEventSequenceModel>(settings, conditions, service, timer, wallet);

/// <summary>
/// The first two lambdas look alike but aren't interchangeable: the first stands where the other
/// adapters pick settings, the second where they read saved state.
/// </summary>
public sealed class GameEventSequenceDataAdapter(GameEventSequenceSettings[] events)
    : GameEventDataAdapter<GameEventSequenceModel, GameEventSequenceSettings, GameEventSequenceData>(events, data => data.GameEventSequences, data => data.GameEventSequences, (data, saved) => data.GameEventSequences = saved);

public sealed class GameEventSequenceInventory(Func<GameEventSequenceSettings, GameEventSequenceModel> factory, GameEventSequenceDataAdapter adapter) : AbstractInventory<GameEventSequenceModel, GameEventSequenceSettings, GameEventSequenceData>(factory, adapter);

public sealed class SequenceGameEventService(
    GameEventSequenceInventory inventory, GameEventTasksSettings[] tasks, GameEventRewardSettings[] rewards, GameEventSequenceSettings[] events, SongService songs)
    : BaseGameEventService<GameEventSequenceInventory, GameEventSequenceSettings, GameEventSequenceModel>(inventory, tasks, rewards, events, songs)
{
    /// <summary>
    /// Uses the property that also serves as the first lambda of the adapter, so both have to
    /// change together.
    /// </summary>
    protected override GameEventSequenceSettings[]? TableOf(GameData gameData) => gameData.GameEventSequences;
}

public sealed class CheckSequenceGameEventTimeRule(GameEventStage stage, SequenceGameEventService service, GameEventSequenceInventory inventory)
    : BaseCheckGameEventTimeRule<SequenceGameEventService, GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings, GameEventSequenceWindowPresenter>(stage, service, inventory);

public sealed class CollectSequenceGameEventTaskRewardRule(SignalBus signals, GameEventPayout payout, GameEventSequenceInventory inventory, SequenceGameEventService service)
    : BaseCollectGameEventTaskRewardRule<SequenceGameEventService, GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings>(signals, payout, inventory, service);

public sealed class CollectSequenceGameEventRewardRule(SignalBus signals, SequenceGameEventService service, GameEventSequenceInventory inventory)
    : BaseCollectGameEventRewardRule<SequenceGameEventService, GameEventSequenceInventory, GameEventSequenceModel, GameEventSequenceSettings>(signals, service, inventory);
