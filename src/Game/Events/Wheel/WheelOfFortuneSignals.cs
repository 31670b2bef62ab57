namespace Korvalith.Game.Events.Wheel;

public static class WheelOfFortuneSignals
{
    public sealed class RunSpinRequest
    {
        /// <summary>Whether a lesson gives the spin away.</summary>
        public bool IsTutorialSpin { get; init; }
    }

    /// <summary>The player has the boost; now the wheel shows how it came.</summary>
    public sealed class RunSpinAnimation(string effectId)
    {
        public string EffectId { get; } = effectId;
    }

    public sealed class SpinStarted;

    public sealed class SpinFinished;

    public sealed class ExtendRequest;

    public sealed class WheelExtended;
}
