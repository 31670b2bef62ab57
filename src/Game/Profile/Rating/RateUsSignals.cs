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

    /// <summary>Sends what the player wrote.</summary>
    /// <param name="data">The form's entries by name.</param>
    /// <param name="feedBackPreset">Decides who receives them.</param>
    /// <param name="answered">Hears whether they arrived.</param>
    public sealed class SendFeedback(IReadOnlyDictionary<string, string> data, FeedbackSettings.FeedbackType feedBackPreset, Action<bool>? answered = null)
    {
        public IReadOnlyDictionary<string, string> Data { get; } = data;

        public FeedbackSettings.FeedbackType FeedBackPreset { get; } = feedBackPreset;

        public Action<bool>? Answered { get; } = answered;
    }
}
