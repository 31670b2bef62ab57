using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using R3;

namespace Korvalith.Game.Core.Signals;

public static class StreamExtensions
{
    /// <summary>
    /// The first value from now on that satisfies the predicate. The awaiting code goes on inside the emission, or inside
    /// the cancellation, so it stays on the game's thread.
    /// </summary>
    public static Task<T> AwaitValue<T>(this Observable<T> values, Func<T, bool>? predicate, CancellationToken token = default)
    {
        if (token.IsCancellationRequested)
        {
            return Task.FromCanceled<T>(token);
        }

        var arrived = new TaskCompletionSource<T>();
        var subscriptions = new CompositeDisposable();
        subscriptions.Add(values.Where(value => predicate?.Invoke(value) ?? true).Subscribe(value =>
        {
            subscriptions.Dispose();
            arrived.TrySetResult(value);
        }));
        subscriptions.Add(token.Register(() =>
        {
            subscriptions.Dispose();
            arrived.TrySetCanceled(token);
        }));
        return arrived.Task;
    }

    /// <summary>The first signal from now on that satisfies the predicate, awaited like any other value.</summary>
    public static Task<TSignal> AwaitSignal<TSignal>(this SignalBus signals, Func<TSignal, bool>? predicate, CancellationToken token = default)
        where TSignal : class => signals.GetStream<TSignal>().AwaitValue(predicate, token);

    public static Task<TSignal> AwaitSignal<TSignal>(this SignalBus signals, CancellationToken token = default)
        where TSignal : class => signals.AwaitSignal<TSignal>(null, token);

    /// <summary>The payloads of all signals of a class that are fired from the subscription on.</summary>
    public static Observable<TClass?> GetStream<TSignal, TClass>(this SignalBus signals)
        where TSignal : class, ISignalClassParam<TClass>
        where TClass : class => signals.GetStream<TSignal>().Select(signal => signal.Param);

    /// <summary>The items of the updated collection that the original lacks, each as often as it occurs.</summary>
    public static IEnumerable<T> AddedTo<T>(this IEnumerable<T> original, IEnumerable<T> updated)
    {
        var known = original.ToArray();
        foreach (var item in updated)
        {
            if (!known.Contains(item))
            {
                yield return item;
            }
        }
    }

    /// <summary>The items of the original collection that the updated one lacks, each as often as it occurs.</summary>
    public static IEnumerable<T> DeletedFrom<T>(this IEnumerable<T> original, IEnumerable<T> updated) => updated.AddedTo(original);

    /// <summary>Lets the values pass and lists them in the log.</summary>
    public static Observable<T> VornicDebug<T>(this Observable<T> source, string label) =>
        source.Do(value => PlatformLog.Info($"{label}: {value}"));

    /// <inheritdoc cref="VornicDebug{T}(Observable{T}, string)"/>
    public static Observable<List<T>> VornicDebug<T>(this Observable<List<T>> source, Func<List<T>, string> toString, string label) =>
        source.Do(list => PlatformLog.Info($"{label}: {toString(list)}"));
}
