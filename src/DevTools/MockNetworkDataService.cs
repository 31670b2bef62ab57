/*
 * Stands in for the backend by calling back with prepared data. Methods that go through Answer
 * share one preset object, which stays until SetCallbackData replaces it, so it must fit the type
 * of each such request made meanwhile. Events, bets and scores have state of their own, and the
 * remaining methods give fixed answers. Callbacks run before the method returns, except in
 * ValidatePurchase, which waits for a timer.
 */
using Korvalith.Engine;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.DevTools;

/// <summary>
/// Answers without any backend, from what a developer presets. Bind it as the <see cref="INetworkDataService"/> in place of the real one.
/// </summary>
public sealed class MockNetworkDataService(CurrencyService currencyService, AuthHelper device) : INetworkDataService
{
    private const int Ok = 200;

    private static readonly TimeSpan ValidationTime = TimeSpan.FromSeconds(20);

    private readonly List<ClientMessage.BetData> _madeBets = [];
    /// <summary>
    /// Taken once, so the event dates don't move between two requests.
    /// </summary>
    private readonly DateTime _startTime = DateTime.UtcNow;
    private object? _callbackData;
    private BetOutcome _eventResultData = BetOutcome.Unknown;
    private ClientMessage.EventStatusData _eventStatusData = new()
    {
        EventStatus = EventStatus.Running,
        BetsInfos = [new BetsInfo(BetOutcome.Win, 0, 100), new BetsInfo(BetOutcome.Lose, 0, 400)],
    };

    /// <summary>Tells right before a preset answer is given.</summary>
    public event Action? CallbackFired;

    public ReadOnlyReactiveProperty<bool> IsAuthorizedReactiveProperty { get; } = new ReactiveProperty<bool>(true);

    public ReadOnlyReactiveProperty<bool> IsServerRespondingReactiveProperty { get; } = new ReactiveProperty<bool>(true);

    /// <summary>
    /// The cast drops the fraction: 12.9 disks count as 12.
    /// </summary>
    private long Disks => (long)currencyService.GetCurrency(CurrencyType.STDisk).ToDouble();

    public void SetCallbackData(object? callbackData) => _callbackData = callbackData;

    /// <summary>
    /// Drops all subscribers at once, which only the class that declares the event can do.
    /// </summary>
    public void ClearCallbackEvent() => CallbackFired = null;

    /// <summary>
    /// Replaces the totals, including what SendBet has added, but not the list of made bets: an
    /// outcome that was bet on stays refused.
    /// </summary>
    public void SetMockEventStatusData(ClientMessage.EventStatusData eventStatusData) => _eventStatusData = eventStatusData;

    public void SetMockEventResultData(BetOutcome eventResultData) => _eventResultData = eventResultData;

    /// <summary>
    /// With nothing preset the callback gets false, so a test of the successful path has to preset
    /// true.
    /// </summary>
    public void SendReport(ReportInfo report, Action<bool>? callback) => Answer(callback);

    /// <summary>
    /// Succeeds even with nothing preset; the token is then the empty one.
    /// </summary>
    public void SendSocialLogin(ClientMessage.SocialLoginData requestData, Action<bool, LoginToken, string>? callback) =>
        Answer<LoginToken>(token => callback?.Invoke(true, token ?? LoginToken.Empty, ""));

    public void SendDeviceLogin(ClientMessage.DeviceLoginData requestData, Action<bool, LoginToken, string>? callback) =>
        callback?.Invoke(true, LoginToken.Empty, "");

    public void GetGameData(Action<GameData?>? callback) => Answer(callback);

    public void GetClientInfoData(Action<ServerMessage.ClientInfo?>? callback) => Answer(callback);

    public void GetGameDataChanges(ClientMessage.GameDataChanges gameDataChangesData, Action<GameData?>? callback) => Answer(callback);

    public void GetPlayerData(Action<PlayerData?>? callback) => Answer(callback);

    public void SendPlayerData(ClientMessage.SendProfileData requestData, Action<bool>? callback = null) => callback?.Invoke(true);

    public void GetUtcTime(Action<DateTime?>? callback) => Answer(callback);

    public void SendEvents(ClientMessage.SendEventsData requestData, Action<bool>? callback = null) => Answer(callback);

    /// <summary>
    /// Approves each purchase, but only after ValidationTime, so the waiting state can be seen.
    /// </summary>
    public void ValidatePurchase(ClientMessage.SendPurchaseData requestData, Action<int, string, bool>? callback) =>
        Observable.Timer(ValidationTime).Subscribe(_ => callback?.Invoke(Ok, "", true));

    /// <summary>
    /// The preset is the name to hand back: "Ann" gives true and "Ann", while null or an empty
    /// string gives false and an empty name.
    /// </summary>
    public void CheckNicknameId(ClientMessage.NicknameData nicknameData, Action<bool, string>? callback) =>
        Answer<string>(name => callback?.Invoke(!string.IsNullOrEmpty(name), name ?? ""));

    public void GetLeaderScoreData(Action<LeaderBoardData<CompositeScoreUserData>?>? callback) => callback?.Invoke(new());

    public void GetImage(Action<byte[]?>? callback, string accountId, string? leaderboardId = null) => Answer(callback);

    public void UploadImage(Action<bool, string>? callback, byte[] imageData) => callback?.Invoke(false, "This is a mock network");

    public void GetEventStatus(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.EventStatusData>? callback) => callback?.Invoke(_eventStatusData);

    /// <summary>
    /// Copies the list, so an array handed out earlier doesn't change with later bets.
    /// </summary>
    public void GetMadeBets(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.BetData[]>? callback) => callback?.Invoke([.. _madeBets]);

    public void GetEventResult(ClientMessage.BaseClientMessage requestData, Action<BetOutcome>? callback) => callback?.Invoke(_eventResultData);

    public void SendBet(ClientMessage.BetData requestBetData, Action<bool, string>? callback)
    {
        // One bet for each outcome. A second is refused before anything is stored, so the totals
        // stay as they are.
        if (_madeBets.Exists(made => made.Outcome == requestBetData.Outcome))
        {
            callback?.Invoke(false, "This is a mock network. Bet on this outcome is already made");
            return;
        }

        _madeBets.Add(requestBetData);
        var outcome = requestBetData.Outcome.ToEnum<BetOutcome>();
        var before = Array.Find(_eventStatusData.BetsInfos, bets => bets.Outcome == outcome);
        // Builds a new status in which the changed outcome moves to the end. From the initial
        // data, a bet of 50 on Win leaves Lose at 0 bets and 400, followed by Win at 1 bet and
        // 150.
        _eventStatusData = new ClientMessage.EventStatusData
        {
            EventStatus = _eventStatusData.EventStatus,
            BetsInfos =
            [
                .. _eventStatusData.BetsInfos.Where(bets => bets.Outcome != outcome),
                new BetsInfo(outcome, before.BetsCount + 1, before.BetsAmount + requestBetData.Amount),
            ],
        };
        callback?.Invoke(true, "This is a mock network. Bet is successful");
    }

    /// <summary>
    /// The first event began 35 hours and 57 minutes before the start and ends 21 hours after it,
    /// exactly when the second begins, so there is one running and one to come.
    /// </summary>
    public void GetSTEventsData(Action<LeaderboardModel[]?>? callback) => callback?.Invoke(
    [
        Board("upgradeInstrumentsChallenge_2", _startTime - new TimeSpan(35, 57, 0), _startTime.AddHours(21)),
        Board("recordSongsChallenge_1", _startTime.AddHours(21), _startTime.AddDays(77)),
    ]);

    public void GetSTELeaderScoreData(string eventId, Action<LeaderBoardData<UserData>?>? callback)
    {
        // The player's own entry must be in both places, alone and among the rivals. The array
        // isn't sorted: he stands fourth whatever the scores, and the rivals' scores are drawn
        // anew on each call.
        var self = Entry(device.DeviceId, "U", Disks);
        callback?.Invoke(new LeaderBoardData<UserData>
        {
            LeaderBoardUserSelf = self,
            LeaderBoardUserDataArray = [Rival(1), Rival(2), Rival(3), self, Rival(4), Rival(5), Rival(6)],
        });
    }

    public void SendLeaderboardScore(long score, CompositeScoreUserData userData, Action<bool>? callback = null) => callback?.Invoke(true);

    public void SendSTEventScore(string eventId, long score, UserData userData, Action<bool>? callback = null)
    {
        // Adds the score to the disks in the wallet, from which GetSTELeaderScoreData reads the
        // player's score: 40 disks and a score of 15 make 55.
        currencyService.SetWalletCurrency(CurrencyType.STDisk, currencyService.GetCurrency(CurrencyType.STDisk) + score);
        callback?.Invoke(true);
    }

    /// <summary>
    /// Formats the dates independently of the machine's culture, so the text is the same
    /// everywhere.
    /// </summary>
    private static LeaderboardModel Board(string name, DateTime start, DateTime end) =>
        new(name, FormattableString.Invariant($"{start}"), FormattableString.Invariant($"{end}"));

    private static LeaderBoardUserData<UserData> Rival(int number) => Entry($"{number}", $"Rival {number}", SharedRandom.Range(10, 1000));

    private static LeaderBoardUserData<UserData> Entry(string id, string name, long score) =>
        new() { Id = id, Rank = 0, Score = score, UserData = new UserData { Name = name } };

    /// <exception cref="InvalidCastException">Something else was preset.</exception>
    private void Answer<T>(Action<T?>? callback)
    {
        PlatformLog.Info($"======== MockSending: {_callbackData?.GetType().Name ?? "null"}; {typeof(T).Name}");
        // The cast comes before the event and the callback, so a preset of the wrong type throws
        // and neither runs. Without a preset the answer is the default of the type: null for a
        // class, false for a bool.
        var answer = _callbackData is null ? default : (T)_callbackData;
        // The answer is already chosen here, so a handler that calls SetCallbackData affects the
        // next request, not this one.
        CallbackFired?.Invoke();
        callback?.Invoke(answer);
    }
}
