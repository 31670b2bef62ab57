namespace Korvalith.Game.Notifications;

/// <summary>Shows messages on the player's desktop while the game is away.</summary>
public interface IPushNotificationHandler
{
    void Schedule(NotificationData notificationData);

    /// <summary>Takes back what was shown and what is still to come.</summary>
    void ClearNotifications();
}

/// <param name="ChannelId">The kind's name.</param>
/// <param name="TitleText">In the player's language.</param>
/// <param name="BodyText">In the player's language.</param>
/// <param name="DelaySeconds">How long from now.</param>
public sealed record NotificationData(string ChannelId, string TitleText, string BodyText, int DelaySeconds);
