/*
 * Drives RequestQueue with played time and checks order, replacement, timeouts and refusals.
 * Requests enter by the SendRequest signal or directly, Wire answers the HTTP ones, and each
 * callback adds a line to _heard, whose order the tests compare. The socket test talks to a real
 * listener on this machine instead. The last test covers BackendURLService, which shares the
 * signals and the NetworkController.
 */
using System.Net;
using System.Net.WebSockets;
using System.Text;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Backend.Queue;

namespace Korvalith.Game.Tests.Backend;

public sealed class RequestQueueTests : IDisposable
{
    private const string Host = "http://127.0.0.1";

    private readonly BackendWorld _world = new();
    private readonly NetworkController _network;
    private readonly Wire _wire = new();
    private readonly RequestQueue _queue;
    private readonly List<string> _heard = [];
    /// <summary>
    /// The connection reads this through a lambda, so a test can go offline and online while the
    /// queue exists.
    /// </summary>
    private bool _isOnline = true;

    public RequestQueueTests()
    {
        var connection = new BackendConnection("", () => _wire, () => _isOnline);
        _network = new NetworkController(connection);
        _world.Signals.Declare<NetworkSignals.SendRequest>();
        _world.Signals.Declare<NetworkSignals.MessageReceivedSignal>(optional: true);
        _world.Signals.Declare<NetworkSignals.CloseConnectionSignal>(optional: true);
        _queue = new RequestQueue(_world.Signals, _network, connection);
    }

    public void Dispose()
    {
        // The queue goes first, since it was built on the network and the signals of the world.
        _queue.Dispose();
        _network.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void Urgent_requests_overtake_and_newer_ones_replace_older_ones()
    {
        // Nothing is sent while offline, so all requests meet in the queue before the first one
        // leaves.
        _isOnline = false;
        Ask("/a?1");
        Ask("/user.saveProfile").SetUseLastVersion(true);
        // Four requests go in and three are answered: this one takes the place of the earlier
        // "/a?1". The login is asked for last and still leaves first.
        _queue.AddRequestToQueue(Request("/a?1").SetUseLastVersion(true));
        Ask("/api/user.login");
        _world.Play(3);
        Assert.Empty(_heard);
        _isOnline = true;
        _world.Play(10, () => _heard.Count == 3);
        Assert.Equal(["/api/user.login True", "/user.saveProfile True", "/a?1 True"], _heard);
    }

    [Fact]
    public void A_silent_host_holds_nobody_up_for_ever()
    {
        _wire.Silent = "/lost";
        Ask("/lost");
        Ask("/found");
        // The silent request is given up after about 20 played seconds. Until then "/found" waits
        // behind it, which is why the first line heard is the failure.
        Assert.InRange(_world.Play(30, () => _heard.Count > 0), 19.5, 20.5);
        Assert.Equal("/lost False", _heard[0]);
        // Lets the lost request answer after all. That must not report it a second time: the next
        // line has to be "/found".
        _wire.Answer.SetResult();
        _world.Wait(() =>
        {
            _world.Play(1);
            return _heard.Count == 2;
        });
        Assert.Equal("/found True", _heard[1]);
    }

    [Fact]
    public void Requests_to_open_addresses_are_refused()
    {
        _queue.AddRequestToQueue(NetworkDataBuilder.CreateGetRequest("http://a.example/x", (succeeded, message) => _heard.Add($"{succeeded} {message}"), "secret"));
        _world.Wait(() => _heard.Count > 0);
        Assert.Equal(["False  [http://a.example/x is no safe address]"], _heard);
    }

    [Fact]
    public async Task A_socket_stays_open_between_requests()
    {
        using var listener = new HttpListener();
        var place = $"127.0.0.1:{LoopbackServer.FreePort()}/";
        listener.Prefixes.Add("http://" + place);
        listener.Start();
        // Accepts a single connection. Were the socket closed after "one", nobody would answer
        // "two".
        var server = EchoAsync(listener);
        foreach (var name in new[] { "one", "two" })
        {
            _queue.AddRequestToQueue(new ClientMessage.SocketRequestData
            {
                Url = name,
                ConnectionUrl = "ws://" + place,
                Data = name,
                Callback = (succeeded, _) => _heard.Add($"{name} {succeeded}"),
            });
        }

        // The socket needs real time and the queue played time, so each poll moves the clock on by
        // half a second.
        _world.Wait(() =>
        {
            _world.Play(0.5);
            return _heard.Count == 2;
        });
        Assert.Equal(["one True", "two True"], _heard);
        Assert.Equal(2, await server);
    }

    [Fact]
    public void The_address_service_says_why_nothing_can_be_sent()
    {
        using var addresses = new BackendURLService(_world.Signals, _network);
        Assert.Equal(" backend request url is null or empty", addresses.GetHttpRequestState());
        // The empty entry is passed over and the next address is used.
        addresses.SaveURL(["", "https://a.example"]);
        addresses.SetLogInData("wss://a.example", isLoggedIn: true);
        Assert.Equal(("everything is ok", true, "https://a.example/api/utcTime"), (addresses.GetSocketRequestState(), addresses.CanSendSocketRequest, addresses.Api.TimeUrl));
        // Closing the connection takes away both the address and the sign-in.
        _world.Signals.Fire<NetworkSignals.CloseConnectionSignal>();
        Assert.Equal((false, false), (addresses.CanSendHttpRequest, addresses.IsLoggedIn));
    }

    private static async Task<int> EchoAsync(HttpListener listener)
    {
        var socket = (await (await listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
        var buffer = new byte[1000];
        var answered = 0;
        while (answered < 2)
        {
            var message = await socket.ReceiveAsync(buffer, default);
            var name = Encoding.UTF8.GetString(buffer, 0, message.Count);
            // The answer repeats the received text as Request, unescaped, so the names sent must
            // hold no quotes.
            await socket.SendAsync(Encoding.UTF8.GetBytes($$"""{"IsSucceeded":true,"Request":"{{name}}"}"""), WebSocketMessageType.Text, true, default);
            answered++;
        }

        return answered;
    }

    /// <summary>
    /// Returns the request after it was queued, so flags set on it afterwards still count while it
    /// waits.
    /// </summary>
    private ClientMessage.BaseRequestData Ask(string path)
    {
        var request = Request(path);
        _world.Signals.Fire(new NetworkSignals.SendRequest(request));
        return request;
    }

    private ClientMessage.HttpRequestData Request(string path) =>
        NetworkDataBuilder.CreateGetRequest(Host + path, (succeeded, _) => _heard.Add($"{path} {succeeded}"), "token");

    private sealed class Wire : HttpMessageHandler
    {
        public string? Silent { get; set; }

        public TaskCompletionSource Answer { get; } = new();

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Compares the path without its query. While Silent is null, no request is held.
            if (request.RequestUri!.AbsolutePath == Silent)
            {
                await Answer.Task.WaitAsync(cancellationToken);
            }

            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent("{}") };
        }
    }
}
