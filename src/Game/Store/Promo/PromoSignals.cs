/*
 * Gives readable names to the promo request's two parameters: Param is the position, Param1 the
 * code, possibly null.
 */
using System.Numerics;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Store.Promo;

public static class PromoSignals
{
    public sealed class ActivatePromoRequest : SignalStructClassParams<Vector3, string>
    {
        /// <summary>Where the answer appears.</summary>
        public Vector3 Position => Param;

        public string? PromocodeKey => Param1;
    }
}
