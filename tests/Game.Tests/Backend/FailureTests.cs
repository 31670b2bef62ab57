/*
 * Checks what the client and the backend do when something goes wrong: failed downloads, refused
 * sign-ins, broken saves, damaged files, forged tokens and secrets in the log. Most tests drive
 * the client through BackendWorld and use Break or Faults to spoil the reply to a download. Where
 * the client itself would not send such a request, the test takes a token from a device login and
 * hands a handmade request straight to the backend. Stored version numbers serve as markers that
 * show which save survived.
 */
using System.Net;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;

namespace Korvalith.Game.Tests.Backend;

public sealed class FailureTests : IDisposable
{
    private const string Load = "/api/Player/Load";

    private readonly BackendWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>Each kind of failure, and whether the backend counts as responding afterwards.</summary>
    public static TheoryData<string, bool> Failures => new()
    {
        { "silence", false },
        { "204", true },
        { "401", true },
        { "503", false },
        { "no gzip", false },
        { "broken JSON", false },
        { "empty body", false },
        { "expired sign-in", true },
    };

    [Theory]
    [MemberData(nameof(Failures))]
    public void A_failed_download_is_told_from_an_empty_one(string kind, bool responds)
    {
        // Stores version 40 first, so that a null later on can only mean a failed download and not
        // a player without progress.
        var earlier = _world.SignedInClient();
        _world.Download(earlier);
        Assert.True(_world.Upload(earlier, 40));

        var client = _world.SignedInClient(kind == "silence" ? _world.HastyConnection : null);
        // Comes after the sign-in, because the expired case replaces the sign-in this client
        // holds.
        Break(kind, client);
        var downloaded = _world.Download(client);
        // A 204 or a 401 brings no progress either, but it shows that somebody answers. Silence, a
        // 503 and unreadable or empty bodies count as no response.
        Assert.Equal(responds, client.IsServerRespondingReactiveProperty.CurrentValue);
        Assert.Null(downloaded);

        // A failure must not spoil the client or the progress: after a new sign-in version 40 is
        // still there and 41 can follow.
        _world.Backend.Faults.Clear();
        Assert.True(_world.SignIn(client));
        Assert.Equal(40, _world.Download(client)!.Version);
        Assert.True(_world.Upload(client, 41));
    }

    [Fact]
    public void Only_a_refused_sign_in_counts_as_lost()
    {
        var client = _world.SignedInClient();
        _world.Download(client);
        Assert.True(client.IsAuthorizedReactiveProperty.CurrentValue);

        // A 500 says nothing about the sign-in, so the client stays authorized. Only the 401 below
        // takes that away.
        _world.Backend.Faults.Answer(Load, HttpStatusCode.InternalServerError);
        _world.Download(client);
        Assert.True(client.IsAuthorizedReactiveProperty.CurrentValue);

        _world.Backend.Faults.Answer(Load, HttpStatusCode.Unauthorized);
        _world.Download(client);
        Assert.False(client.IsAuthorizedReactiveProperty.CurrentValue);
    }

    [Fact]
    public void Two_clients_of_one_player_share_the_progress()
    {
        var first = _world.SignedInClient();
        var second = _world.SignedInClient();
        // A new player gets progress of version 0, not null. Reading it before the upload also
        // shows that the second client does not hold on to what it read first.
        Assert.Equal(0, _world.Download(second)!.Version);

        Assert.True(_world.Upload(first, 12));

        Assert.Equal(12, _world.Download(second)!.Version);
    }

    [Fact]
    public void An_upload_holds_the_progress_as_it_was_when_it_was_asked_for()
    {
        var client = _world.SignedInClient();
        var progress = new PlayerData { Version = 3, StudioSlots = Enumerable.Range(0, 2000).ToDictionary(slot => $"st{slot}", _ => Array.Empty<string>()) };

        // The slots are cleared as soon as SendPlayerData returns, while the upload may still be
        // running. The progress must be captured by then, or fewer than 2000 slots would come
        // back.
        Assert.True(_world.Ask<bool>(done =>
        {
            client.SendPlayerData(NetworkDataBuilder.CreateSavePlayerData(progress), done);
            progress.StudioSlots.Clear();
        }));

        Assert.Equal(2000, _world.Download(client)!.StudioSlots.Count);
    }

    [Fact]
    public async Task A_save_that_breaks_off_leaves_the_last_one_that_was_confirmed()
    {
        var client = _world.SignedInClient();
        _world.Download(client);
        Assert.True(_world.Upload(client, 8));
        var token = _world.Ask<string>(done => client.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(_world.Device, null), (_, login, _) => done(login.JwtToken)));

        // The save would be valid as version 9, but half of its gzip data is cut off, as when a
        // connection breaks. The backend has to answer 400 and leave version 8 alone.
        var packed = Gzip.Pack("{\"Version\":9,\"Wallet\":{}}"u8.ToArray());
        using var half = new HttpRequestMessage(HttpMethod.Post, "http://localhost/api/Player/Save")
        {
            Headers = { Authorization = new("Bearer", token) },
            Content = new MultipartFormDataContent { { new ByteArrayContent(packed[..(packed.Length / 2)]), "profileSave", "profileSave" } },
        };
        Assert.Equal(HttpStatusCode.BadRequest, (await _world.Backend.AnswerAsync(half, CancellationToken.None)).StatusCode);

        // Opening the backend again makes it answer from what was stored.
        _world.OpenBackend();
        Assert.Equal(8, _world.Download(_world.SignedInClient())!.Version);
    }

    [Fact]
    public void A_damaged_file_of_the_stand_in_is_no_empty_progress()
    {
        var client = _world.SignedInClient();
        Assert.True(_world.Upload(client, 8));
        var file = Assert.Single(Directory.GetFiles(_world.Folder, "*.progress"));
        // Dropping the last byte is enough. The download must then fail with null; progress of
        // version 0 would look like a new player, whose next upload could replace the real one.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]);

        Assert.Null(_world.Download(client));
    }

    [Fact]
    public async Task An_account_is_reached_only_with_its_own_signed_token()
    {
        var client = _world.SignedInClient();
        var token = _world.Ask<string>(done => client.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(_world.Device, null), (_, login, _) => done(login.JwtToken)));
        // A JWT has three parts parted by dots, the last being the signature. Reversing it keeps
        // length and characters but no longer fits the content; the unsigned variant keeps the dot
        // and leaves the signature empty.
        var pieces = token.Split('.');
        var forged = $"{pieces[0]}.{pieces[1]}.{new string([.. pieces[2].Reverse()])}";
        var unsigned = $"{pieces[0]}.{pieces[1]}.";

        foreach (var (credential, status) in new[] { (token, HttpStatusCode.OK), (forged, HttpStatusCode.Unauthorized), (unsigned, HttpStatusCode.Unauthorized) })
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, "http://localhost" + Load) { Headers = { Authorization = new("Bearer", credential) } };
            Assert.Equal(status, (await _world.Backend.AnswerAsync(request, CancellationToken.None)).StatusCode);
        }
    }

    [Fact]
    public void No_secret_reaches_the_log()
    {
        var client = _world.NewClient();
        var receipt = _world.Backend.Receipts.Issue("gems", "t1");
        var token = _world.Ask<string>(done => client.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(_world.Device, null), (_, login, _) => done(login.JwtToken)));
        _world.Download(client);
        // The receipt takes each route on which it could be logged: in the progress, in an event,
        // and in a purchase check that succeeds and one that fails.
        var progress = new PlayerData { IAPsWaitingForValidation = [receipt] };
        Assert.True(_world.Ask<bool>(done => client.SendPlayerData(NetworkDataBuilder.CreateSavePlayerData(progress), done)));
        Assert.True(_world.Ask<bool>(done => client.SendEvents(NetworkDataBuilder.CreateSaveEventsData([new { Receipt = receipt }]), done)));
        Assert.Equal(200, Validate(client, receipt));
        // Changing the product inside the receipt breaks its match with the signature, hence 400
        // in place of 200.
        Assert.Equal(400, Validate(client, receipt.Replace("gems", "gold", StringComparison.Ordinal)));

        var log = _world.Log.ToString();
        // Shows that the purchase check did write to the log. Without this the checks for absence
        // would also pass on an empty log.
        Assert.Contains("[VerifyPayment]", log, StringComparison.Ordinal);
        Assert.DoesNotContain(token, log, StringComparison.Ordinal);
        Assert.DoesNotContain("Signature", log, StringComparison.Ordinal);
        Assert.DoesNotContain(_world.Device.LoginSecret, log, StringComparison.Ordinal);
    }

    /// <summary>
    /// "t1" and "gems" match the receipt issued in the test, so the outcome depends only on the
    /// receipt passed in.
    /// </summary>
    private int Validate(INetworkDataService client, string receipt) => _world.Ask<int>(done => client.ValidatePurchase(
        NetworkDataBuilder.CreatePurchaseData("t1", "USD", 1, 4.99m, "android", "CheckInMarket", receipt, "gems", "d"), (status, _, _) => done(status)));

    /// <summary>
    /// Spoils the download in the way the kind names. The kinds fail at different steps: "{}" is
    /// not packed at all, while the broken JSON unpacks well and only then cannot be parsed.
    /// </summary>
    private void Break(string kind, INetworkDataService client)
    {
        var faults = _world.Backend.Faults;
        switch (kind)
        {
            case "silence":
                faults.KeepSilent(Load);
                break;
            case "no gzip":
                faults.Answer(Load, HttpStatusCode.OK, "{}");
                break;
            case "broken JSON":
                faults.Answer(Load, HttpStatusCode.OK, Gzip.Pack("{\"Version\":41,"u8.ToArray()));
                break;
            case "empty body":
                faults.Answer(Load, HttpStatusCode.OK);
                break;
            case "expired sign-in":
                // The lifetime is negative only for this one sign-in. It is set back at once,
                // because Faults.Clear is not what restores it and the test signs in again later.
                _world.Backend.TokenLifetime = TimeSpan.FromHours(-1);
                _world.SignIn(client);
                _world.Backend.TokenLifetime = TimeSpan.FromHours(1);
                break;
            default:
                // The remaining kinds are status codes written as text, such as "503". Any other
                // word makes int.Parse throw.
                faults.Answer(Load, (HttpStatusCode)int.Parse(kind), "out of order");
                break;
        }
    }
}
