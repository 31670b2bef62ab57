/*
 * Works out how many seconds remain until a push notification about a live event is due. The
 * started handlers look through the service's settings for the nearest start still ahead; the ends
 * handlers ask the first running model for its remaining time. Both give 0 when there is nothing
 * to wait for, and both are unlocked only while the stage reports the player as settled. The
 * sealed classes bind the two bases to the bonus, sequence and Halloween events.
 */
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Notifications;

namespace Korvalith.Game.Events.Live;

/// <summary>The next event of the kind begins.</summary>
public abstract class BaseGameEventStartedPushDataHandler<TService, TSettings>(TService service, GameEventStage stage) : AbstractPushNotificationDataHandler
    where TService : class, IGameEventService<TSettings>
    where TSettings : GameEventSettings
{
    protected override bool IsUnlocked => stage.IsPlayerSettled;

    /// <summary>
    /// Starts that cannot be parsed become 0 and drop out together with those already past. With
    /// starts 100 seconds ago, in 3600 and in 90000 seconds the result is 3600. DefaultIfEmpty
    /// supplies the 0 when none is left, as Min would throw on an empty sequence.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => service.GetGameEventSettings()
        .Select(row => GameExtensions.TryParseDateTime(row.StartTime, out var start) ? start.ToUnixTimeSeconds() - stage.Time.RealNowTotalSeconds : 0)
        .Where(left => left > 0)
        .DefaultIfEmpty()
        .Min();
}

/// <summary>The event that runs is over.</summary>
public abstract class BaseGameEventEndsPushDataHandler<TInventory, TModel>(TInventory inventory, GameEventStage stage) : AbstractPushNotificationDataHandler
    where TInventory : class, IInventory<TModel>
    where TModel : class, IGameEventModel
{
    protected override bool IsUnlocked => stage.IsPlayerSettled;

    /// <summary>
    /// Only the first model is asked, so with several running events the order of the inventory
    /// decides.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => inventory.Models is [var first, ..] ? first.RemainSecondsToEndEvent : 0;
}

public sealed class BonusGameEventStartedPushDataHandler(GameEventBonusService service, GameEventStage stage)
    : BaseGameEventStartedPushDataHandler<GameEventBonusService, GameEventBonusSettings>(service, stage);

public sealed class SequenceGameEventStartedPushDataHandler(SequenceGameEventService service, GameEventStage stage)
    : BaseGameEventStartedPushDataHandler<SequenceGameEventService, GameEventSequenceSettings>(service, stage);

public sealed class HalloweenGameEventStartedPushDataHandler(GameEventHalloweenService service, GameEventStage stage)
    : BaseGameEventStartedPushDataHandler<GameEventHalloweenService, GameEventHalloweenSettings>(service, stage);

public sealed class BonusGameEventEndsPushDataHandler(GameEventBonusInventory inventory, GameEventStage stage)
    : BaseGameEventEndsPushDataHandler<GameEventBonusInventory, GameEventBonusModel>(inventory, stage);

public sealed class SequenceGameEventEndsPushDataHandler(GameEventSequenceInventory inventory, GameEventStage stage)
    : BaseGameEventEndsPushDataHandler<GameEventSequenceInventory, GameEventSequenceModel>(inventory, stage);

public sealed class HalloweenGameEventEndsPushDataHandler(GameEventHalloweenInventory inventory, GameEventStage stage)
    : BaseGameEventEndsPushDataHandler<GameEventHalloweenInventory, GameEventHalloweenModel>(inventory, stage);
