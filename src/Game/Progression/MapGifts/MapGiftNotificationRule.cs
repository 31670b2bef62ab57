/*
 * Registers one badge for all parcels together, which depends on parcels being available and on
 * the fifth concert being completed.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>Calls the player to the parcels in the city, once he knows the studio, the stage and the road.</summary>
public sealed class MapGiftNotificationRule(IngameNotificationSystem badges, SignalBus signals, MapGiftSettingsRegistry table, MapGiftService gifts, ConcertService concerts)
    : BaseNotificationRule(badges, signals, IngameNotificationType.MapGift)
{
    private const int FirstConcerts = 5;

    protected override void RegisterIngameNotifications()
    {
        // An empty table does not match, and then no badge is registered.
        if (table.GetItems() is [var first, ..])
        {
            // Availability is shared by the parcels, so the first id can stand for all. Each half
            // of the condition can change alone, hence the two streams.
            Register(
                first.Id,
                immortal: true,
                () => gifts.IsGiftsAvailable.CurrentValue && concerts.MaxCompletedConcertNumber >= FirstConcerts,
                gifts.IsGiftsAvailable.AsUnitObservable(),
                Signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable());
        }
    }
}
