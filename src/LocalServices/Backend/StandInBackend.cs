using System.Net;
using System.Security.Cryptography;
using System.Text.Json;
using Korvalith.Engine.Settings;

namespace Korvalith.LocalServices.Backend;

/// <summary>
/// Stands in for the game's servers on a single player's machine. It speaks the same protocol, so the game can't tell the difference,
/// and keeps what it is told in the player's data folder. Requests may arrive on many threads at once.
/// </summary>
public sealed class StandInBackend
{
    private readonly Dictionary<string, Route> _routes;
    private readonly AccountTokens _tokens;

    public StandInBackend(string folder, UserKey key, TimeProvider clock, string[] challenges)
    {
        var files = new SealedFile(key);
        Receipts = new ReceiptSeal(key);
        _tokens = new AccountTokens(key, clock);
        Client = new ClientDesk(clock);
        _routes = new Dictionary<string, Route>[]
        {
            _tokens.Routes(),
            Client.Routes(),
            new ProgressVault(folder, files).Routes(),
            new ScoreBoards(folder, files, clock, challenges).Routes(),
            new PictureShelf(folder, files).Routes(),
            new NameCheck().Routes(),
            Receipts.Routes(),
        }.SelectMany(routes => routes).ToDictionary();
    }

    /// <summary>Issues the receipts that this backend accepts.</summary>
    public ReceiptSeal Receipts { get; }

    public ClientDesk Client { get; }

    /// <summary>How long a sign-in lasts.</summary>
    public TimeSpan TokenLifetime
    {
        get => _tokens.Lifetime;
        set => _tokens.Lifetime = value;
    }

    public BackendFaults Faults { get; } = new();

    public async Task<HttpResponseMessage> AnswerAsync(HttpRequestMessage request, CancellationToken cancellation)
    {
        var path = request.RequestUri!.AbsolutePath;
        if (await Faults.TryAnswerAsync(path, cancellation) is { } failure)
        {
            return failure;
        }

        if (!_routes.TryGetValue(path, out var route) || route.Method != request.Method)
        {
            return Reply.Refuse(HttpStatusCode.NotFound, "There is no such route");
        }

        var account = _tokens.AccountOf(request);
        if (route.NeedsAccount && account is null)
        {
            return Reply.Refuse(HttpStatusCode.Unauthorized, "The sign-in is missing or out of date");
        }

        try
        {
            return await route.Answer(new BackendRequest(request, account ?? "", cancellation));
        }
        catch (Exception problem) when (problem is JsonException or FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return Reply.Refuse(HttpStatusCode.BadRequest, problem.Message);
        }
        catch (CryptographicException problem)
        {
            return Reply.Refuse(HttpStatusCode.InternalServerError, problem.Message);
        }
    }
}
