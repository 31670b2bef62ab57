/*
 * Names the backend's routes as constants, some as paths and some as bare method names.
 * RequestQueue compares the end of a request's address with several of them to decide its
 * priority.
 */
namespace Korvalith.Game.Backend.Queue;

/// <summary>The routes of queued requests.</summary>
public static class BackendAPIContainer
{
    public const string UNSUPPORTED = "unsupported";
    public const string USER_LOGIN = "/api/user.login";
    public const string OAUTH_LOGIN = "/api/user.oauthLogin";
    public const string DEVICE_LOGIN = "/api/user.deviceLogin";
    public const string LAST_GAME_DATA_URL = "/api/lastGameData";
    public const string LAST_GAME_DATA_CHANGES_URL = "/api/gameDataChanges";
    public const string UTC_TIME = "/api/utcTime";
    public const string CHECK_NICKNAME_URL = "/api/checkNameForInvectives";
    public const string SCORE_DATA_URL = "/api/leaderboards/ranking";
    public const string REPORT_NAME_URL = "/api/reportname";
    public const string IMAGE_UPLOAD_URL = "/api/leaderboards/uploadImage";
    /// <summary>
    /// Has no leading path, so a match by ending works whatever stands before it. Renaming it also
    /// changes which requests RequestQueue sends first.
    /// </summary>
    public const string LOAD_PLAYER_DATA_URL = "user.loadProfile";
    public const string SAVE_PLAYER_DATA_URL = "user.saveProfile";
    public const string SEND_EVENTS_URL = "user.pushEvents";
    public const string PAYMENT_CHECK = "user.paymentCheck";
}
