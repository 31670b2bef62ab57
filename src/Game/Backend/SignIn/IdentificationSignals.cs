namespace Korvalith.Game.Backend.SignIn;

public static class IdentificationSignals
{
    public sealed class SocialLoginRequest;

    public sealed class SocialLogoutRequest;

    /// <summary>A provider vouched for the player.</summary>
    public sealed class Identified;
}

public static class AuthenticationSignals
{
    public sealed class LoginTokenExpired;
}
