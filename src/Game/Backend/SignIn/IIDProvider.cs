namespace Korvalith.Game.Backend.SignIn;

/// <summary>Vouches for the player before the backend is asked.</summary>
public interface IIDProvider
{
    /// <summary>What the backend may check with the provider; none where the device itself vouches.</summary>
    string? Token { get; }

    IDProviderType IDProviderType { get; }

    /// <summary>None before a successful log-in.</summary>
    UserID? UserID { get; }

    void LogIn(Action<bool> callback);

    void LogOut();
}

public sealed record UserID(string Id, string Name);
