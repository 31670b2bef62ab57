/*
 * Requests the purchase of a currency pack, whose id travels as the signal's parameter.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store.Offers;

public static class CurrencyOfferSignals
{
    public abstract class BaseCurrencyOfferSignal : SignalClassParam<string>
    {
        public string? Id => Param;
    }

    public sealed class PurchaseRequest : BaseCurrencyOfferSignal;
}
