namespace Korvalith.Game.Backend.SignIn;

public static class IdentificationSignals
{
    public sealed class SocialLoginRequest;

    public sealed class SocialLogoutRequest;

    /// <summary>Asks for a signed proof of who the platform says the player is, or for the reason why there is none.</summary>
    public sealed class GenerateVerificationData(Action<bool, string>? callback)
    {
        public Action<bool, string>? Callback { get; } = callback;
    }

    /// <summary>A provider vouched for the player.</summary>
    public sealed class Identified;
}

public static class AuthenticationSignals
{
    public sealed class LoginTokenExpired;
}
