/*
 * Sends a queued request with an HttpClient and reports the outcome as a MessageReceivedSignal.
 * SendRequest marks the transport busy and runs AskAsync in the background; AskAsync builds the
 * message with BodyOf, and returns success and text as a pair. Refused addresses, network errors,
 * timeouts and cancellations come back as failed pairs, so the queue hears of them in the same way
 * as of a server's answer.
 */
using System.Net.Http.Headers;
using System.Text;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using R3;

namespace Korvalith.Game.Backend.Queue;

/// <summary>Carries queued requests over HTTP. Whatever goes wrong becomes a failed answer.</summary>
public sealed class HttpRequestTransport(SignalBus signals, BackendConnection connection) : IRequestTransport
{
    /// <summary>
    /// Shares its time limit with RequestQueue, so both stop waiting after about the same 20
    /// seconds.
    /// </summary>
    private readonly HttpClient _client = new(connection.CreateHandler()) { Timeout = TimeSpan.FromSeconds(RequestQueue.REQUEST_TIME_OUT) };

    public TransportType TransportType => TransportType.Http;

    public bool IsReady => true;

    public bool IsBusy { get; private set; }

    public void SendRequest(ClientMessage.BaseRequestData requestData)
    {
        IsBusy = true;
        Background.Ask(() => AskAsync((ClientMessage.HttpRequestData)requestData)).Subscribe(answer =>
        {
            // Must precede the signal: RequestQueue may send its next request while handling it,
            // and refuses to as long as a transport is busy.
            IsBusy = false;
            signals.Fire(new NetworkSignals.MessageReceivedSignal(requestData.Url, answer.Item2, answer.Item1, TransportType));
        });
    }

    /// <summary>
    /// The cancelled request ends in AskAsync's catch and is still answered, as a failure. The
    /// client can be used again afterwards.
    /// </summary>
    public void SwitchOff() => _client.CancelPendingRequests();

    private static HttpContent? BodyOf(ClientMessage.HttpRequestData data)
    {
        // An image takes precedence: it goes as a form, and Data is left out. Otherwise a post
        // carries Data as JSON, and a get has no body.
        if (data.Image is { } bytes)
        {
            var image = new ByteArrayContent(bytes) { Headers = { ContentType = new MediaTypeHeaderValue("image/jpg") } };
            return new MultipartFormDataContent { { image, "image", "image.jpg" } };
        }

        return data.RequestType == RequestType.Post ? new StringContent(data.Data, Encoding.UTF8, "application/json") : null;
    }

    private async Task<(bool Succeeded, string Message)> AskAsync(ClientMessage.HttpRequestData data)
    {
        if (!Url.IsSafe(data.Url))
        {
            return (false, $" [{data.Url} is no safe address]");
        }

        try
        {
            using var request = new HttpRequestMessage(data.RequestType == RequestType.Post ? HttpMethod.Post : HttpMethod.Get, data.Url) { Content = BodyOf(data) };
            foreach (var (name, value) in data.Headers)
            {
                // Adds the value without checking its format, so an unusual one doesn't throw.
                request.Headers.TryAddWithoutValidation(name, value);
            }

            using var answer = await _client.SendAsync(request);
            var body = await answer.Content.ReadAsStringAsync();
            // Without an image, an empty body counts as failure even with a good status. An upload
            // succeeds by its status alone, and its body is replaced by a fixed text. A failure
            // carries the status at its end, such as "[503]".
            return answer.IsSuccessStatusCode
                ? data.Image is null ? (body.Length > 0, body) : (true, "upload success ")
                : (false, $"{body} [{(int)answer.StatusCode}]");
        }
        catch (Exception problem) when (problem is HttpRequestException or OperationCanceledException)
        {
            return (false, $" [{problem.Message}]");
        }
    }
}
