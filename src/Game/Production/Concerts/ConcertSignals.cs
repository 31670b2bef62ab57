using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Concerts;

public static class ConcertSignals
{
    /// <summary>Whatever shows concerts reads their state again.</summary>
    public sealed class ConcertUpdated
    {
        /// <summary>Whether it came with a loaded progress, which has brought the wait for it along.</summary>
        public bool IsLoaded { get; init; }
    }

    public sealed class ScreenTapRequest(bool ignoreTimer = false)
    {
        /// <summary>Developers may tap as fast as they like.</summary>
        public bool IgnoreTimer { get; } = ignoreTimer;
    }

    public sealed class ScreenTapDone(bool critical, Currency value)
    {
        public bool Critical { get; } = critical;

        /// <summary>The hype that the tap raised.</summary>
        public Currency Value { get; } = value;
    }

    public sealed class StartConcertRequest;

    /// <summary>Plays the failed concert again.</summary>
    public sealed class RestartConcertRequest;

    public sealed class ExitConcert;

    /// <summary>A run is decided.</summary>
    public sealed class EndConcertRequest(bool success)
    {
        public bool Success { get; } = success;
    }

    public sealed class ConcertCompleted;

    public sealed class ConcertHasNotPassed;

    public sealed class ShowLevelPanelRequest(bool success)
    {
        public bool Success { get; } = success;
    }

    public sealed class HideLevelPanelRequest;

    public sealed class AnimateConcertState(ConcertState concertState, bool isSecondChanceRelatedAnimation = false)
    {
        public ConcertState ConcertState { get; } = concertState;

        public bool IsSecondChanceRelatedAnimation { get; } = isSecondChanceRelatedAnimation;
    }

    public sealed class SkipTimeToConcertRequest : ISignalClassParam<string>
    {
        /// <summary>Tells apart from where it was bought.</summary>
        public string? Param { get; set; }
    }

    public sealed class SkipAlbumsRequest : ISignalClassParam<string>
    {
        /// <summary>Tells apart from where it was bought.</summary>
        public string? Param { get; set; }
    }
}
