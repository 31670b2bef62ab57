using R3;

namespace Korvalith.Engine;

/// <summary>Work that mustn't hold up a frame: it runs beside the game's thread and must not touch the game.</summary>
public static class Background
{
    /// <summary>Starts the work at once. Its result arrives on the game's thread.</summary>
    public static Observable<T> Ask<T>(Func<Task<T>> work) => Observable
        .FromAsync(_ => new ValueTask<T>(Task.Run(work)), configureAwait: false)
        .ObserveOn(ObservableSystem.DefaultFrameProvider);
}
