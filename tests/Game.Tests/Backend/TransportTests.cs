using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;

namespace Korvalith.Game.Tests.Backend;

/// <summary>What hosts out there do to the client: they pack, dawdle, fall silent and send nonsense.</summary>
public sealed class TransportTests : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private readonly BackendWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData("br")]
    [InlineData("gzip")]
    public async Task Packed_answers_are_read(string packing)
    {
        using var packed = new MemoryStream();
        await using (Stream packer = packing == "br" ? new BrotliStream(packed, CompressionLevel.Fastest, leaveOpen: true) : new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            packer.Write("\"hello\""u8);
        }

        using var host = new RawHost($"Content-Encoding: {packing}", [packed.ToArray()], TimeSpan.Zero);
        var transport = new HttpTransport(BackendConnection.To("").CreateHandler(), Patience);

        Assert.Equal("hello", (await transport.GetRequestAsync<string>(host.Address, requestIsNeedAuth: false)).Value);
    }

    /// <summary>The progress always comes packed. Some hosts say so, some pack it once more on the way, and some only hand on a page of their own.</summary>
    [Theory]
    [InlineData("Content-Type: application/gzip", 1, true)]
    [InlineData("Content-Encoding: gzip", 1, true)]
    [InlineData("Content-Encoding: GZIP", 2, true)]
    [InlineData("Content-Type: application/json", 0, false)]
    public async Task A_progress_is_read_however_its_packing_is_labelled(string header, int packings, bool isRead)
    {
        var body = "{}"u8.ToArray();
        for (var packing = 0; packing < packings; packing++)
        {
            body = Gzip.Pack(body);
        }

        using var host = new RawHost(header, [body], TimeSpan.Zero);
        var transport = new HttpTransport(BackendConnection.To("").CreateHandler(), Patience);
        transport.SetAuthorization("token");

        Assert.Equal(isRead ? "{}" : null, (await transport.GetDataRequestAsync(host.Address)).Value?.RawPlayerData);
    }

    [Theory]
    [InlineData(1, 50, false)]
    [InlineData(50_000, 50, true)]
    public async Task Play_waits_for_a_long_answer_but_not_for_a_trickling_one(int piece, int pieces, bool arrives)
    {
        using var host = new RawHost("X-Kind: slow", [.. Enumerable.Repeat(Encoding.ASCII.GetBytes(new string(' ', piece)), pieces), "7"u8.ToArray()], Patience / 25);
        var transport = new HttpTransport(BackendConnection.To("").CreateHandler(), Patience);

        var answer = await transport.GetRequestAsync<int>(host.Address, requestIsNeedAuth: false, isPlayWaiting: true);

        Assert.Equal((arrives, arrives ? 7 : 0), (answer.IsSuccessed, answer.Value));
    }

    [Fact]
    public void A_small_download_that_unpacks_to_a_mountain_is_refused()
    {
        var client = _world.SignedInClient();
        _world.Backend.Faults.Answer("/api/Player/Load", HttpStatusCode.OK, Gzip.Pack(new byte[80 << 20]));

        Assert.Null(_world.Download(client));

        Assert.Contains("too long", _world.Log.ToString(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("-5")]
    [InlineData("0")]
    [InlineData("9223372036854775807")]
    [InlineData("soon")]
    [InlineData(null)]
    public void A_server_time_that_is_none_leaves_it_to_the_device(string? answer)
    {
        var client = _world.NewClient(_world.HastyConnection);
        if (answer is null)
        {
            _world.Backend.Faults.KeepSilent("/api/Time/utcTime");
        }
        else
        {
            _world.Backend.Faults.Answer("/api/Time/utcTime", HttpStatusCode.OK, answer);
        }

        Assert.Null(_world.Ask<DateTime?>(client.GetUtcTime));
    }

    /// <summary>Answers every request with the same pieces, and rests before each.</summary>
    private sealed class RawHost : IDisposable
    {
        private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

        public RawHost(string header, byte[][] pieces, TimeSpan rest)
        {
            _listener.Start();
            Address = new Uri($"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/");
            _ = ServeAsync(header, pieces, rest);
        }

        public Uri Address { get; }

        public void Dispose() => _listener.Dispose();

        private async Task ServeAsync(string header, byte[][] pieces, TimeSpan rest)
        {
            using var guest = await _listener.AcceptTcpClientAsync();
            await using var line = guest.GetStream();
            await line.ReadAtLeastAsync(new byte[4096], 10);
            await line.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\n{header}\r\nContent-Length: {pieces.Sum(piece => piece.Length)}\r\n\r\n"));
            try
            {
                foreach (var piece in pieces)
                {
                    await Task.Delay(rest);
                    await line.WriteAsync(piece);
                }
            }
            catch (IOException)
            {
                // The client had enough.
            }
        }
    }
}
