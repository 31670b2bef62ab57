using System.IO.Compression;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Backend.Client;

/// <summary>
/// The one place that talks to the network: headers, authorization, bodies, and what an answer or a failure looks like.
/// GETs and JSON posts never throw for a failure on the way; uploads do. Runs on worker threads, many requests at once.
/// </summary>
public sealed class HttpTransport
{
    private const int LongestAnswer = 32 * 1024 * 1024;

    // Whoever sends less than this within the patience of a waiting player is as good as silent.
    private const int SensiblePiece = 64 * 1024;

    private static readonly TimeSpan WholeRequest = TimeSpan.FromSeconds(100);

    private readonly HttpClient _client;
    private readonly TimeSpan _patience;
    private CancellationTokenSource _requests = new();
    private volatile string? _accessToken;

    /// <param name="handler">What carries the requests.</param>
    /// <param name="patience">How long a request that play waits for gives the host to begin its answer, and then for each piece of it.</param>
    public HttpTransport(HttpMessageHandler handler, TimeSpan patience)
    {
        _patience = patience;
        if (handler is SocketsHttpHandler sockets)
        {
            // It would take off the label, too, by which a progress is told from a stray page.
            sockets.AutomaticDecompression &= ~DecompressionMethods.GZip;
        }

        _client = new HttpClient(handler) { Timeout = WholeRequest };
        _client.DefaultRequestHeaders.Add("Accept-Encoding", "gzip, deflate, br");
    }

    public bool IsAuthorized => _accessToken is not null;

    public void SetAuthorization(string accessToken) => _accessToken = accessToken;

    public void ResetAuthorization() => _accessToken = null;

    /// <summary>Ends the GETs and JSON posts in flight; uploads go on.</summary>
    public void CancelRequests() => Interlocked.Exchange(ref _requests, new CancellationTokenSource()).Cancel();

    /// <summary>A body read from JSON.</summary>
    public Task<StrovenixResponse<T>> GetRequestAsync<T>(Uri? url, bool requestIsNeedAuth, bool isPlayWaiting = false) =>
        AskAsync(url, HttpMethod.Get, null, requestIsNeedAuth, isPlayWaiting, ReadJsonAsync<T>);

    /// <summary>A body kept as plain text.</summary>
    public async Task<StrovenixResponse<string>> GetRequestAsync(Uri? url, bool requestIsNeedAuth, bool isPlayWaiting = false)
    {
        var answer = await AskAsync(url, HttpMethod.Get, null, requestIsNeedAuth, isPlayWaiting, ReadTextAsync);
        return answer.IsSuccessed ? answer with { ResultText = answer.Value ?? "" } : answer;
    }

    public async Task<StrovenixResponse<byte[]>> GetByteArrayRequestAsync(Uri? url, bool requestIsNeedAuth)
    {
        var answer = await AskAsync<byte[]>(url, HttpMethod.Get, null, requestIsNeedAuth, isPlayWaiting: false, async (message, cancellation) => await message.Content.ReadAsByteArrayAsync(cancellation));
        return answer with { Value = answer.Value ?? [] };
    }

    /// <summary>The progress download, unpacked.</summary>
    public Task<StrovenixResponse<PlayerDataContext>> GetDataRequestAsync(Uri? url) =>
        AskAsync(url, HttpMethod.Get, null, requestIsNeedAuth: true, isPlayWaiting: true, PlayerDataContext.ReadAsync);

    public Task<StrovenixResponse<T>> PostRequestAsync<T>(Uri? url, string bodyData, bool requestIsNeedAuth, bool isPlayWaiting = false) =>
        AskAsync(url, HttpMethod.Post, new StringContent(bodyData, Encoding.UTF8, "application/json"), requestIsNeedAuth, isPlayWaiting, ReadJsonAsync<T>);

    public async Task<StrovenixResponse> PostRequestAsync(Uri? url, string bodyData, bool requestIsNeedAuth) =>
        await PostRequestAsync<Acknowledgement>(url, bodyData, requestIsNeedAuth);

    /// <summary>The progress upload: its version, if any, and then the packed document.</summary>
    public Task<StrovenixResponse> PostPlayerDataRequestAsync(Uri? url, uint? playerDataMigrationVersion, byte[] bodyData, bool requestIsNeedAuth)
    {
        var form = new MultipartFormDataContent();
        if (playerDataMigrationVersion is { } version)
        {
            form.Add(new StringContent(version.ToString()), "playerDataMigrationVersion");
        }

        form.Add(new ByteArrayContent(Gzip.Pack(bodyData)), "profileSave", "profileSave");
        return UploadAsync(url, form, requestIsNeedAuth);
    }

    public Task<StrovenixResponse> PostUploadImageRequestAsync(Uri? url, string leaderboardName, byte[] image, bool requestIsNeedAuth) =>
        UploadAsync(
            url,
            new MultipartFormDataContent
            {
                { new StringContent(leaderboardName), "leaderboardName" },
                { new ByteArrayContent(image), "file", "image" },
            },
            requestIsNeedAuth);

    private static async Task<string?> ReadTextAsync(HttpResponseMessage answer, CancellationToken cancellation) =>
        await answer.Content.ReadAsStringAsync(cancellation);

    private static async Task<T?> ReadJsonAsync<T>(HttpResponseMessage answer, CancellationToken cancellation)
    {
        var text = await answer.Content.ReadAsStringAsync(cancellation);
        return text.Length == 0 ? default : GameJson.Read<T>(text);
    }

    /// <summary>Brings the whole body here, as long as it keeps coming, and unpacks what is labelled as packed. The label stays.</summary>
    private static async Task ReceiveAsync(HttpResponseMessage answer, CancellationTokenSource cancellation, TimeSpan patience)
    {
        var isLabelled = answer.Content.Headers.ContentEncoding.Contains(Gzip.Label, StringComparer.OrdinalIgnoreCase);
        await using var sent = await answer.Content.ReadAsStreamAsync(cancellation.Token);
        await using var line = isLabelled ? new GZipStream(sent, CompressionMode.Decompress) : sent;
        var body = new MemoryStream();
        var piece = new byte[SensiblePiece];
        int length;
        do
        {
            cancellation.CancelAfter(patience);
            length = await line.ReadAtLeastAsync(piece, piece.Length, throwOnEndOfStream: false, cancellation.Token);
            body.Write(piece, 0, length);
            if (body.Length > LongestAnswer)
            {
                throw new InvalidDataException("The answer is too long");
            }
        }
        while (length == piece.Length);

        cancellation.CancelAfter(Timeout.InfiniteTimeSpan);
        body.Position = 0;
        var received = new StreamContent(body);
        received.Headers.ContentType = answer.Content.Headers.ContentType;
        if (isLabelled)
        {
            received.Headers.ContentEncoding.Add(Gzip.Label);
        }

        answer.Content = received;
    }

    private async Task<StrovenixResponse<T>> AskAsync<T>(
        Uri? url, HttpMethod method, HttpContent? body, bool requestIsNeedAuth, bool isPlayWaiting, Reader<T> read)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(_requests.Token);
        try
        {
            return await SendAsync(url, method, body, requestIsNeedAuth, read, cancellation, isPlayWaiting ? _patience : WholeRequest);
        }
        catch (Exception problem)
        {
            return new StrovenixResponse<T>(default, false, problem.Message, HttpStatusCode.GatewayTimeout);
        }
    }

    private async Task<StrovenixResponse> UploadAsync(Uri? url, MultipartFormDataContent form, bool requestIsNeedAuth)
    {
        using var cancellation = new CancellationTokenSource();
        return await SendAsync(url, HttpMethod.Post, form, requestIsNeedAuth, ReadJsonAsync<Acknowledgement>, cancellation, WholeRequest);
    }

    private async Task<StrovenixResponse<T>> SendAsync<T>(
        Uri? url, HttpMethod method, HttpContent? body, bool requestIsNeedAuth, Reader<T> read, CancellationTokenSource cancellation, TimeSpan patience)
    {
        using var request = new HttpRequestMessage(method, url) { Content = body };
        if (url is null)
        {
            return new StrovenixResponse<T>(default, false, "Url services not initialised!", HttpStatusCode.BadGateway) { WasSent = false };
        }

        if (_accessToken is { } token)
        {
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        }
        else if (requestIsNeedAuth)
        {
            return new StrovenixResponse<T>(default, false, "Not logged!", HttpStatusCode.Unauthorized) { WasSent = false };
        }

        cancellation.CancelAfter(patience);
        using var answer = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation.Token);
        await ReceiveAsync(answer, cancellation, patience);
        if (answer.StatusCode == HttpStatusCode.OK)
        {
            return new StrovenixResponse<T>(await read(answer, cancellation.Token), true, "", answer.StatusCode);
        }

        var message = await answer.Content.ReadAsStringAsync(cancellation.Token);
        return new StrovenixResponse<T>(default, false, message, answer.StatusCode, message);
    }

    private delegate Task<T?> Reader<T>(HttpResponseMessage answer, CancellationToken cancellation);

    /// <summary>A body that is read only to see that it is an object, null or nothing.</summary>
    private sealed class Acknowledgement;
}
