namespace Korvalith.Game.Backend.Messages;

/// <summary>Requests that wait their turn in a queue.</summary>
public static partial class ClientMessage
{
    public abstract class BaseRequestData
    {
        public RequestType RequestType { get; init; }

        public required string Url { get; init; }

        public abstract TransportType TransportType { get; }

        /// <summary>Hears whether the request succeeded, and the answer's text.</summary>
        public Action<bool, string>? Callback { get; init; }

        public string Data { get; init; } = "";

        /// <summary>Whether it takes the place of requests to the same address that still wait.</summary>
        public bool UseLastVersion { get; private set; }

        public BaseRequestData SetUseLastVersion(bool flag)
        {
            UseLastVersion = flag;
            return this;
        }
    }

    public sealed class HttpRequestData : BaseRequestData
    {
        public override TransportType TransportType => TransportType.Http;

        public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

        /// <summary>A picture to upload in place of the data.</summary>
        public byte[]? Image { get; init; }
    }

    public sealed class SocketRequestData : BaseRequestData
    {
        public override TransportType TransportType => TransportType.Socket;

        public required string ConnectionUrl { get; init; }
    }
}

public enum RequestType
{
    None,
    Get,
    Post,
}

public enum TransportType
{
    Http,
    Socket,
}
