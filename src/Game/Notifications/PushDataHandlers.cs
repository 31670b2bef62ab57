/*
 * Tells the shared base class how many seconds are left until a feature has something for the
 * player. A result above 0 from GetTimerDelay is used as it is; otherwise the base asks
 * GetIdleDelay for a reminder, and 0 there means no notification. Some classes hold the reminder
 * back until a tutorial is passed.
 */
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Notifications;

/// <summary>The till has filled while the player was away.</summary>
public sealed class OfflineCashPushDataHandler(OfflineService offline) : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// Asks whether an absence of one interval would earn anything, and if so is due after that
    /// interval. The base adds further intervals for repeats: with 3600 seconds, the repeat
    /// numbered 1 comes at 7200 before any shift.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        offline.GetOfflineCash(settings.Interval) != Currency.Zero ? settings.Interval : 0;
}

/// <summary>The last of the abilities is charged again.</summary>
public sealed class AbilityReadyPushDataHandler(ManagerSlotService slots) : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// The longest recharge counts: 0, 40 and 90 give 90. DefaultIfEmpty makes it 0 when no manager
    /// has an ability, where Max alone would throw.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        slots.ActiveManagers.Where(manager => manager.HasAbility).Select(manager => manager.AbilityRechargeRemainTime.CurrentValue).DefaultIfEmpty().Max();
}

/// <summary>The last of the buildings has earned something.</summary>
public sealed class BuildingRewardReadyPushDataHandler(PrestigeCurrencyGeneratorInventory generators) : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// One building that is ready does not shorten the wait: 0 and 600 give 600. Without buildings
    /// the result is 0.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        generators.Models.Select(generator => generator.RemainTimeToCollect.CurrentValue).DefaultIfEmpty().Max();
}

public sealed class DailyRewardReadyPushDataHandler(DailyRewardService dailyRewards) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => dailyRewards.RemainTimeToCollect.CurrentValue;
}

public sealed class CityBoxReadyPushDataHandler(MapGiftService gifts, ITutorials tutorials) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => gifts.RemainTimeToCollect;

    /// <summary>
    /// Only the reminder waits for the tutorial; a timer that is running counts before that too.
    /// </summary>
    protected override long GetIdleDelay(LocalPushNotificationSettings settings) =>
        tutorials.IsTutorialPassed<TutorialStartNewLabel>() ? base.GetIdleDelay(settings) : 0;
}

public abstract class BaseChestReadyPushDataHandler(ChestInventory chests, string chestId, ITutorials tutorials) : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// A chest id without a model gives 0, which leaves the decision to the reminder.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => chests.GetModelById(chestId)?.RemainTimeToCollect.CurrentValue ?? 0;

    protected override long GetIdleDelay(LocalPushNotificationSettings settings) =>
        tutorials.IsTutorialPassed<TutorialShop>() ? base.GetIdleDelay(settings) : 0;
}

public sealed class FreeChestReadyPushDataHandler(ChestInventory chests, GeneralSettings general, ITutorials tutorials)
    : BaseChestReadyPushDataHandler(chests, general.ShopFreeChestId, tutorials);

public sealed class FreeAdsChestReadyPushDataHandler(ChestInventory chests, GeneralSettings general, ITutorials tutorials)
    : BaseChestReadyPushDataHandler(chests, general.ShopFreeChestForAdId, tutorials);

/// <summary>The wheel's boost has run out and the wheel may be spun again.</summary>
public sealed class WheelOfFortuneEndsPushDataHandler(TemporaryEffectInventory effects, GeneralSettings general, ITutorials tutorials)
    : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// The remaining time counts only while the boost is active. With no boost or an inactive one
    /// the reminder takes over.
    /// </summary>
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        effects.FindWheelBonus(general) is { IsBonusActive: true } boost ? boost.RemainTime.CurrentValue : 0;

    protected override long GetIdleDelay(LocalPushNotificationSettings settings) =>
        tutorials.IsTutorialPassed<TutorialWheelOfFortune>() ? base.GetIdleDelay(settings) : 0;
}

/// <summary>The casino gives its free games again.</summary>
public sealed class FreeCasinoGamesPushDataHandler(DailyFreeCasinoAttemptsService attempts, ITutorials tutorials) : AbstractPushNotificationDataHandler
{
    /// <summary>
    /// Stronger than a check in GetIdleDelay: until the tutorial is passed, the base skips the
    /// timer as well as the reminder.
    /// </summary>
    protected override bool IsUnlocked => tutorials.IsTutorialPassed<TutorialCasino>();

    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => attempts.TimeLeft.Value;
}
