using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Conditions;

namespace Korvalith.Game.Events.Live;

public sealed class XMasModel(XMasSettings settings, ConditionService conditions, XMasService service, RealTimeTimer timer, CurrencyService wallet)
    : BaseGameEventModel<XMasInventory, XMasSettings, XMasModel>(settings, conditions, service, timer, wallet);

public sealed class XMasDataAdapter(XMasSettings[] events)
    : GameEventDataAdapter<XMasModel, XMasSettings, XMasData>(events, data => data.XMasSettings, data => data.XMas, (data, saved) => data.XMas = saved);

public sealed class XMasInventory(Func<XMasSettings, XMasModel> factory, XMasDataAdapter adapter)
    : AbstractInventory<XMasModel, XMasSettings, XMasData>(factory, adapter);

public sealed class XMasService(
    XMasInventory inventory, GameEventTasksSettings[] tasks, GameEventRewardSettings[] rewards, XMasSettings[] events, SongService songs)
    : BaseGameEventService<XMasInventory, XMasSettings, XMasModel>(inventory, tasks, rewards, events, songs)
{
    protected override XMasSettings[]? TableOf(GameData gameData) => gameData.XMasSettings;
}

public sealed class CheckXMasTimeRule(GameEventStage stage, XMasService service, XMasInventory inventory)
    : BaseCheckGameEventTimeRule<XMasService, XMasInventory, XMasModel, XMasSettings, XMasWindowPresenter>(stage, service, inventory);

public sealed class CollectXMasTaskRewardRule(SignalBus signals, GameEventPayout payout, XMasInventory inventory, XMasService service)
    : BaseCollectGameEventTaskRewardRule<XMasService, XMasInventory, XMasModel, XMasSettings>(signals, payout, inventory, service);

public sealed class CollectXMasEventRewardRule(SignalBus signals, XMasService service, XMasInventory inventory)
    : BaseCollectGameEventRewardRule<XMasService, XMasInventory, XMasModel, XMasSettings>(signals, service, inventory);
