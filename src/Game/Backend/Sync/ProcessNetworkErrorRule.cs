/*
 * Listens for failed requests and shows a notice when the window is welcome, the internet is
 * active and the last notice is old enough; errors in between are dropped, not kept for later.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Backend.Sync;

/// <summary>Tells the player of failed requests, but not more often than once in five minutes.</summary>
public sealed class ProcessNetworkErrorRule(NetworkController network, TimeService time, GameConfig config, SignalBus signalBus, INetworkErrorNotice notice)
    : DisposableService, IGameRule, IInitializable
{
    private const long NETWORK_GENERAL_COOLDOWN = 300;

    private long? _lastShown;

    public void Initialize() => signalBus.GetStream<NetworkSignals.NetworkErrorOccured>().Subscribe(Process).AddTo(this);

    private void Process(NetworkSignals.NetworkErrorOccured error)
    {
        // Before the first notice the sum is null and the comparison false, so nothing holds it
        // back. After one at second 1000, second 1300 is still refused and 1301 passes.
        if (!notice.IsWelcome || !network.IsInternetActive || time.RealNowTotalSeconds <= _lastShown + NETWORK_GENERAL_COOLDOWN)
        {
            return;
        }

        _lastShown = time.RealNowTotalSeconds;
        notice.Show($"Env: {config.CurrentEnvironment}\nOrigin: {error.Origin}\nTime elapsed: {(long)error.TimeElapsed.TotalMilliseconds} ms\n");
    }
}
