/*
 * Turns quest news into a passing bubble and a lasting button. Tell runs one bubble at a time
 * while the studio or the city is on screen; UpdateButton works out anew which quest the button
 * points to, or asks to hide it. _newQuests keeps what was added meanwhile until the road is
 * opened, _toldDone the order of told completions, and _told with _sequence the bubble now
 * running.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Motion;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;
using static Korvalith.Game.Ui.Presentation.ViewConfig;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Tells a player who is elsewhere that a city has new quests or that one is done: with a bubble, and with a button that stays.</summary>
public sealed class CallToQuestsRule(SignalBus signals, QuestService quests, GameScreenManager screens, IViewController views, PlayerAttention attention)
    : IGameRule, IInitializable, IDisposable
{
    private const float ShowTime = 2.5f;
    private const float DelayForNextHint = 1.5f;

    private readonly CompositeDisposable _following = [];
    private readonly HashSet<string> _newQuests = [];
    /// <summary>
    /// Ids in the order of telling. A quest told twice stands here twice, and its last place
    /// counts.
    /// </summary>
    private readonly List<string> _toldDone = [];
    private Tween? _sequence;
    private (string QuestId, QuestNotificationType Type) _told;

    private bool IsElsewhere => screens.ActiveScreenType is ScreenType.Studio or ScreenType.City;

    public void Initialize()
    {
        _following.Add(quests.QuestUpdated.Subscribe(id =>
        {
            if (quests.GetModelById(id) is { IsCompleted: true, IsRewardCollected: false })
            {
                Tell(id, QuestNotificationType.Completed);
            }

            UpdateButton();
        }));
        _following.Add(quests.QuestAdded.Where(_ => IsElsewhere).Subscribe(id =>
        {
            _newQuests.Add(id);
            Tell(id, QuestNotificationType.NewAvailable);
            UpdateButton();
        }));
        // Opening the road counts as having seen the new quests.
        _following.Add(screens.ActiveScreenTypeAsObservable.Where(screen => screen == ScreenType.Road).Subscribe(_ =>
        {
            _newQuests.Clear();
            UpdateButton();
        }));
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateButton);
    }

    public void Dispose()
    {
        _following.Dispose();
        _sequence?.Kill();
    }

    /// <summary>
    /// Completed quests with an uncollected reward go before new ones, and the one told last wins.
    /// After telling a and then b their places are 0 and 1, so b is shown; a quest never told gets
    /// -1.
    /// </summary>
    private void UpdateButton()
    {
        // The player has the last bubble in mind.
        if (quests.GetCompletedQuests().Where(quest => !quest.IsRewardCollected).MaxBy(quest => _toldDone.LastIndexOf(quest.Id)) is { } done)
        {
            Show(QuestNotificationType.Completed, done.Id);
        }
        else if (_newQuests.LastOrDefault(quests.IsQuestActive) is { } latest)
        {
            Show(QuestNotificationType.NewAvailable, latest);
        }
        else
        {
            signals.Fire<QuestSignals.Notifications.HideQuestButtonRequest>();
        }

        void Show(QuestNotificationType type, string questId) =>
            signals.Fire(new QuestSignals.Notifications.ShowQuestButtonRequest(type, quests.GetContainerIdByQuestId(questId)));
    }

    // One bubble at a time; the next follows when the last has gone.
    private void Tell(string questId, QuestNotificationType type)
    {
        // While a bubble runs, only a repeat of the same news is dropped, and other news replaces
        // it. With none running, the player's attention must be free. Dropped news is not queued,
        // but the button is updated regardless.
        var isTelling = _sequence is { IsOver: false };
        if (!IsElsewhere || (isTelling ? _told == (questId, type) : !attention.IsFree))
        {
            return;
        }

        _told = (questId, type);
        if (type == QuestNotificationType.Completed)
        {
            _toldDone.Add(questId);
        }

        _sequence?.Kill();
        var next = Tweens.Sequence();
        // Killing the old sequence also cancels its own hiding, so the new one must first hide the
        // old bubble.
        if (isTelling)
        {
            next.Call(views.HideView<BubbleQuestNotificationPresenter>).Wait(DelayForNextHint);
        }

        // The city is looked up now and not when the bubble opens, since the quest may be gone by
        // then.
        var data = new BubbleQuestNotificationPresenter.Data(type, quests.GetContainerIdByQuestId(questId));
        // The closing wait belongs to the sequence, so 2.5 + 1.5 = 4 seconds count as telling, and
        // news in that pause still keeps its distance.
        _sequence = next
            .Call(() => views.ShowView<BubbleQuestNotificationPresenter, BubbleQuestNotificationPresenter.Data>(data))
            .Wait(ShowTime)
            .Call(views.HideView<BubbleQuestNotificationPresenter>)
            .Wait(DelayForNextHint);
    }
}
