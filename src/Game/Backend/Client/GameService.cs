/*
 * Asks the backend for client information and the time, which need no sign-in, and saves or loads
 * the progress document, which does. The work is left to the shared HttpTransport, which packs the
 * upload and unpacks the download.
 */
using System.Globalization;
using System.Text;

namespace Korvalith.Game.Backend.Client;

/// <summary>Client information, the server's time, and the player's progress.</summary>
public sealed class GameService(HttpTransport transport) : BaseService(transport)
{
    public Task<StrovenixResponse<T>> GetClientInfoAsync<T>(string clientVersion) =>
        Transport.GetRequestAsync<T>(Route("/api/Game/GetClientInfo?clientVersion=" + clientVersion), requestIsNeedAuth: false, isPlayWaiting: true);

    /// <summary>The server's time as file-time ticks.</summary>
    public async Task<StrovenixResponse<long>> UtcTimeAsync()
    {
        var answer = await Transport.GetRequestAsync(Route("/api/Time/utcTime"), requestIsNeedAuth: false, isPlayWaiting: true);
        // A failed request gives 0, so check IsSuccessed before using the value. The parse is
        // outside the transport's catch: a 200 whose text is no whole number throws here.
        return answer.With(answer.IsSuccessed ? long.Parse(answer.ResultText, CultureInfo.InvariantCulture) : 0);
    }

    /// <summary>
    /// Being an upload, this throws when the network fails, and CancelRequests doesn't stop it. A
    /// null version leaves its form field out.
    /// </summary>
    public Task<StrovenixResponse> SaveAsync(uint? playerDataMigrationVersion, string rawPlayerData) =>
        Transport.PostPlayerDataRequestAsync(Route("/api/Player/Save"), playerDataMigrationVersion, Encoding.UTF8.GetBytes(rawPlayerData), requestIsNeedAuth: true);

    public Task<StrovenixResponse<PlayerDataContext>> LoadAsync() => Transport.GetDataRequestAsync(Route("/api/Player/Load"));
}
