using System.IO.Compression;
using System.Net;
using System.Text;
using System.Text.Json;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.LocalServices.Backend;

namespace Korvalith.Game.Tests.Backend;

public sealed class WireTests : IDisposable
{
    private readonly BackendWorld _world = new();
    private readonly RecordingHandler _wire;

    public WireTests() => _wire = new RecordingHandler(new InProcessHandler(_world.Backend));

    public void Dispose() => _world.Dispose();

    [Fact]
    public void An_upload_sends_the_low_half_of_the_version_and_then_the_packed_progress()
    {
        var client = _world.NewClient(_world.Connection with { CreateHandler = () => _wire });
        Assert.True(_world.SignIn(client));
        Assert.Equal(0, _world.Download(client)!.Version);

        Assert.True(_world.Upload(client, (1L << 32) + 1));

        var (request, body) = _wire.Sent.Last();
        Assert.Equal("/api/Player/Save", request.RequestUri!.AbsolutePath);
        Assert.Equal("Bearer", request.Headers.Authorization!.Scheme);
        Assert.Equal("gzip, deflate, br", request.Headers.AcceptEncoding.ToString());
        var boundary = request.Content!.Headers.ContentType!.Parameters.First().Value!.Trim('"');
        var text = Encoding.Latin1.GetString(body);
        Assert.StartsWith(
            $"--{boundary}\r\nContent-Type: text/plain; charset=utf-8\r\nContent-Disposition: form-data; name=playerDataMigrationVersion\r\n\r\n1\r\n--{boundary}\r\n",
            text);
        Assert.Contains("Content-Disposition: form-data; name=profileSave; filename=profileSave", text);

        var start = text.IndexOf("\r\n\r\n", text.IndexOf("name=profileSave", StringComparison.Ordinal), StringComparison.Ordinal) + 4;
        var packed = body[start..text.LastIndexOf($"\r\n--{boundary}--", StringComparison.Ordinal)];
        using var document = JsonDocument.Parse(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress));
        Assert.Equal((1L << 32) + 1, document.RootElement.GetProperty("Version").GetInt64());
    }

    [Fact]
    public void Nothing_is_sent_before_the_services_are_known()
    {
        var arrival = new TaskCompletionSource();
        _wire.Gate = arrival.Task;
        var errors = new List<NetworkSignals.NetworkErrorOccured>();
        _world.Signals.Subscribe<NetworkSignals.NetworkErrorOccured>(errors.Add);
        var client = new StrovenixDataService(_world.Signals, _world.Connection with { CreateHandler = () => _wire, Patience = TimeSpan.FromSeconds(30) }, _world.Bets);

        Assert.Null(_world.Ask<ServerMessage.ClientInfo?>(client.GetClientInfoData));
        Assert.Equal((HttpStatusCode.BadGateway, "Url services not initialised!"), (errors.Single().StatusCode, errors.Single().ErrorMessage));
        Assert.Equal("/config.json", Assert.Single(_wire.Sent).Request.RequestUri!.AbsolutePath);

        arrival.SetResult();
        _world.Wait(() => client.IsServerRespondingReactiveProperty.CurrentValue);
        Assert.Equal("1.34.263", _world.Ask<ServerMessage.ClientInfo?>(client.GetClientInfoData)!.LastClientVersion.AndroidVersion);
    }

    [Fact]
    public void The_same_client_works_over_sockets()
    {
        using var server = new LoopbackServer(_world.Backend);
        var client = _world.NewClient(BackendConnection.To(server.Address + "config.json"));

        Assert.True(_world.SignIn(client));
        Assert.NotNull(_world.Download(client));
        Assert.True(_world.Upload(client, 3));
        Assert.Equal(3, _world.Download(client)!.Version);
        var name = _world.Ask<(bool, string)>(done => client.CheckNicknameId(NetworkDataBuilder.CreateCheckNicknameData("nice&sweet%41"), (ok, text) => done((ok, text))));
        Assert.True(name.Item1);
        Assert.StartsWith("nice&sweet%41#", name.Item2);
    }

    [Fact]
    public void The_sign_in_never_leaves_over_an_open_line()
    {
        var addresses = """{"LoginService":"https://a.example","GameService":"http://a.example"}""";
        _world.Backend.Faults.Answer("/config.json", HttpStatusCode.OK, addresses);
        var client = new StrovenixDataService(_world.Signals, _world.Connection, _world.Bets);

        _world.Wait(() => _world.Log.ToString().Contains("must be https", StringComparison.Ordinal));

        Assert.False(_world.SignIn(client));
    }

    [Theory]
    [InlineData("https://a/", "/b", "https://a/b")]
    [InlineData("https://a", "/b", "https://a/b")]
    [InlineData("https://a/", "b", "https://a/b")]
    [InlineData("https://a", "b", "https://ab")]
    [InlineData("https://a//", "//b", "https://a///b")]
    public void Addresses_are_joined_with_one_slash_less(string host, string part, string expected) => Assert.Equal(expected, Url.Combine(host, part));

    [Theory]
    [InlineData("""{"nameid":"7","role":"Tester","exp":1577836800.5}""", "7", "Tester", "2020-01-01T00:00:00.5Z")]
    [InlineData("""{"nameid":"Łódź?>","exp":"never"}""", "Łódź?>", "Property not found", "0001-01-01T00:00:00Z")]
    [InlineData("""{"nameid":"7","exp":253402300799.9996}""", "7", "Property not found", "0001-01-01T00:00:00Z")]
    [InlineData("""{"nameid":"7","exp":1e300}""", "7", "Property not found", "0001-01-01T00:00:00Z")]
    [InlineData("""{"nameid":"7","role":"Tester","aud":["a"]}""", "The claim aud is no single value", "Player", "0001-01-01T00:00:00Z")]
    public void A_token_is_read_by_its_claims(string payload, string account, string role, string expiration)
    {
        var piece = Convert.ToBase64String(Encoding.UTF8.GetBytes(payload)).TrimEnd('=');
        foreach (var token in new[] { $"x.{piece}.y", $"x.{piece.Replace('+', '-').Replace('/', '_')}.y", piece })
        {
            var login = new LoginToken("", token);
            Assert.Equal((account, role), (login.AccountId, login.Role));
            Assert.Equal(DateTimeOffset.Parse(expiration).UtcDateTime, login.Expiration);
        }
    }
}
