namespace Korvalith.LocalServices.Backend;

/// <summary>Carries the client's requests to the stand-in without leaving the process.</summary>
public sealed class InProcessHandler(StandInBackend backend) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        backend.AnswerAsync(request, cancellationToken);
}
