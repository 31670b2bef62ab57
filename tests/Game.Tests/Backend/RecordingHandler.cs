/*
 * Records each request with its body in the order of sending, then waits for Gate before passing
 * it on, so that a test can hold the traffic back by setting an unfinished task.
 */
using System.Collections.Concurrent;

namespace Korvalith.Game.Tests.Backend;

/// <summary>Keeps what the client sends, byte by byte.</summary>
internal sealed class RecordingHandler(HttpMessageHandler next) : DelegatingHandler(next)
{
    public ConcurrentQueue<(HttpRequestMessage Request, byte[] Body)> Sent { get; } = new();

    public Task Gate { get; set; } = Task.CompletedTask;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        Sent.Enqueue((request, request.Content is { } body ? await body.ReadAsByteArrayAsync(cancellationToken) : []));
        await Gate;
        return await base.SendAsync(request, cancellationToken);
    }
}
