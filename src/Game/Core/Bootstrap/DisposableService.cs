using R3;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>A service that owns subscriptions.</summary>
public abstract class DisposableService : IDisposable
{
    private readonly CompositeDisposable _subscriptions = new();

    public void AddDisposable(IDisposable subscription) => _subscriptions.Add(subscription);

    /// <summary>Ends every subscription; the service may add new ones.</summary>
    public void Clear() => _subscriptions.Clear();

    /// <summary>Ends every subscription, and at once any that is added later.</summary>
    public virtual void Dispose()
    {
        _subscriptions.Dispose();
        GC.SuppressFinalize(this);
    }
}

public static class DisposableServiceExt
{
    public static void AddTo(this IDisposable subscription, DisposableService service) => service.AddDisposable(subscription);
}
