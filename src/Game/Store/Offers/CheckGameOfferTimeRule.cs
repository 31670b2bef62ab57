using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Store.Offers;

/// <summary>Forgets the offers whose life is over.</summary>
public sealed class CheckGameOfferTimeRule(GameOfferInventory offers, GameOfferService service, TimeService time) : BaseGameSecondTickRule
{
    public override void SecondPassed()
    {
        if (offers.Any)
        {
            foreach (var offer in offers.Models.Where(offer => time.GameNowTotalSeconds >= offer.EndLifeTime))
            {
                service.RemoveGameOffer(offer.Id);
            }
        }
    }
}
