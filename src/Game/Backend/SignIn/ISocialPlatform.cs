namespace Korvalith.Game.Backend.SignIn;

/// <summary>The games service of the platform that the game runs on: who plays, and the achievements shown there.</summary>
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

    void LoadAchievements(Action<SocialAchievement[]> callback);

    /// <param name="achievementId">The platform's own id.</param>
    /// <param name="progress">Up to 100.</param>
    /// <param name="callback">Gets whether the platform took the report.</param>
    void ReportProgress(string achievementId, double progress, Action<bool> callback);
}

public sealed record SocialAchievement(string Id, bool IsCompleted, double Progress);
