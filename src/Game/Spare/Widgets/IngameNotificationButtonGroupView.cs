using Korvalith.Engine.Ui;

namespace Korvalith.Game.Ui.Badges;

/// <summary>One mark for all badges of some kinds, which have done their work once the button beside it is pressed.</summary>
public sealed class IngameNotificationButtonGroupView(params IngameNotificationType[] notificationTypes) : IngameNotificationGroupView(notificationTypes)
{
    public required Button Button { get; init; }

    protected override void OnCreated() => Button.Click.Add(() => System.UnregisterNotification(NotificationTypes));
}
