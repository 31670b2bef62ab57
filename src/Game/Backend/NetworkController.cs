/*
 * Polls the connection once a second and publishes the result, since nothing here reports a change
 * by itself. IsInternetActive asks afresh at each read, so it can be ahead of the reactive
 * property by up to one interval.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Backend;

/// <summary>Watches whether the backend can be reached from this machine.</summary>
public sealed class NetworkController : DisposableService
{
    private static readonly TimeSpan ConnectionUpdateInterval = TimeSpan.FromSeconds(1);

    private readonly BackendConnection _connection;
    private readonly DebugSettings? _debugSettings;
    private readonly ReactiveProperty<bool> _isInternetActive;

    public NetworkController(BackendConnection connection, DebugSettings? debugSettings = null)
    {
        _connection = connection;
        _debugSettings = debugSettings;
        _isInternetActive = new ReactiveProperty<bool>(IsInternetActive);
        Observable.Interval(ConnectionUpdateInterval).Subscribe(_ => _isInternetActive.Value = IsInternetActive).AddTo(this);
    }

    /// <summary>
    /// Without debug settings the comparison with true still holds, so only the connection decides;
    /// offline mode overrides a working line.
    /// </summary>
    public bool IsInternetActive => _connection.IsReachable() && _debugSettings?.GetInternetOfflineMode() != true;

    /// <summary>Follows within a second.</summary>
    public ReadOnlyReactiveProperty<bool> IsInternetActiveReactiveProperty => _isInternetActive;
}
