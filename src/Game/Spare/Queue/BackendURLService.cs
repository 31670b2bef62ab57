/*
 * Holds the backend address, the socket address and the login state, and derives from them whether
 * a request can go out. SaveURL and SetLogInData fill them in; a CloseConnectionSignal drops them
 * all again. The CanSend properties answer yes or no, and the two state methods put the reasons
 * into words.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Backend.Queue;

/// <summary>Knows where queued requests go, and why they can't.</summary>
public sealed class BackendURLService : DisposableService
{
    private readonly NetworkController _network;
    private readonly ReactiveProperty<string> _url = new("");

    public BackendURLService(SignalBus signals, NetworkController network)
    {
        _network = network;
        signals.GetStream<NetworkSignals.CloseConnectionSignal>().Subscribe(_ => Forget()).AddTo(this);
    }

    public bool IsLoggedIn { get; private set; }

    public string SocketConnectionUrl { get; private set; } = "";

    public ReadOnlyReactiveProperty<string> BackendRequestUrlProperty => _url;

    /// <summary>
    /// Built anew at each read, so it takes the address of that moment; a builder kept from earlier
    /// doesn't follow a change.
    /// </summary>
    public ServerApiBuilder Api => new(_url.Value);

    public bool IsNetworkActive => _network.IsInternetActive;

    public bool CanSendHttpRequest => IsNetworkActive && _url.Value.Length > 0;

    /// <summary>
    /// Adds to the HTTP conditions, so a socket request also needs the network and the backend
    /// address.
    /// </summary>
    public bool CanSendSocketRequest => CanSendHttpRequest && IsLoggedIn && SocketConnectionUrl.Length > 0;

    public void SaveURL(string backendRequestUrl) => _url.Value = backendRequestUrl;

    /// <summary>The first address that is one.</summary>
    public void SaveURL(IEnumerable<string> addresses) => SaveURL(addresses.FirstOrDefault(address => address.Length > 0, ""));

    public void SetLogInData(string socketConnectionUrl, bool isLoggedIn) => (SocketConnectionUrl, IsLoggedIn) = (socketConnectionUrl, isLoggedIn);

    public string GetHttpRequestState() => Describe(Troubles());

    /// <summary>
    /// The parts begin with a space so they can be strung together: offline and logged out, with
    /// both addresses known, reads "no internet is loged out".
    /// </summary>
    public string GetSocketRequestState() => Describe(
        Troubles() + (IsLoggedIn ? "" : " is loged out") + (SocketConnectionUrl.Length > 0 ? "" : " socket url is null or empty"));

    private static string Describe(string troubles) => troubles.Length > 0 ? troubles : "everything is ok";

    private string Troubles() => (IsNetworkActive ? "" : "no internet") + (_url.Value.Length > 0 ? "" : " backend request url is null or empty");

    private void Forget()
    {
        // The login goes first, so whoever watches the address already finds the player logged out
        // when it changes.
        SetLogInData("", isLoggedIn: false);
        SaveURL("");
    }
}
