using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Core.Signals;

/// <summary>Lets a routine sleep until a signal comes. It listens from its making on, not only from the waiting.</summary>
public sealed class WaitSignal<TSignal>(SignalBus signals, Func<TSignal, bool>? predicate = null)
    where TSignal : class
{
    private readonly Task _fired = signals.AwaitSignal(predicate);

    public bool KeepWaiting => !_fired.IsCompleted;

    public Wait Wait => Wait.Until(() => !KeepWaiting);
}
