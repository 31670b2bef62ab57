/*
 * Carries an offer's id as the parameter of two signals; the offer window's buttons send
 * PurchaseRequest.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store.Offers;

public static class GameOfferSignals
{
    public abstract class BaseGameOfferSignal : SignalClassParam<string>
    {
        public string? Id => Param;
    }

    public sealed class PurchaseRequest : BaseGameOfferSignal;

    public sealed class Purchased : BaseGameOfferSignal;
}
