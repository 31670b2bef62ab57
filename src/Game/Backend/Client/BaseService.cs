namespace Korvalith.Game.Backend.Client;

/// <summary>One backend service: its base address and the way there.</summary>
public abstract class BaseService(HttpTransport transport)
{
    private volatile string _url = "";

    protected HttpTransport Transport { get; } = transport;

    public void SetBaseUrl(string baseUrl) => _url = baseUrl;

    protected Uri? Route(string path) => Url.ToUri(Url.Combine(_url, path));
}
