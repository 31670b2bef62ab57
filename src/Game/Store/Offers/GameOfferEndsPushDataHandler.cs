using Korvalith.Game.Notifications;

namespace Korvalith.Game.Store.Offers;

/// <summary>An offer that the player hasn't taken yet runs out.</summary>
public sealed class GameOfferEndsPushDataHandler(GameOfferInventory offers) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        offers.OnSale.Select(offer => offer.OfferTimeRemain.CurrentValue).FirstOrDefault(left => left > 0);
}
