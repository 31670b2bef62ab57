namespace Korvalith.Game.Backend.Client;

/// <summary>Decides whether a nickname may be shown.</summary>
public sealed class WordCheckerService(HttpTransport transport) : BaseService(transport)
{
    /// <summary>Answers the identity to use; an empty text refuses the name.</summary>
    public Task<StrovenixResponse<string>> CheckNameForInvectives(string value) =>
        Transport.GetRequestAsync(Route("/api/v1/Word/CheckNameForInvectives?value=" + Uri.EscapeDataString(value)), requestIsNeedAuth: true, isPlayWaiting: true);
}
