using Korvalith.Game.Notifications;

namespace Korvalith.Game.Store.Offers;

/// <summary>An offer that the player hasn't taken yet runs out.</summary>
public sealed class GameOfferEndsPushDataHandler(GameOfferInventory offers) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) =>
        offers.Models.Where(offer => !offer.IsPurchased).Select(offer => offer.OfferTimeRemain.CurrentValue).FirstOrDefault(left => left > 0);
}
