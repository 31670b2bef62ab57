/*
 * Turns each game request into a call on the backend's services and hands the answer to a
 * callback. Most methods describe the call in a BackendCall and give it to the shared
 * BackendCalls, along with the request to make and a way to unpack the answer. Logins share LogIn,
 * and several writes go through SendSignedIn, which refuses at once when nobody is signed in. The
 * bet methods don't use the network: IBetOffice answers them directly. Callbacks may be null, and
 * may run before the method returns.
 */
using System.Net;
using Korvalith.Engine.Composition;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Json;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Backend;

/// <summary>The game's requests, made of a backend over HTTP.</summary>
public sealed class StrovenixDataService : INetworkDataService
{
    /// <summary>
    /// The board used for the common ranking, and for images when the caller names no other; event
    /// scores use the event's id instead.
    /// </summary>
    private const string LeaderboardId = "common_0";
    private const int TopSize = 100;
    /// <summary>
    /// How many characters the name check may add to a nickname and still be believed.
    /// </summary>
    private const int LongestNameNumber = 16;

    private readonly BackendCalls _calls;
    private readonly IBetOffice _betOffice;

    public StrovenixDataService(SignalBus signalBus, BackendConnection connection, IBetOffice betOffice, DebugSettings? debugSettings = null)
    {
        _betOffice = betOffice;
        _calls = new BackendCalls(signalBus, connection, debugSettings);
        // Done in the constructor, so it precedes every request made through this object.
        _calls.Connect();
    }

    public ReadOnlyReactiveProperty<bool> IsAuthorizedReactiveProperty => _calls.IsAuthorized;

    public ReadOnlyReactiveProperty<bool> IsServerRespondingReactiveProperty => _calls.IsServerResponding;

    /// <summary>Goes on with a stored sign-in and answers whether it is accepted.</summary>
    public void InitializeStrovenixWithAuthToken(LoginToken loginToken, Action<bool>? callback) => _calls.Resume(loginToken, callback);

    /// <summary>
    /// SocialLoginData also passes as the DeviceLoginData that LogIn expects, which reads just the
    /// device type and app version from it for the call's parameter.
    /// </summary>
    public void SendSocialLogin(ClientMessage.SocialLoginData requestData, Action<bool, LoginToken, string>? callback) =>
        LogIn("[OAuthLogin]", backend => backend.AccountService.OAuthLoginAsync(requestData.ToOAuthLoginModel()), requestData, callback);

    public void SendDeviceLogin(ClientMessage.DeviceLoginData requestData, Action<bool, LoginToken, string>? callback) =>
        LogIn("[DeviceLogin]", backend => backend.AccountService.DeviceLoginAsync(requestData.ToDeviceLoginModel()), requestData, callback);

    public void GetGameData(Action<GameData?>? callback) => _calls.Send(
        new BackendCall("[GetGameDataLast]", "Game Data Service"),
        backend => backend.GameDataService.GetGameDataLastAsync<GameData>(),
        answer => callback?.Invoke(answer.Value));

    // The sign-in follows at once, and mustn't succeed without knowing which tables are current.
    public void GetClientInfoData(Action<ServerMessage.ClientInfo?>? callback) => _calls.Send(
        new BackendCall("[GetClientInfo]", "Game Service") { AwaitsAddresses = true },
        backend => backend.GameService.GetClientInfoAsync<ServerMessage.ClientInfo>(AppVersion.Current.ToString()),
        answer => callback?.Invoke(answer.Value));

    public void GetGameDataChanges(ClientMessage.GameDataChanges gameDataChangesData, Action<GameData?>? callback) => _calls.Send(
        new BackendCall("[GetGameDataChanges]", "Game Data Service") { TracksSignIn = true },
        backend => backend.GameDataService.GetGameDataChangesAsync<GameData>(gameDataChangesData.AppVersion ?? ""),
        answer => callback?.Invoke(answer.Value),
        gameDataChangesData.GameDataVersion);

    /// <summary>
    /// LoadProgressAsync decides between an empty profile and null, so the callback must treat null
    /// as progress that couldn't be had, not as a new player.
    /// </summary>
    public void GetPlayerData(Action<PlayerData?>? callback) => _calls.Send(
        new BackendCall("[Load.PlayerData]", "Save Service") { TracksSignIn = true },
        LoadProgressAsync,
        answer => callback?.Invoke(answer.Value));

    public void SendPlayerData(ClientMessage.SendProfileData requestData, Action<bool>? callback = null)
    {
        // The document may share lists with the running game, which a worker must not read.
        var progress = GameJson.Write(requestData.Profile);
        // Copied now, so that the number sent belongs to the text just written even if the game
        // changes the profile before the request runs.
        var version = requestData.Profile.Version;
        // The cast is unchecked so that a negative version doesn't throw: -1 is sent as
        // 4294967295.
        SendSignedIn(
            new BackendCall("[Save.PlayerData]", "Save Service") { TracksSignIn = true },
            backend => backend.GameService.SaveAsync(unchecked((uint)version), progress),
            callback,
            $"version {version}");
    }

    /// <summary>
    /// The answer is a Windows file time. ToMoment gives null for anything up to the start of 1970,
    /// so an answer of 0 yields null, and the upper bound keeps the conversion from throwing.
    /// </summary>
    public void GetUtcTime(Action<DateTime?>? callback) => _calls.Send(
        new BackendCall("[UtcTime]", "Game Service") { ReportsAnswer = false, ReportsException = false },
        backend => backend.GameService.UtcTimeAsync(),
        answer => callback?.Invoke(answer.IsSuccessed ? ToMoment(answer.Value) : null));

    /// <summary>
    /// Without a sign-in the events aren't sent and the callback gets false; keeping them for
    /// another try is up to the caller.
    /// </summary>
    public void SendEvents(ClientMessage.SendEventsData requestData, Action<bool>? callback = null) => SendSignedIn(
        new BackendCall("[SendEvents]", "Events Service") { ReportsAnswer = false, ReportsException = false, TracksSignIn = true },
        backend => backend.EventsService.SendEvents(requestData.Events),
        callback,
        $"{requestData.Events.Count} events");

    /// <summary>
    /// The callback gets a numeric HTTP status, the message and the success flag. An exception is
    /// reported as 500, since there may be no status from the backend, while a refusal such as 400
    /// is passed on as it is.
    /// </summary>
    public void ValidatePurchase(ClientMessage.SendPurchaseData requestData, Action<int, string, bool>? callback) => _calls.Send(
        new BackendCall("[VerifyPayment]", "Payments Service") { ReportsAnswer = false, ReportsException = false, TracksSignIn = true },
        backend => backend.PaymentsService.VerifyPaymentAsync(requestData.ToVerifyPaymentModel()),
        answer => callback?.Invoke((int)(answer.IsException ? HttpStatusCode.InternalServerError : answer.StatusCode), answer.ErrorMessage, answer.IsSuccessed),
        requestData.BundleId);

    /// <summary>
    /// Success alone isn't enough: the text must begin with the nickname, case included, and be at
    /// most 16 characters longer. For "Ann", "Ann#12" passes, while an HTML page sent with a
    /// success status fails. The text is handed over in both cases.
    /// </summary>
    public void CheckNicknameId(ClientMessage.NicknameData nicknameData, Action<bool, string>? callback) => _calls.Send(
        new BackendCall("[CheckName]", "Word Checker Service") { ReportsAnswer = false, TracksSignIn = true },
        backend => backend.WordCheckerService.CheckNameForInvectives(nicknameData.Nickname),
        answer => callback?.Invoke(answer.IsSuccessed && IsIdentity(answer.ResultText, nicknameData.Nickname), answer.ResultText));

    public void GetLeaderScoreData(Action<LeaderBoardData<CompositeScoreUserData>?>? callback) => _calls.Send(
        new BackendCall("[GetTop100]", "Leaderboards Service") { TracksSignIn = true },
        backend => backend.LeaderboardsService.GetTop<CompositeScoreUserData>(LeaderboardId, TopSize),
        answer => callback?.Invoke(answer.Value));

    /// <summary>
    /// A failed request, a missing value and an empty array all become null, so a non-null result
    /// has at least one byte.
    /// </summary>
    public void GetImage(Action<byte[]?>? callback, string accountId, string? leaderboardId = null) => _calls.Send(
        new BackendCall("[GetImage]", "Leaderboards Service") { ReportsAnswer = false, ReportsException = false },
        backend => backend.LeaderboardsService.DownloadImage(leaderboardId ?? LeaderboardId, accountId),
        answer => callback?.Invoke(answer is { IsSuccessed: true, Value.Length: > 0 } ? answer.Value : null));

    public void UploadImage(Action<bool, string>? callback, byte[] imageData)
    {
        // Checked here rather than through SendSignedIn, because this callback also wants a
        // message.
        if (!_calls.IsSignedIn)
        {
            callback?.Invoke(false, "Not auth");
            return;
        }

        _calls.Send(
            new BackendCall("[UploadImage]", "Leaderboards Service") { TracksSignIn = true },
            backend => Plain(backend.LeaderboardsService.UploadImage(LeaderboardId, imageData)),
            answer => callback?.Invoke(answer.IsSuccessed, answer.ErrorMessage));
    }

    /// <summary>
    /// When the callback is null its argument isn't evaluated, so the bet office isn't asked at
    /// all; the same holds for the next two methods.
    /// </summary>
    public void GetEventStatus(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.EventStatusData>? callback) => callback?.Invoke(_betOffice.GetStatus(FightOf(requestData)));

    public void GetMadeBets(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.BetData[]>? callback) => callback?.Invoke(_betOffice.GetMadeBets(FightOf(requestData)));

    public void GetEventResult(ClientMessage.BaseClientMessage requestData, Action<BetOutcome>? callback) => callback?.Invoke(_betOffice.GetResult(FightOf(requestData)));

    public void SendBet(ClientMessage.BetData requestBetData, Action<bool, string>? callback)
    {
        // Taken before the callback is considered, so the bet is placed even when nobody waits for
        // the answer.
        var (isTaken, message) = _betOffice.Take(requestBetData);
        callback?.Invoke(isTaken, message);
    }

    public void GetSTEventsData(Action<LeaderboardModel[]?>? callback) => _calls.Send(
        new BackendCall("[GetLeaderboards]", "Leaderboards Service") { ReportsException = false },
        backend => backend.LeaderboardsService.GetLeaderboards(onlyActive: true),
        answer => callback?.Invoke(answer.Value));

    /// <summary>
    /// An event's ranking is a leaderboard whose id is the event id, read with the same limit of
    /// 100 as the common one.
    /// </summary>
    public void GetSTELeaderScoreData(string eventId, Action<LeaderBoardData<UserData>?>? callback) => _calls.Send(
        new BackendCall("[GetEventTop100]", "Leaderboards Service") { ReportsException = false },
        backend => backend.LeaderboardsService.GetTop<UserData>(eventId, TopSize),
        answer => callback?.Invoke(answer.Value));

    public void SendLeaderboardScore(long score, CompositeScoreUserData userData, Action<bool>? callback = null) => SendSignedIn(
        new BackendCall("[WriteScore]", "Leaderboards Service") { TracksSignIn = true },
        backend => backend.LeaderboardsService.WriteScore(LeaderboardId, score, userData),
        callback);

    /// <summary>
    /// Writes to the board named by the event id, the same one that GetSTELeaderScoreData reads.
    /// </summary>
    public void SendSTEventScore(string eventId, long score, UserData userData, Action<bool>? callback = null) => SendSignedIn(
        new BackendCall("[STE.WriteScore]", "Leaderboards Service") { ReportsException = false },
        backend => backend.LeaderboardsService.WriteScore(eventId, score, userData),
        callback);

    // A number that can't be the present is no answer.
    private static DateTime? ToMoment(long fileTime) =>
        fileTime > DateTime.UnixEpoch.ToFileTimeUtc() && fileTime < DateTime.MaxValue.ToFileTimeUtc() ? DateTime.FromFileTimeUtc(fileTime) : null;

    // Whatever stands between the game and its backend may answer as well, with a page of its own.
    private static bool IsIdentity(string answer, string nickname) =>
        answer.StartsWith(nickname, StringComparison.Ordinal) && answer.Length <= nickname.Length + LongestNameNumber;

    /// <summary>
    /// Gives null for a message that isn't FightData, and the bet office then receives that null as
    /// the fight's id.
    /// </summary>
    private static string? FightOf(ClientMessage.BaseClientMessage request) => (request as ClientMessage.FightData)?.FightId;

    /// <summary>
    /// Gives a response without a value the empty Unit value, so that it fits the typed responses
    /// that BackendCalls.Send takes.
    /// </summary>
    private static async Task<StrovenixResponse<Unit>> Plain(Task<StrovenixResponse> request) => (await request).With(Unit.Default);

    /// <summary>
    /// Three outcomes are kept apart. Status 404 means that nothing is saved yet and gives a fresh
    /// profile; any other answer without text gives null; text that reads as null gives a fresh
    /// profile again. Merging the first two would make a failed load look like a new player.
    /// </summary>
    private static async Task<StrovenixResponse<PlayerData>> LoadProgressAsync(StrovenixService backend)
    {
        var answer = await backend.GameService.LoadAsync();
        var text = answer.Value?.RawPlayerData;
        return answer.With(
            answer.StatusCode == HttpStatusCode.NotFound ? new PlayerData()
            : text is null ? null
            : GameJson.Read<PlayerData>(text) ?? new PlayerData());
    }

    /// <summary>
    /// Shared by both logins, the calls here that set SignsIn. A missing token becomes
    /// LoginToken.Empty, so callbacks such as AuthenticationService's can use the token without a
    /// null check.
    /// </summary>
    private void LogIn(
        string tag, Func<StrovenixService, Task<StrovenixResponse<LoginToken>>> request, ClientMessage.DeviceLoginData data, Action<bool, LoginToken, string>? callback) => _calls.Send(
        new BackendCall(tag, "Account Service") { TracksSignIn = true, SignsIn = true },
        request,
        answer => callback?.Invoke(answer.IsSuccessed, answer.Value ?? LoginToken.Empty, answer.ErrorMessage),
        $"{data.DeviceType} {data.AppVersion}");

    /// <summary>
    /// Refuses at once when nobody is signed in, calling back with false before returning. The
    /// callback can't tell this from a request that the backend turned down, as both give false.
    /// </summary>
    private void SendSignedIn(BackendCall call, Func<StrovenixService, Task<StrovenixResponse>> request, Action<bool>? callback, string? parameter = null)
    {
        if (_calls.IsSignedIn)
        {
            _calls.Send(call, backend => Plain(request(backend)), answer => callback?.Invoke(answer.IsSuccessed), parameter);
        }
        else
        {
            callback?.Invoke(false);
        }
    }
}
