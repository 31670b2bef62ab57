/*
 * Fetches balance tables as JSON of the caller's type, either the latest ones or the changes for a
 * client version; both need a sign-in first.
 */
namespace Korvalith.Game.Backend.Client;

/// <summary>The balance tables that the backend holds.</summary>
public sealed class GameDataClient(HttpTransport transport) : BaseService(transport)
{
    public Task<StrovenixResponse<T>> GetGameDataLastAsync<T>() =>
        Transport.GetRequestAsync<T>(Route("/api/GameData/GetGameDataLast"), requestIsNeedAuth: true);

    /// <summary>
    /// Play waits for this one, so a silent host is given up after the transport's patience instead
    /// of 100 seconds.
    /// </summary>
    public Task<StrovenixResponse<T>> GetGameDataChangesAsync<T>(string clientVersion) =>
        Transport.GetRequestAsync<T>(Route("/api/GameData/GetGameDataChanges?clientVersion=" + clientVersion), requestIsNeedAuth: true, isPlayWaiting: true);
}
