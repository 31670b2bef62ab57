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

    /// <summary>Answers a proof that others can check, or why there is none.</summary>
    void GenerateIdentityVerification(Action<IdentityVerification?, string> callback);

    /// <summary>Answers how far each achievement is, in percent, by the service's id.</summary>
    void LoadAchievements(Action<IReadOnlyDictionary<string, double>> callback);

    /// <summary>Answers whether the service took note.</summary>
    void ReportProgress(string achievementId, double percent, Action<bool> callback);
}
