using System.Net;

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
}
