namespace Korvalith.Game.Core.Signals;

public static class TimeSignals
{
    public sealed class SkipTimeRequest(int skipSecondsAmount)
    {
        public int SkipSecondsAmount { get; } = skipSecondsAmount;
    }

    public sealed class PauseTimeRequest;

    public sealed class UnpauseTimeRequest;

    /// <summary>Asks the clock to read the real time again; the callback runs afterwards.</summary>
    public sealed class ForceUpdateRealTimeRequest(Action? callback)
    {
        public Action? SignalCallback { get; } = callback;
    }
}
