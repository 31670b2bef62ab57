using Korvalith.Engine.Composition;
using Korvalith.Game.Backend;
using R3;

namespace Korvalith.Game.Ui.Shell;

/// <summary>For a control that needs the internet itself, whatever the backend does: it covers that control while there is none.</summary>
public sealed class OfflineInternetView : BaseOfflineView
{
    private NetworkController _network = null!;

    protected override bool IsActive => !_network.IsInternetActive;

    [Inject]
    public void Construct(NetworkController network)
    {
        _network = network;
        Follow(network.IsInternetActiveReactiveProperty.AsUnitObservable());
    }
}
