using System.Net;
using System.Net.Sockets;
using Korvalith.LocalServices.Backend;

namespace Korvalith.Game.Tests.Backend;

/// <summary>Puts the stand-in on a port of this machine, so that requests go through real sockets.</summary>
internal sealed class LoopbackServer : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly StandInBackend _backend;

    public LoopbackServer(StandInBackend backend)
    {
        _backend = backend;
        Address = $"http://127.0.0.1:{FreePort()}/";
        _listener.Prefixes.Add(Address);
        _listener.Start();
        _ = ServeAsync();
    }

    public string Address { get; }

    public void Dispose() => _listener.Close();

    /// <summary>
    /// Port 0 lets the system pick a free port. It is released again on return and not reserved, so
    /// callers should bind it right away.
    /// </summary>
    public static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    private async Task ServeAsync()
    {
        // Closing the listener makes the pending wait throw. The filter swallows that, but not an
        // error while still listening.
        try
        {
            while (true)
            {
                // Not awaited, so a slow answer does not hold up the next request.
                _ = AnswerAsync(await _listener.GetContextAsync());
            }
        }
        catch (Exception) when (!_listener.IsListening)
        {
        }
    }

    private async Task AnswerAsync(HttpListenerContext context)
    {
        using var request = new HttpRequestMessage(new HttpMethod(context.Request.HttpMethod), context.Request.Url)
        {
            Content = new StreamContent(context.Request.InputStream),
        };
        foreach (var name in context.Request.Headers.AllKeys)
        {
            // Content headers such as Content-Type are refused here and belong to the content;
            // without them a multipart body could not be read.
            if (!request.Headers.TryAddWithoutValidation(name!, context.Request.Headers[name]))
            {
                request.Content.Headers.TryAddWithoutValidation(name!, context.Request.Headers[name]);
            }
        }

        using var answer = await _backend.AnswerAsync(request, CancellationToken.None);
        context.Response.StatusCode = (int)answer.StatusCode;
        await answer.Content.CopyToAsync(context.Response.OutputStream);
        context.Response.Close();
    }
}
