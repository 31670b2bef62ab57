/*
 * Builds each route's full address by plain concatenation of the base address and a route
 * constant. No slash is added or removed between the two, so BackendRequestUrl has to end in the
 * way the constants expect. The addresses are worked out on each read, so a copy made with another
 * base address yields matching routes.
 */
namespace Korvalith.Game.Backend.Queue;

/// <summary>The full addresses of the routes at one backend.</summary>
public record ServerApiBuilder(string BackendRequestUrl)
{
    public string AuthValidationUrl => BackendRequestUrl + BackendAPIContainer.USER_LOGIN;

    public string SocialAuthValidationUrl => BackendRequestUrl + BackendAPIContainer.OAUTH_LOGIN;

    public string DeviceAuthValidationUrl => BackendRequestUrl + BackendAPIContainer.DEVICE_LOGIN;

    public string NicknameValidationUrl => BackendRequestUrl + BackendAPIContainer.CHECK_NICKNAME_URL;

    public string GameDataUrl => BackendRequestUrl + BackendAPIContainer.LAST_GAME_DATA_URL;

    public string GameDataChangesUrl => BackendRequestUrl + BackendAPIContainer.LAST_GAME_DATA_CHANGES_URL;

    public string TimeUrl => BackendRequestUrl + BackendAPIContainer.UTC_TIME;

    public string LeaderBoardUrl => BackendRequestUrl + BackendAPIContainer.SCORE_DATA_URL;

    public string ImageUploadUrl => BackendRequestUrl + BackendAPIContainer.IMAGE_UPLOAD_URL;
}
