/*
 * Fetches the configuration document, checks the addresses in it and hands each service client its
 * own base address. The clients share one HttpTransport, so a sign-in set or cleared here holds
 * for them together. InitServices has to succeed before IsInitialized turns true. The overload
 * with a token sets the authorization only after that, and LogOut undoes both.
 */
using System.Net;

namespace Korvalith.Game.Backend.Client;

/// <summary>
/// The backend as a whole: learns where its services are from the configuration document and keeps the sign-in that they share.
/// Until the document has arrived, every request is refused without being sent.
/// </summary>
public sealed class StrovenixService
{
    private readonly HttpTransport _transport;
    /// <summary>
    /// The record is replaced whole and can't be altered after it is built, so with volatile a
    /// reader on another thread sees either the old set of addresses or the new one, not a mixture.
    /// </summary>
    private volatile UrlServicesModel _urlServices = UrlServicesModel.Empty();

    public StrovenixService(BackendConnection connection)
    {
        _transport = new HttpTransport(connection.CreateHandler(), connection.Patience);
        AccountService = new AccountService(_transport);
        GameService = new GameService(_transport);
        PaymentsService = new PaymentsService(_transport);
        GameDataService = new GameDataClient(_transport);
        LeaderboardsService = new LeaderboardsService(_transport);
        EventsService = new EventsService(_transport);
        WordCheckerService = new WordCheckerService(_transport);
    }

    public AccountService AccountService { get; }

    public GameService GameService { get; }

    public PaymentsService PaymentsService { get; }

    public GameDataClient GameDataService { get; }

    public LeaderboardsService LeaderboardsService { get; }

    public EventsService EventsService { get; }

    public WordCheckerService WordCheckerService { get; }

    /// <summary>
    /// The login address alone decides: a document that leaves it blank still counts as a
    /// successful answer, but this stays false.
    /// </summary>
    public bool IsInitialized => !string.IsNullOrWhiteSpace(_urlServices.LoginService);

    public bool IsAuthorized => _transport.IsAuthorized;

    /// <exception cref="InvalidDataException">An address would carry the player's sign-in over an open line.</exception>
    public async Task<StrovenixResponse> InitServices(string url)
    {
        RequireSafe(url);
        var answer = await _transport.GetRequestAsync<UrlServicesModel>(Url.ToUri(url), requestIsNeedAuth: false, isPlayWaiting: true);
        if (answer.IsSuccessed)
        {
            Apply(answer.Value ?? throw new InvalidDataException("The configuration document is empty"));
        }

        // The text is blanked for success and failure alike, so callers have to judge by the
        // success flag and the status.
        return answer with { ResultText = "" };
    }

    /// <summary>The same, and goes on with an earlier sign-in.</summary>
    public async Task<StrovenixResponse> InitServices(string url, LoginToken loginToken)
    {
        // A token that expires at this very moment already counts as expired. The caller gets
        // Unauthorized without any request being made, and IsInitialized turns false.
        if (DateTime.UtcNow >= loginToken.Expiration)
        {
            _urlServices = UrlServicesModel.Empty();
            return new StrovenixResponse(false, "Deprecated authorization token", HttpStatusCode.Unauthorized);
        }

        var answer = await InitServices(url);
        if (answer.IsSuccessed)
        {
            _transport.SetAuthorization(loginToken.JwtToken);
        }

        return answer;
    }

    public void LogOut()
    {
        _urlServices = UrlServicesModel.Empty();
        _transport.ResetAuthorization();
        _transport.CancelRequests();
    }

    private static void RequireSafe(string address)
    {
        // A blank address passes, because a document may leave a service out. Anything else must
        // be https or point to this machine: http on localhost passes, http on another host
        // throws.
        if (address.Trim().Length > 0 && !Url.IsSafe(address))
        {
            throw new InvalidDataException($"Refused the backend address {address}: it must be https");
        }
    }

    private void Apply(UrlServicesModel urls)
    {
        // All addresses are checked before the first is stored. If only the last one is refused,
        // the exception leaves the earlier record and base addresses as they were, not half
        // replaced.
        foreach (var address in urls.Addresses())
        {
            RequireSafe(address);
        }

        _urlServices = urls;
        AccountService.SetBaseUrl(urls.LoginService);
        GameService.SetBaseUrl(urls.GameService);
        PaymentsService.SetBaseUrl(urls.PaymentService);
        GameDataService.SetBaseUrl(urls.GameDataService);
        LeaderboardsService.SetBaseUrl(urls.LeaderboardService);
        EventsService.SetBaseUrl(urls.EventService);
        WordCheckerService.SetBaseUrl(urls.WordCheckerService);
    }
}
