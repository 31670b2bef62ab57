/*
 * Follows the client from sign-in to log-out on two levels. StrovenixDataService reports through
 * callbacks, which Ask turns into results; StrovenixService is awaited directly, and SignedInAsync
 * prepares it. Faults replaces or withholds the reply of a single path, so a test can break one
 * call and leave the rest of the backend working. The helpers at the end supply a signed-in
 * service, an event store in memory and the question whether the name "Ace" is accepted.
 */
using System.Globalization;
using System.Net;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.LocalServices.Backend;

namespace Korvalith.Game.Tests.Backend;

public sealed class ClientTests : IDisposable
{
    private readonly BackendWorld _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The name asked about is "Ace" and the status is 200 in each case, so only the body decides.
    /// "Ace#1234" passes; another name, an empty body or the page of a hotel network does not, even
    /// if it begins with "Ace".
    /// </summary>
    [Theory]
    [InlineData("Ace#1234", true)]
    [InlineData("", false)]
    [InlineData("Bob#1234", false)]
    [InlineData("<html><body>Please sign in</body></html>", false)]
    [InlineData("Ace's hotel: please sign in to the network", false)]
    public void Only_an_answer_made_of_the_name_approves_it(string answer, bool isTaken)
    {
        var client = _world.SignedInClient();
        _world.Backend.Faults.Answer("/api/v1/Word/CheckNameForInvectives", HttpStatusCode.OK, answer);

        Assert.Equal(isTaken, IsTaken(client));
    }

    [Fact]
    public void Whoever_waits_for_a_board_or_a_name_soon_hears_that_nobody_answers()
    {
        var client = _world.SignedInClient(_world.HastyConnection);
        _world.Backend.Faults.KeepSilent("/api/v1/Leaderboard/GetTop");
        _world.Backend.Faults.KeepSilent("/api/v1/Word/CheckNameForInvectives");

        // Both callbacks have to come although the backend stays silent: null for the board, false
        // for the name.
        Assert.Null(_world.Ask<LeaderBoardData<CompositeScoreUserData>?>(client.GetLeaderScoreData));
        Assert.False(IsTaken(client));
    }

    /// <summary>The sign-in follows the answer, and would succeed without it as soon as the addresses are there.</summary>
    [Fact]
    public void Whoever_asks_what_is_current_while_the_addresses_are_on_their_way_is_told()
    {
        // With the configuration refused, the client starts without addresses. The fault is lifted
        // only after 31 played seconds, so the addresses can arrive on a later try.
        _world.Backend.Faults.Answer("/config.json", HttpStatusCode.ServiceUnavailable);
        var wire = new RecordingHandler(new InProcessHandler(_world.Backend));
        var client = new StrovenixDataService(_world.Signals, _world.Connection with { CreateHandler = () => wire }, _world.Bets);
        _world.Play(31);
        _world.Backend.Faults.Clear();
        var (gate, frames) = (new TaskCompletionSource(), 0);
        // Requests sent from here on stop at the gate until SetResult, which keeps the addresses
        // on their way while the question is asked.
        wire.Gate = gate.Task;

        Assert.NotNull(_world.Ask<ServerMessage.ClientInfo?>(done =>
        {
            client.GetClientInfoData(done);
            // The gate opens at the 31st poll, so the question has to outlive thirty polls without
            // addresses and still get its answer.
            _world.Wait(() => ++frames > 30);
            gate.SetResult();
        }));
    }

    [Fact]
    public void A_stored_sign_in_goes_on_until_it_is_out_of_date()
    {
        var client = _world.NewClient();
        var token = SignIn();
        Assert.True(_world.Upload(client, 5));

        // This client never logged in by device. That it reads version 5 shows that the stored
        // token alone leads to the same account.
        var next = _world.NewClient();
        Assert.True(_world.Ask<bool>(done => next.InitializeStrovenixWithAuthToken(token, done)));
        Assert.Equal(5, _world.Download(next)!.Version);

        // A negative lifetime makes the next token out of date when it is issued. Its refusal also
        // ends the earlier valid sign-in of this client, so the download gives null.
        _world.Backend.TokenLifetime = TimeSpan.FromSeconds(-1);
        Assert.False(_world.Ask<bool>(done => next.InitializeStrovenixWithAuthToken(SignIn(), done)));
        Assert.Null(_world.Download(next));

        LoginToken SignIn() => _world.Ask<LoginToken>(done =>
            client.SendDeviceLogin(NetworkDataBuilder.CreateDeviceLogInData(_world.Device, null), (_, login, _) => done(login)));
    }

    [Fact]
    public void A_social_sign_in_names_its_provider_before_the_device()
    {
        var data = new ClientMessage.SocialLoginData { AuthSystem = "google", Token = "t", DeviceId = "d" };
        // The JSON is compared as text, so the order of the properties counts. What follows
        // DeviceId is left open.
        Assert.StartsWith("""{"AuthSystem":"google","Token":"t","DeviceId":"d",""", WireJson.Write(data.ToOAuthLoginModel()));
    }

    [Fact]
    public async Task Logging_out_ends_what_is_on_its_way_and_a_new_start_works()
    {
        var backend = await SignedInAsync();
        // The silence keeps the download pending until LogOut, which must finish it as a 504 and
        // not leave the await hanging.
        _world.Backend.Faults.KeepSilent("/api/Player/Load");
        var download = backend.GameService.LoadAsync();
        backend.LogOut();
        Assert.Equal(HttpStatusCode.GatewayTimeout, (await download).StatusCode);
        Assert.Equal((false, false), (backend.IsInitialized, backend.IsAuthorized));

        // A new start brings back the services but not the sign-in: loading gives 401 until
        // somebody logs in again.
        Assert.True((await backend.InitServices(_world.Connection.ConfigurationAddress)).IsSuccessed);
        Assert.Equal(HttpStatusCode.Unauthorized, (await backend.GameService.LoadAsync()).StatusCode);
    }

    [Fact]
    public async Task Offers_are_told_by_their_kind()
    {
        var backend = await SignedInAsync();
        Assert.Empty((await backend.PaymentsService.GetOffersAsync()).Value!);
        _world.Backend.Faults.Answer("/api/offer/list", HttpStatusCode.OK, """
            [{"Name":"a","BonusType":1,"Price":0},{"Name":"b","BonusType":2,"Price":4.99},{"Name":"c","BonusType":0,"Price":1}]
            """);
        Assert.Equal([BonusType.DailyReward, BonusType.Subscription, BonusType.OneTimePurchase], (await backend.PaymentsService.GetOffersAsync()).Value!.Select(offer => offer.BonusType));
        // The slash in "a/b" has to travel as %2F. Unescaped it would split the path, and this
        // canned answer would not be met.
        _world.Backend.Faults.Answer("/api/offer/pack/a%2Fb/list", HttpStatusCode.OK, """[{"RewardId":3,"Count":2}]""");
        Assert.Equal([new PackModel(3, 2)], (await backend.PaymentsService.GetOfferPacksAsync("a/b")).Value!);
    }

    [Fact]
    public async Task Boards_are_listed_by_their_end()
    {
        var boards = (await SignedInAsync()).LeaderboardsService;
        var all = (await boards.GetLeaderboards(onlyActive: false)).Value!;
        var end = DateTime.Parse(all[0].Finished, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal);
        // Only boards that end after the given moment are listed. The exact end of the first board
        // leaves that board out; one second earlier brings it back.
        Assert.Equal(all[1..], (await boards.GetLeaderboardsByDate(end)).Value!);
        Assert.Equal(all, (await boards.GetLeaderboardsByDate(end.AddSeconds(-1))).Value!);
    }

    [Fact]
    public async Task Events_can_wait_for_their_sending()
    {
        var events = (await SignedInAsync()).EventsService;
        // Adding an event needs a store, so InitStorageEvent has to come before AddEvent.
        Assert.Throws<InvalidOperationException>(() => events.AddEvent(events.EndSession()));
        events.InitStorageEvent(new Shelf());
        var (start, end) = (events.CreateEvent<StartSessionEvent>(), events.EndSession());
        // Events of one session share its SessionId, while each has an EventId of its own.
        Assert.Equal((start.SessionId, "EndSessionEvent"), (end.SessionId, end.EventName));
        Assert.NotEqual(start.EventId, end.EventId);
        events.AddEvent(start);
        _world.Backend.Faults.Answer("/api/SendEvents", HttpStatusCode.OK);
        Assert.True((await events.SendAllEvent()).IsSuccessed);
        events.ClearEventStorage();
    }

    private async Task<StrovenixService> SignedInAsync()
    {
        // The configuration has to be loaded before the login, and both must succeed, or the
        // calling test stops here.
        var backend = new StrovenixService(_world.Connection);
        Assert.True((await backend.InitServices(_world.Connection.ConfigurationAddress)).IsSuccessed);
        Assert.True((await backend.AccountService.DeviceLoginAsync(NetworkDataBuilder.CreateDeviceLogInData(_world.Device, null).ToDeviceLoginModel())).IsSuccessed);
        return backend;
    }

    private sealed class Shelf : ILocalStorageEvent
    {
        private readonly List<object> _events = [];

        public void Write<T>(T storedEvent)
            where T : notnull => _events.Add(storedEvent);

        /// <summary>
        /// Hands out the live list, so writing or clearing during an enumeration makes the
        /// enumeration throw.
        /// </summary>
        public IEnumerable<object> ReadAll() => _events;

        public void Clear() => _events.Clear();
    }

    private bool IsTaken(StrovenixDataService client) =>
        _world.Ask<bool>(done => client.CheckNicknameId(NetworkDataBuilder.CreateCheckNicknameData("Ace"), (isFree, _) => done(isFree)));
}
