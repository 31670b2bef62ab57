/*
 * Signs a device or an OAuth account in by posting a login model as JSON and wrapping the token of
 * the answer in a LoginToken. The two public methods differ only in path and model and meet in
 * LogInAsync. It also hands the token to the shared HttpTransport, so services on that transport
 * can make authorized requests only after a sign-in has succeeded.
 */
namespace Korvalith.Game.Backend.Client;

public class DeviceLoginModel
{
    public string? DeviceId { get; set; }
    public string? DeviceType { get; set; }
    public string? DeviceName { get; set; }
    public string? AdvertisingId { get; set; }
    public string? BaseUtcOffset { get; set; }
    public string? LocalZoneId { get; set; }
    public string? LocalZoneDisplayName { get; set; }
    public string? AppVersion { get; set; }
}

public sealed class OAuthLoginModel : DeviceLoginModel
{
    public string? AuthSystem { get; init; }
    public string? Token { get; init; }
}

/// <summary>Signs in. A success authorizes every later request of the same transport.</summary>
public sealed class AccountService(HttpTransport transport) : BaseService(transport)
{
    public Task<StrovenixResponse<LoginToken>> DeviceLoginAsync(DeviceLoginModel loginModel) =>
        LogInAsync("/api/Account/DeviceLogin", loginModel);

    public Task<StrovenixResponse<LoginToken>> OAuthLoginAsync(OAuthLoginModel model) =>
        LogInAsync("/api/Account/OAuthLogin", model);

    private async Task<StrovenixResponse<LoginToken>> LogInAsync(string path, object model)
    {
        var answer = await Transport.PostRequestAsync<UserLoggedModel>(Route(path), WireJson.Write(model), requestIsNeedAuth: false, isPlayWaiting: true);
        if (!answer.IsSuccessed)
        {
            // The transport keeps the authorization it had before: a failed sign-in doesn't reset
            // it.
            return answer.With(LoginToken.Empty);
        }

        // This runs outside the transport's own catch, so a 200 without a token reaches the caller
        // as an exception, before any authorization is set.
        var token = new LoginToken("", answer.Value?.Token ?? throw new InvalidDataException("The sign-in answer holds no token"));
        Transport.SetAuthorization(token.JwtToken);
        return answer.With(token);
    }

    private sealed record UserLoggedModel(string? Token);
}
