namespace Korvalith.Game.Backend.SignIn;

/// <summary>The games service of the platform that the game runs on: it knows who plays.</summary>
public interface ISocialPlatform
{
    bool IsAuthenticated { get; }

    string UserId { get; }

    string UserName { get; }

    /// <summary>What the backend can check with the service.</summary>
    string IdToken { get; }

    /// <summary>Answers on the main thread whether the player is signed in, and a message.</summary>
    void Authenticate(Action<bool, string> callback);

    void SignOut();
}
