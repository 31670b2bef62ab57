/*
 * Signs in through the platform's games service and keeps the token and user it reports. LogIn
 * pauses game time and shows a loading window until the platform answers, then hands the result to
 * its caller.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Backend.SignIn;

/// <summary>Knows the player by the platform's games service.</summary>
public sealed class GoogleIDProvider(SignalBus signalBus, ISocialPlatform platform, IAchievementsHandler achievements, IViewController views) : IIDProvider
{
    public string? Token { get; private set; }

    public IDProviderType IDProviderType => IDProviderType.google;

    public UserID? UserID { get; private set; }

    public void LogIn(Action<bool> callback)
    {
        // Both are needed: the platform may already be signed in while this provider hasn't yet
        // read the user, and UserID outlives a LogOut.
        if (platform.IsAuthenticated && UserID is not null)
        {
            callback(true);
            return;
        }

        signalBus.Fire<TimeSignals.PauseTimeRequest>();
        views.ShowView<LoadingImageWindowPresenter>();
        platform.Authenticate((succeeded, message) =>
        {
            // Window and pause are undone before the result is looked at, so a failed sign-in
            // doesn't leave the game paused.
            views.HideView<LoadingImageWindowPresenter>();
            signalBus.Fire<TimeSignals.UnpauseTimeRequest>();
            LogInfo(succeeded ? $"Login SUCCESS: {message}" : $"Login FAILED: {message}");
            if (succeeded)
            {
                // Token and UserID must be in place before the callback, which reads them.
                Token = platform.IdToken;
                UserID = new UserID(platform.UserId, platform.UserName);
                achievements.Initialize();
            }

            callback(succeeded);
        });
    }

    public void LogOut()
    {
        if (platform.IsAuthenticated)
        {
            platform.SignOut();
        }
    }

    private static void LogInfo(string text) => PlatformLog.Info($"[{nameof(GoogleIDProvider)}]-> {text}");
}
