using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.SignIn;

namespace Korvalith.LocalServices.Social;

/// <summary>The account of the machine's user, in place of a phone's games service.</summary>
public sealed class LocalSocialPlatform(UserKey key, IPreferences preferences) : ISocialPlatform
{
    private const string SignedInKey = "SocialPlatformSignedIn";

    public bool IsAuthenticated => preferences.GetInt(SignedInKey) != 0;

    public string UserId { get; } = Convert.ToHexStringLower(key.Derive("social user", 8));

    public string UserName => Environment.UserName;

    public string IdToken { get; } = Convert.ToHexStringLower(key.Derive("social sign-in", 16));

    public void Authenticate(Action<bool, string> callback)
    {
        preferences.SetInt(SignedInKey, 1);
        callback(true, "signed in as the user of this machine");
    }

    public void SignOut() => preferences.SetInt(SignedInKey, 0);
}
