/*
 * Delivers signal objects synchronously to the receivers registered for their exact runtime class.
 * Each class has a Channel, made when it is first declared or subscribed to, with one ReceiverList
 * for handlers and one for stream observers. Fire looks up the channel, warns about undeclared or
 * unheard signals, and lets Deliver serve both lists. There is no locking, so calls must not
 * overlap on different threads.
 */
using R3;

namespace Korvalith.Engine.Composition;

/// <summary>
/// Carries signal objects to the receivers of exactly their class, at once and depth first: direct handlers in the order in which
/// they subscribed, then observers of the class's stream. Receivers may fire, subscribe and unsubscribe meanwhile;
/// one that joins during a delivery gets the next signal, one that leaves gets no more.
/// </summary>
public sealed class SignalBus(Action<string>? warn = null)
{
    private readonly Dictionary<Type, Channel> _channels = [];

    public Action<string> Warn { get; set; } = warn ?? (_ => { });

    public void Declare<TSignal>(bool optional = false)
        where TSignal : class => Declare(typeof(TSignal), optional);

    /// <summary>
    /// Works before or after the first subscription, because both share the channel; declaring
    /// again overwrites the optional flag.
    /// </summary>
    public void Declare(Type signal, bool optional = false)
    {
        var channel = ChannelOf(signal);
        channel.IsDeclared = true;
        channel.IsOptional = optional;
    }

    /// <summary>
    /// Asks without ChannelOf, so a mere question creates no channel.
    /// </summary>
    public bool IsDeclared(Type signal) => _channels.TryGetValue(signal, out var channel) && channel.IsDeclared;

    public void Fire<TSignal>()
        where TSignal : class, new() => Fire(new TSignal());

    /// <summary>Delivers the signal to everybody; an exception of a receiver reaches the caller after the others have been served.</summary>
    public void Fire(object signal)
    {
        // An undeclared signal only causes a warning here; if somebody has subscribed to its
        // class, it is still delivered below.
        if (!_channels.TryGetValue(signal.GetType(), out var channel) || !channel.IsDeclared)
        {
            Warn($"Signal {Name(signal)} was fired but never declared");
        }

        if (channel is null)
        {
            return;
        }

        // Deliver comes first in the condition because it must run for optional signals too. An
        // undeclared signal has had its warning already and gets no second one.
        if (!channel.Deliver(signal) && channel is { IsOptional: false, IsDeclared: true })
        {
            Warn($"Signal {Name(signal)} was fired but nobody listens");
        }
    }

    /// <summary>
    /// Skips an undeclared signal without a warning, even when its class has subscribers.
    /// </summary>
    public void TryFire(object signal)
    {
        if (IsDeclared(signal.GetType()))
        {
            Fire(signal);
        }
    }

    /// <summary>
    /// The handler itself is the key for removal. Delegates are equal when target and method are
    /// equal, so naming the same method again later finds it. Subscribing twice makes two
    /// receivers, and each removal takes away one.
    /// </summary>
    public void Subscribe<TSignal>(Action<TSignal> handler)
        where TSignal : class => ChannelOf(typeof(TSignal)).Handlers.Add(handler, signal => handler((TSignal)signal));

    public void Subscribe<TSignal>(Action handler)
        where TSignal : class => ChannelOf(typeof(TSignal)).Handlers.Add(handler, _ => handler());

    /// <summary>
    /// Throws when the handler isn't subscribed, whereas TryUnsubscribe returns false.
    /// </summary>
    public void Unsubscribe<TSignal>(Action<TSignal> handler)
        where TSignal : class => RemoveStrictly(typeof(TSignal), handler);

    public void Unsubscribe<TSignal>(Action handler)
        where TSignal : class => RemoveStrictly(typeof(TSignal), handler);

    public bool TryUnsubscribe<TSignal>(Action<TSignal> handler)
        where TSignal : class => ChannelOf(typeof(TSignal)).Handlers.Remove(handler);

    public bool TryUnsubscribe<TSignal>(Action handler)
        where TSignal : class => ChannelOf(typeof(TSignal)).Handlers.Remove(handler);

    /// <summary>All signals of a class that are fired from the subscription on.</summary>
    public Observable<TSignal> GetStream<TSignal>()
        where TSignal : class => new SignalStream<TSignal>(ChannelOf(typeof(TSignal)).Observers);

    /// <summary>
    /// A nested class is named with its owner, so that Started inside Match reads as Match.Started.
    /// </summary>
    private static string Name(object signal) =>
        signal.GetType() is { DeclaringType: { } owner } type ? $"{owner.Name}.{type.Name}" : signal.GetType().Name;

    private void RemoveStrictly(Type signal, Delegate handler)
    {
        if (!ChannelOf(signal).Handlers.Remove(handler))
        {
            throw new InvalidOperationException($"{handler.Method.DeclaringType?.Name}.{handler.Method.Name} is not subscribed to {signal.Name}");
        }
    }

    private Channel ChannelOf(Type signal)
    {
        if (!_channels.TryGetValue(signal, out var channel))
        {
            _channels[signal] = channel = new Channel();
        }

        return channel;
    }

    private sealed class Channel
    {
        public ReceiverList Handlers { get; } = new();

        public ReceiverList Observers { get; } = new();

        public bool IsDeclared { get; set; }

        public bool IsOptional { get; set; }

        /// <summary>
        /// Both arrays are read before anybody is served, so an observer that joins from a handler
        /// waits for the next signal. The result tells whether there were receivers at that moment,
        /// even if some left before their turn.
        /// </summary>
        public bool Deliver(object signal)
        {
            var handlers = Handlers.Current;
            var observers = Observers.Current;
            Exception? first = null;
            Serve(handlers, signal, ref first);
            Serve(observers, signal, ref first);
            if (first is not null)
            {
                // Rethrows the first exception with its original stack trace; later ones from the
                // same delivery are dropped.
                System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(first);
            }

            return handlers.Length + observers.Length > 0;
        }

        private static void Serve(Receiver[] receivers, object signal, ref Exception? first)
        {
            foreach (var receiver in receivers)
            {
                try
                {
                    // An earlier receiver may have unsubscribed this one during the delivery, and
                    // the array being walked still contains it.
                    if (!receiver.HasLeft)
                    {
                        receiver.Receive(signal);
                    }
                }
                catch (Exception problem)
                {
                    first ??= problem;
                }
            }
        }
    }

    /// <summary>Replaces its array at every change, so a running delivery keeps the one it began with and a steady one allocates nothing.</summary>
    private sealed class ReceiverList
    {
        public Receiver[] Current { get; private set; } = [];

        public void Add(object key, Action<object> receive) => Current = [.. Current, new Receiver(key, receive)];

        public bool Remove(object key)
        {
            // With equal keys, the one subscribed earliest goes first.
            var index = Array.FindIndex(Current, receiver => receiver.Key.Equals(key));
            if (index < 0)
            {
                return false;
            }

            // Running deliveries hold the old array but share this Receiver object, so the flag
            // reaches them where the new array can't.
            Current[index].HasLeft = true;
            Current = [.. Current[..index], .. Current[(index + 1)..]];
            return true;
        }
    }

    private sealed class Receiver(object key, Action<object> receive)
    {
        public object Key => key;

        public bool HasLeft { get; set; }

        public void Receive(object signal) => receive(signal);
    }

    private sealed class SignalStream<TSignal>(ReceiverList observers) : Observable<TSignal>
        where TSignal : class
    {
        /// <summary>
        /// The observer is its own key, so disposing the subscription removes exactly this entry.
        /// Only OnNext is passed on; the bus itself never completes the stream.
        /// </summary>
        protected override IDisposable SubscribeCore(Observer<TSignal> observer)
        {
            observers.Add(observer, signal => observer.OnNext((TSignal)signal));
            return Disposable.Create(() => observers.Remove(observer));
        }
    }
}
