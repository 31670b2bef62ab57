using System.Net;
using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Backend;

public static class NetworkSignals
{
    /// <param name="origin">The backend service that failed.</param>
    public sealed class NetworkErrorOccured(string origin, string errorMessage, HttpStatusCode statusCode, TimeSpan timeElapsed)
    {
        public string Origin { get; } = origin;

        public string ErrorMessage { get; } = errorMessage;

        public HttpStatusCode StatusCode { get; } = statusCode;

        public TimeSpan TimeElapsed { get; } = timeElapsed;
    }

    public sealed class LoginToBackendFailed;

    /// <summary>Puts a request into the queue.</summary>
    public sealed class SendRequest(ClientMessage.BaseRequestData requestData)
    {
        public ClientMessage.BaseRequestData RequestData { get; } = requestData;
    }

    /// <summary>The answer to a queued request.</summary>
    public sealed class MessageReceivedSignal(string url, string message, bool successed, TransportType transportType)
    {
        public string Url { get; } = url;

        public string Message { get; } = message;

        public bool Successed { get; } = successed;

        public TransportType TransportType { get; } = transportType;
    }

    /// <summary>The socket to the backend is gone, and with it what was agreed over it.</summary>
    public sealed class CloseConnectionSignal;

    /// <summary>For transports that notice by themselves that the line is lost or back.</summary>
    public sealed class InternetConnectionChangedSignal(bool isConnectionAvailable)
    {
        public bool IsConnectionAvailable { get; } = isConnectionAvailable;
    }

    /// <summary>For transports that have to open their line anew.</summary>
    public sealed class Reconnect;
}
