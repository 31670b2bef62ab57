using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics.Badges;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Calls the player to the parcels in the city.</summary>
public sealed class MapGiftNotificationRule(IngameNotificationSystem badges, SignalBus signals, MapGiftSettingsRegistry table, MapGiftService gifts)
    : BaseNotificationRule(badges, signals, IngameNotificationType.MapGift)
{
    protected override void RegisterIngameNotifications()
    {
        if (table.GetItems() is [var first, ..])
        {
            Register(first.Id, immortal: true, () => gifts.IsGiftsAvailable.CurrentValue, gifts.IsGiftsAvailable.AsUnitObservable());
        }
    }
}
