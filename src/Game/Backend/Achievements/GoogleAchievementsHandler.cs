/*
 * Brings the platform's achievements up to date with the steps collected in the game. Initialize
 * loads the known progress, keeps the steps that are still incomplete, and then checks them
 * against the player's collection at once and after each change.
 */
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend.SignIn;
using R3;

namespace Korvalith.Game.Backend.Achievements;

/// <summary>Reports every collected step that the games service doesn't know as complete.</summary>
public sealed class GoogleAchievementsHandler(ISocialPlatform platform, SocialAchievementsRegistry table, IAchievements achievements)
    : IAchievementsHandler, IDisposable
{
    private const double MaxProgress = 100;

    private readonly SerialDisposable _collections = new();

    public void Initialize() => platform.LoadAchievements(known =>
    {
        LogInfo($"FillAchievementsList() -> Loaded {known.Count} achievements");
        // An id that the service didn't return counts as progress 0 and stays in the list, as does
        // one at 40; one at 100 drops out.
        var available = table.GetItems().Where(step => known.GetValueOrDefault(step.GetSocialAchievementId()) < MaxProgress).ToList();
        // Prepend triggers a first check for steps collected earlier. Assigning to the
        // SerialDisposable ends the previous subscription, so a repeated sign-in doesn't report
        // twice.
        _collections.Disposable = achievements.CollectedAchievementsSubject.Prepend(Unit.Default).Subscribe(_ => ReportEarned(available));
    });

    public void Dispose() => _collections.Dispose();

    private static void LogInfo(string text) => PlatformLog.Info($"[{nameof(GoogleAchievementsHandler)}] -> {text}");

    private void ReportEarned(List<SocialAchievementSettings> available)
    {
        var collected = achievements.GetCollectedAchievementRewards();
        // ToArray finishes the query first, because removing from the list while it is being
        // enumerated would throw.
        foreach (var step in available.Where(step => collected.Contains(step.Id)).ToArray())
        {
            // Removed whatever the report's outcome, so a failed one is tried again only after the
            // next Initialize.
            available.Remove(step);
            Report(step.GetSocialAchievementId());
        }
    }

    private void Report(string achievementId) => platform.ReportProgress(achievementId, MaxProgress, succeeded =>
        LogInfo($"Achievement {achievementId} with progress {MaxProgress} report is {succeeded}"));
}
