/*
 * Declares the messages of the quest feature for the signal bus. Those about one quest or one city
 * carry its id in Param, and the abstract bases only give that id a clearer name, so a sender
 * fills Param and a receiver reads QuestId or ContainerId.
 */
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.Game.Progression.Quests;

public static class QuestSignals
{
    public abstract class QuestSignal : SignalClassParam<string>
    {
        public string? QuestId => Param;
    }

    public abstract class QuestContainerSignal : SignalClassParam<string>
    {
        public string? ContainerId => Param;
    }

    public sealed class CollectQuestRewardRequest : QuestSignal;

    public sealed class PurchaseQuestCompletionRequest : QuestSignal;

    public sealed class PurchaseSkipContainerTimeoutRequest : QuestContainerSignal;

    public sealed class NewQuestCreated : QuestSignal
    {
        /// <summary>
        /// Set apart from Param, which already holds the quest id; it stays null unless the sender
        /// fills it.
        /// </summary>
        public string? CityId { get; set; }
    }

    public sealed class Reset;

    public static class Notifications
    {
        public sealed class ShowQuestButtonRequest(ViewConfig.QuestNotificationType notificationType, string cityId)
        {
            public ViewConfig.QuestNotificationType NotificationType { get; } = notificationType;

            public string CityId { get; } = cityId;
        }

        public sealed class HideQuestButtonRequest;
    }
}
