using System.Net;
using System.Net.NetworkInformation;

namespace Korvalith.Game.Backend;

/// <summary>Where the backend's configuration document is, what carries requests there, and whether they can leave this machine at all.</summary>
public sealed record BackendConnection(string ConfigurationAddress, Func<HttpMessageHandler> CreateHandler, Func<bool> IsReachable)
{
    /// <summary>How long play waits for a silent host before it starts from the device's own copy.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(4);

    /// <summary>Whether the backend keeps its copies here too, so that no other device can have played on.</summary>
    public bool IsOnThisDevice { get; init; }

    public static BackendConnection To(string configurationAddress) =>
        new(configurationAddress, () => new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All }, NetworkInterface.GetIsNetworkAvailable);
}
