using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;

namespace Korvalith.Game.Analytics.Notifications;

/// <summary>The till has filled while the player was away.</summary>
public sealed class OfflineCashPushDataHandler(OfflineService offline) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        offline.GetOfflineCash(settings.Interval) != Currency.Zero ? settings.Interval : 0;
}

/// <summary>The last of the abilities is charged again.</summary>
public sealed class AbilityReadyPushDataHandler(ManagerSlotService slots) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        slots.ActiveManagers.Where(manager => manager.HasAbility).Select(manager => manager.AbilityRechargeRemainTime.CurrentValue).DefaultIfEmpty().Max();
}

/// <summary>The last of the buildings has earned something.</summary>
public sealed class BuildingRewardReadyPushDataHandler(PrestigeCurrencyGeneratorInventory generators) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        generators.Models.Select(generator => generator.RemainTimeToCollect.CurrentValue).DefaultIfEmpty().Max();
}
