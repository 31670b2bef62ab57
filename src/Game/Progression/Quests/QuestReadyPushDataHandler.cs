using Korvalith.Game.Notifications;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Quests are in no hurry; only who stays away for long is reminded of those that are open.</summary>
public sealed class QuestReadyPushDataHandler(QuestService quests) : AbstractPushNotificationDataHandler
{
    protected override long GetTimerDelay(LocalPushNotificationSettings settings) => 0;

    protected override long GetIdleDelay(LocalPushNotificationSettings settings) => quests.GetActiveQuests().Count > 0 ? base.GetIdleDelay(settings) : 0;
}
