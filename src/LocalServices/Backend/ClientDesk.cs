using System.Text.Json;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Progress;

namespace Korvalith.LocalServices.Backend;

/// <summary>Tells clients where the services are, what is current and what time it is.</summary>
public sealed class ClientDesk(TimeProvider clock)
{
    /// <summary>The balance tables on offer. None are, as long as the version is the one that the game ships.</summary>
    public GameDataVersion GameDataVersion { get; set; } = new() { Major = -1, Minor = -1 };

    public string LastClientVersion { get; set; } = AppVersion.Current.ToString();

    public TimeSpan ClockOffset { get; set; }

    internal Dictionary<string, Route> Routes() => new()
    {
        ["/config.json"] = Route.Get(Addresses, needsAccount: false),
        ["/api/Game/GetClientInfo"] = Route.Get(ClientInfo, needsAccount: false),
        ["/api/Time/utcTime"] = Route.Get(_ => Reply.Text((clock.GetUtcNow() + ClockOffset).UtcDateTime.ToFileTimeUtc().ToString()), needsAccount: false),
        ["/api/GameData/GetGameDataChanges"] = Route.Get(_ => Reply.Text("{}", "application/json")),
        ["/api/GameData/GetGameDataLast"] = Route.Get(_ => Reply.Text("{}", "application/json")),
        ["/feedback"] = Route.Post(_ => Task.FromResult(Reply.Done()), needsAccount: false),
        ["/api/SendEvents"] = Route.Post(TakeEventsAsync),
    };

    private static HttpResponseMessage Addresses(BackendRequest request) => Reply.Json(new
    {
        LoginService = request.Host,
        GameService = request.Host,
        GameDataService = request.Host,
        EventService = request.Host,
        PaymentService = request.Host,
        LeaderboardService = request.Host,
        WordCheckerService = request.Host,
    });

    // Nobody evaluates a single player's events; they are only checked.
    private static async Task<HttpResponseMessage> TakeEventsAsync(BackendRequest request)
    {
        await request.JsonAsync<JsonElement[]>();
        return Reply.Done();
    }

    private HttpResponseMessage ClientInfo(BackendRequest request) => Reply.Json(new
    {
        GameDataVersion = new { GameDataVersion.Major, GameDataVersion.Minor },
        LastClientVersion = new { AndroidVersion = LastClientVersion, AppleVersion = LastClientVersion },
    });
}
