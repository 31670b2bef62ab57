/*
 * Holds one address for each service, with an empty text for a service that the document doesn't
 * name.
 */
namespace Korvalith.Game.Backend.Client;

/// <summary>The base address of each backend service, as the configuration document gives them.</summary>
public sealed record UrlServicesModel
{
    public string LoginService { get; init; } = "";

    public string GameService { get; init; } = "";

    public string GameDataService { get; init; } = "";

    public string EventService { get; init; } = "";

    public string PaymentService { get; init; } = "";

    public string LeaderboardService { get; init; } = "";

    public string WordCheckerService { get; init; } = "";

    public static UrlServicesModel Empty() => new();

    /// <summary>
    /// StrovenixService checks just what is listed here, so an address added to the record must be
    /// added here too, or it would be used unchecked.
    /// </summary>
    public IEnumerable<string> Addresses() =>
        [LoginService, GameService, GameDataService, EventService, PaymentService, LeaderboardService, WordCheckerService];
}
