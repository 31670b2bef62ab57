using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Profile.Rating;

public static class RateUsSignals
{
    public sealed class InternalRateSubmitted : SignalStructParam<int>
    {
        /// <summary>The index of the star, from 0.</summary>
        public int Rating => Param;
    }

    public sealed class HandleHighRatingSubmit;
}
