/*
 * Sends one request at a time over a web socket and reports the outcome on the signal bus.
 * SendRequest runs AskAsync in the background, which opens or reuses the socket, sends the text
 * and reads messages until one names the requested route. Expected failures come back as an answer
 * carrying the problem's message, so they take the same path as replies. If the socket is no
 * longer open afterwards, it is dropped and the close signal follows the message signal.
 */
using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Messages;
using R3;

namespace Korvalith.Game.Backend.Queue;

/// <summary>Carries queued requests over a socket that stays open between them.</summary>
public sealed class SocketTransport(SignalBus signals) : IRequestTransport
{
    /// <summary>
    /// Counted in bytes and checked after each part is added: with full parts of 16,384 bytes, the
    /// 62nd brings 1,015,808 and passes, the 63rd brings 1,032,192 and fails.
    /// </summary>
    private const int LongestMessage = 1_024_000;

    private static readonly TimeSpan CloseTimeOut = TimeSpan.FromSeconds(3);

    private ClientWebSocket? _socket;

    public TransportType TransportType => TransportType.Socket;

    public bool IsReady => _socket?.State == WebSocketState.Open;

    public bool IsBusy { get; private set; }

    public void SendRequest(ClientMessage.BaseRequestData requestData)
    {
        IsBusy = true;
        Background.Ask(() => AskAsync((ClientMessage.SocketRequestData)requestData)).Subscribe(answer =>
        {
            // Cleared before the signal fires, so its handlers already see the transport as free.
            IsBusy = false;
            signals.Fire(new NetworkSignals.MessageReceivedSignal(requestData.Url, answer.Text, answer.IsSucceeded, TransportType));
            if (!IsReady)
            {
                SwitchOff();
                signals.Fire<NetworkSignals.CloseConnectionSignal>();
            }
        });
    }

    public void SwitchOff()
    {
        // The exchange empties the field in one step, so two calls can't both close the same
        // socket, and IsReady turns false before the closing handshake ends.
        if (Interlocked.Exchange(ref _socket, null) is { } socket)
        {
            _ = CloseAsync(socket);
        }
    }

    private static async Task CloseAsync(ClientWebSocket socket)
    {
        using (socket)
        {
            // Limits the wait for the other side's part of the handshake; the socket is disposed
            // either way.
            using var patience = new CancellationTokenSource(CloseTimeOut);
            try
            {
                await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, nameof(CloseAsync), patience.Token);
            }
            catch (Exception problem) when (problem is WebSocketException or OperationCanceledException or InvalidOperationException)
            {
                // The other side left first.
            }
        }
    }

    private static async Task<string> ReadAsync(ClientWebSocket socket, CancellationToken cancellation)
    {
        using var message = new MemoryStream();
        var buffer = new byte[16_384];
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer, cancellation);
            message.Write(buffer, 0, part.Count);
            if (part.MessageType == WebSocketMessageType.Close || message.Length > LongestMessage)
            {
                throw new WebSocketException($"WebSocket was closed! Reason: {part.CloseStatus}");
            }

            if (part.EndOfMessage)
            {
                // Decoded only once whole, because a character of several bytes may be split
                // between two parts.
                return Encoding.UTF8.GetString(message.ToArray());
            }
        }
    }

    private async Task<ServerMessage.RequestResult> AskAsync(ClientMessage.SocketRequestData data)
    {
        // One time limit spans connecting, sending and all reading; it doesn't start anew with
        // each message.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(RequestQueue.REQUEST_TIME_OUT));
        try
        {
            var socket = await OpenAsync(data.ConnectionUrl, patience.Token);
            await socket.SendAsync(Encoding.UTF8.GetBytes(data.Data), WebSocketMessageType.Text, endOfMessage: true, patience.Token);
            while (true)
            {
                var text = await ReadAsync(socket, patience.Token);
                // Messages that name another route are passed over, and the loop reads on.
                if (JsonSerializer.Deserialize<ServerMessage.RequestResult>(text) is { } answer && answer.Request == data.Url)
                {
                    return answer with { Text = text };
                }
            }
        }
        catch (Exception problem) when (problem is WebSocketException or OperationCanceledException or JsonException or UriFormatException or ArgumentException)
        {
            // Leaves the socket unfit for reuse, so IsReady is false and SendRequest lets go of
            // it.
            _socket?.Abort();
            return new ServerMessage.RequestResult { Request = data.Url, Text = problem.Message };
        }
    }

    private async Task<ClientWebSocket> OpenAsync(string address, CancellationToken cancellation)
    {
        if (_socket is { State: WebSocketState.Open } open)
        {
            return open;
        }

        var url = new Uri(address);
        // Unencrypted addresses are accepted only for this machine itself. The exception is caught
        // in AskAsync and becomes a failed answer.
        if (url.Scheme != Uri.UriSchemeWss && !url.IsLoopback)
        {
            throw new ArgumentException($"{address} is no safe address", nameof(address));
        }

        _socket = new ClientWebSocket();
        await _socket.ConnectAsync(url, cancellation);
        return _socket;
    }
}
