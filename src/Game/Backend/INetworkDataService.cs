using Korvalith.Game.Backend.Client;
using Korvalith.Game.Backend.Messages;
using R3;

namespace Korvalith.Game.Backend;

/// <summary>
/// Every request that the game makes of its backend. Calls come from the main thread and callbacks return there;
/// a request that failed calls back with nothing or false.
/// </summary>
public interface INetworkDataService
{
    /// <summary>True from a successful sign-in until the backend refuses a request for want of a valid one.</summary>
    ReadOnlyReactiveProperty<bool> IsAuthorizedReactiveProperty { get; }

    ReadOnlyReactiveProperty<bool> IsServerRespondingReactiveProperty { get; }

    void SendSocialLogin(ClientMessage.SocialLoginData requestData, Action<bool, LoginToken, string>? callback);

    void SendDeviceLogin(ClientMessage.DeviceLoginData requestData, Action<bool, LoginToken, string>? callback);

    void GetGameData(Action<GameData?>? callback);

    void GetClientInfoData(Action<ServerMessage.ClientInfo?>? callback);

    void GetGameDataChanges(ClientMessage.GameDataChanges gameDataChangesData, Action<GameData?>? callback);

    /// <summary>Answers an empty document when the backend holds none, and nothing when it could not be asked.</summary>
    void GetPlayerData(Action<PlayerData?>? callback);

    void SendPlayerData(ClientMessage.SendProfileData requestData, Action<bool>? callback = null);

    void GetUtcTime(Action<DateTime?>? callback);

    void SendEvents(ClientMessage.SendEventsData requestData, Action<bool>? callback = null);

    /// <summary>Answers the status, the message and whether the receipt is good.</summary>
    void ValidatePurchase(ClientMessage.SendPurchaseData requestData, Action<int, string, bool>? callback);

    /// <summary>Answers whether the name may be used, and the name to use.</summary>
    void CheckNicknameId(ClientMessage.NicknameData nicknameData, Action<bool, string>? callback);

    void GetLeaderScoreData(Action<LeaderBoardData<CompositeScoreUserData>?>? callback);

    /// <summary>Answers the picture file (PNG or JPEG) of an account.</summary>
    void GetImage(Action<byte[]?>? callback, string accountId, string? leaderboardId = null);

    void UploadImage(Action<bool, string>? callback, byte[] imageData);

    void GetEventStatus(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.EventStatusData>? callback);

    void GetMadeBets(ClientMessage.BaseClientMessage requestData, Action<ClientMessage.BetData[]>? callback);

    void GetEventResult(ClientMessage.BaseClientMessage requestData, Action<BetOutcome>? callback);

    void SendBet(ClientMessage.BetData requestBetData, Action<bool, string>? callback);

    void GetSTEventsData(Action<LeaderboardModel[]?>? callback);

    void GetSTELeaderScoreData(string eventId, Action<LeaderBoardData<UserData>?>? callback);

    void SendLeaderboardScore(long score, CompositeScoreUserData userData, Action<bool>? callback = null);

    void SendSTEventScore(string eventId, long score, UserData userData, Action<bool>? callback = null);
}
