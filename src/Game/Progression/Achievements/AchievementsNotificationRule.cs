/*
 * Registers a badge entry for the current step of each achievement that has one and whose progress
 * can be followed. The entry asks the service whether the step is reached, with the progress
 * stream as its trigger.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Ui.Badges;
using R3;

namespace Korvalith.Game.Progression.Achievements;

/// <summary>Calls the player to the steps that he may collect.</summary>
public sealed class AchievementsNotificationRule(
    IngameNotificationSystem badges, SignalBus signals, AchievementSettingsRegistry table, AchievementService achievements)
    : BaseNotificationRule(badges, signals, IngameNotificationType.Achievements)
{
    protected override Observable<Unit> Replaced => achievements.CollectedAchievementsSubject;

    protected override void RegisterIngameNotifications()
    {
        foreach (var achievement in table.GetItems())
        {
            if (achievements.GetCurrentStep(achievement.Id) is { } step && achievements.GetProgress(step) is { } progress)
            {
                // The condition holds on to this very step, so after a collection the next step
                // needs an entry of its own; Replaced passes on the collections for that.
                Register(step.Id, immortal: true, () => achievements.IsReached(step), progress.AsUnitObservable());
            }
        }
    }
}
