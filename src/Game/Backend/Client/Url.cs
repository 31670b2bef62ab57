namespace Korvalith.Game.Backend.Client;

/// <summary>Joins addresses and decides which ones the client may talk to.</summary>
public static class Url
{
    public static string Combine(string host, string part) =>
        host + (host.EndsWith('/') && part.StartsWith('/') ? part[1..] : part);

    /// <summary>The address, or none when the text names no web host, as when a service's base address isn't known yet.</summary>
    public static Uri? ToUri(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp)
            ? address
            : null;

    /// <summary>The player's bearer token goes to this address, so it must be encrypted or stay on this machine.</summary>
    public static bool IsSafe(string url) =>
        ToUri(url) is { } address && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback);
}
