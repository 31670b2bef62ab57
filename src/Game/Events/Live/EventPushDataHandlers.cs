using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Notifications;

namespace Korvalith.Game.Events.Live;

/// <summary>The next event of the kind begins.</summary>
public abstract class BaseGameEventStartedPushDataHandler<TService, TSettings>(TService service, TimeService time) : AbstractPushNotificationDataHandler
    where TService : class, IGameEventService<TSettings>
    where TSettings : GameEventSettings
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => service.GetGameEventSettings()
        .Select(row => GameExtensions.TryParseDateTime(row.StartTime, out var start) ? start.ToUnixTimeSeconds() - time.RealNowTotalSeconds : 0)
        .Where(left => left > 0)
        .DefaultIfEmpty()
        .Min();
}

/// <summary>The event that runs is over.</summary>
public abstract class BaseGameEventEndsPushDataHandler<TInventory, TModel>(TInventory inventory) : AbstractPushNotificationDataHandler
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => inventory.Models is [var first, ..] ? first.RemainSecondsToEndEvent : 0;
}

public sealed class BonusGameEventStartedPushDataHandler(GameEventBonusService service, TimeService time)
    : BaseGameEventStartedPushDataHandler<GameEventBonusService, GameEventBonusSettings>(service, time);

public sealed class SequenceGameEventStartedPushDataHandler(SequenceGameEventService service, TimeService time)
    : BaseGameEventStartedPushDataHandler<SequenceGameEventService, GameEventSequenceSettings>(service, time);

public sealed class HalloweenGameEventStartedPushDataHandler(GameEventHalloweenService service, TimeService time)
    : BaseGameEventStartedPushDataHandler<GameEventHalloweenService, GameEventHalloweenSettings>(service, time);

public sealed class BonusGameEventEndsPushDataHandler(GameEventBonusInventory inventory)
    : BaseGameEventEndsPushDataHandler<GameEventBonusInventory, GameEventBonusModel>(inventory);

public sealed class SequenceGameEventEndsPushDataHandler(GameEventSequenceInventory inventory)
    : BaseGameEventEndsPushDataHandler<GameEventSequenceInventory, GameEventSequenceModel>(inventory);

public sealed class HalloweenGameEventEndsPushDataHandler(GameEventHalloweenInventory inventory)
    : BaseGameEventEndsPushDataHandler<GameEventHalloweenInventory, GameEventHalloweenModel>(inventory);
