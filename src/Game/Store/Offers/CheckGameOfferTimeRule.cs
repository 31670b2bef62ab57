using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Store.Offers;

/// <summary>Forgets the offers whose life is over, and those of what the player has come by elsewhere.</summary>
public sealed class CheckGameOfferTimeRule(GameOfferInventory offers, GameOfferService service, GameOfferChooser chooser, TimeService time)
    : BaseGameSecondTickRule
{
    public override void SecondPassed()
    {
        if (offers.Any)
        {
            foreach (var offer in offers.Models.Where(IsOver))
            {
                service.RemoveGameOffer(offer.Id);
            }
        }
    }

    /// <summary>An offer that today's tables lack comes back with its row.</summary>
    private bool IsOver(GameOfferModel offer) => time.GameNowTotalSeconds >= offer.EndLifeTime
        || (offer.IsOnSale && offers.ContainsSettings(offer.Id) && !chooser.IsUseful(offer.Id));
}
