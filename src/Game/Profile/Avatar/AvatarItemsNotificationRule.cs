using Korvalith.Engine.Composition;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Profile.Avatar;

/// <summary>Calls the player to the slots that got something new. Their badges bear the slots' names.</summary>
public sealed class AvatarItemsNotificationRule(IngameNotificationSystem badges, SignalBus signals, AvatarItemInventory items, AvatarService avatar)
    : BaseNotificationRule(badges, signals, IngameNotificationType.AvatarItemSlot)
{
    protected override Observable<Unit> Replaced => items.ModelRemoved.AsUnitObservable();

    protected override void RegisterIngameNotifications()
    {
        foreach (var slot in AvatarService.Slots)
        {
            var news = avatar.GetAvatarNotification(slot);
            Register(slot.ToString(), immortal: true, () => news.CurrentValue, news.AsUnitObservable());
        }
    }
}
