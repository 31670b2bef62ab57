using R3;

namespace Korvalith.Game.Core.Signals;

public static class LoadingSignals
{
    public sealed class LoadingStarted(Observable<float> data)
    {
        /// <summary>Progress from 0 to 1, completed when the level has loaded.</summary>
        public Observable<float> Data { get; } = data;
    }

    public sealed class LoadingCompleted(string data)
    {
        /// <summary>The name of the level.</summary>
        public string Data { get; } = data;
    }
}
