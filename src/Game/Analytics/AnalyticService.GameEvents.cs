/*
 * Reports the course of live events: their start, tasks done, rewards collected and finish.
 * Initialize calls ReportGameEvents, which subscribes to the signals for each kind of event; the
 * handlers look up the model and send what follows from it. The records in _gameEventsData keep
 * the ids of the start and finish that were sent, so later reports can refer to them. They are
 * saved with the player, while the set of told tasks lives in memory.
 */
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events;

namespace Korvalith.Game.Analytics;

/// <summary>Live events: everything of one points back to its start, and its final reward to its finish, over any number of restarts.</summary>
public sealed partial class AnalyticService
{
    /// <summary>
    /// Tasks that need no more telling, by kind and event. ResetProgress and LoadFromPlayerState
    /// empty it, and the next second fills it anew from the models.
    /// </summary>
    private readonly Dictionary<(ReportedGameEvents.Kind Kind, string EventId), HashSet<string>> _sentCompletedGameEventTasksData = [];
    private List<GameEventAnalyticsData> _gameEventsData = [];

    private void ReportGameEvents()
    {
        On<GameEventsSignals.GameEventStarted>(started =>
        {
            var start = new StartPlayerGameEvent(started.GameEventId);
            // A new start of the same event overwrites the old id, so later reports point to the
            // newest start.
            RecordOf(started.GameEventId).StartEventId = start.EventId.ToString();
            SendEvent(start);
        });
        // Each kind subscribes for itself, so a collected reward reaches them all; a kind whose
        // Find gives null for the id stays silent.
        foreach (var kind in gameEvents.Kinds)
        {
            On<GameSignals.SecondPassed>(_ => ReportDoneTasks(kind));
            On<GameEventsSignals.TaskRewardCollected>(collected => ReportTaskReward(kind, collected.GameEventId, collected.TaskId));
            On<GameEventsSignals.GameEventRewardCollected>(collected => ReportFinalReward(kind, collected.GameEventId));
            if (kind.HasWeeks)
            {
                On<GameEventsSignals.WeekRewardCollected>(collected =>
                {
                    if (kind.Find(collected.GameEventId) is { } model)
                    {
                        SendEvent(new CollectGameEventWeekReward(model.Id, collected.TaskId, RecordOf(model.Id).StartEventId));
                    }
                });
            }
        }
    }

    // What could be collected already when the game saw the event for the first time was done, and told, in an earlier run.
    private void ReportDoneTasks(ReportedGameEvents.Kind kind)
    {
        foreach (var model in kind.Models())
        {
            if (!_sentCompletedGameEventTasksData.TryGetValue((kind, model.Id), out var told))
            {
                // With tasks A and B and only A collectable at first sight, A goes in unsaid; B is
                // sent once, in the second when it becomes collectable.
                told = [.. model.TasksSettings.Select(task => task.Id).Where(model.CanCollectTaskReward)];
                _sentCompletedGameEventTasksData.Add((kind, model.Id), told);
            }

            foreach (var task in model.TasksSettings)
            {
                if (!told.Contains(task.Id) && model.CanCollectTaskReward(task.Id))
                {
                    told.Add(task.Id);
                    // FindRecord rather than RecordOf, so that this look does not create a record;
                    // without one the start id is null.
                    SendEvent(new GameEventTaskDone(model.Id, task.Id, FindRecord(model.Id)?.StartEventId));
                }
            }
        }
    }

    private void ReportTaskReward(ReportedGameEvents.Kind kind, string? eventId, string? taskId)
    {
        if (kind.Find(eventId) is not { } model || taskId is null)
        {
            return;
        }

        var record = RecordOf(model.Id);
        SendEvent(new CollectGameEventTaskReward(model.Id, taskId, record.StartEventId));
        ReportCurrencies(kind.TaskRewards(model.Id, taskId));
        // Asked after each collected task, once its own reward has been told. The finish's id is
        // kept because ReportFinalReward points to it.
        if (model.TasksSettings.All(task => model.IsTaskComplete(task.Id)))
        {
            var finish = new FinishPlayerGameEvent(model.Id, record.StartEventId);
            record.FinishEventId = finish.EventId.ToString();
            SendEvent(finish);
        }
    }

    private void ReportFinalReward(ReportedGameEvents.Kind kind, string? eventId)
    {
        if (kind.Find(eventId) is { } model)
        {
            SendEvent(new CollectGameEventReward(model.Id, RecordOf(model.Id).FinishEventId));
            ReportCurrencies(kind.FinalRewards(model.Id));
        }
    }

    // The gains are booked and reach the wallet with the next tick, so it still holds what was there before.
    private void ReportCurrencies(RewardItem[] rewards)
    {
        // Rewards that are no currency, or whose type comes out as Nope, are left out.
        var gains = rewards
            .Where(reward => reward.RewardType == RewardTypes.Currency)
            .Select(reward => (Type: reward.RewardId.ToEnum(CurrencyType.Nope), reward.RewardGain))
            .Where(gain => gain.Type != CurrencyType.Nope);
        foreach (var gain in gains.GroupBy(gain => gain.Type))
        {
            // Read once for each currency and then counted on by hand: with 100 in the wallet,
            // gains of 20 and 30 are told as 100 to 120 and 120 to 150.
            var balance = currencies.GetCurrency(gain.Key);
            foreach (var (type, amount) in gain)
            {
                SendEvent(new ChangedCurrencyEvent(type, balance.ToString(), (balance + amount).ToString(), nameof(CollectGameEventReward)));
                balance += amount;
            }
        }
    }

    private GameEventAnalyticsData? FindRecord(string? eventId) =>
        string.IsNullOrEmpty(eventId) ? null : _gameEventsData.Find(record => record.GameEventId == eventId);

    /// <summary>
    /// Gives the very object in the list, so what a caller sets on it is saved with the player.
    /// </summary>
    private GameEventAnalyticsData RecordOf(string? eventId)
    {
        if (FindRecord(eventId) is not { } record)
        {
            _gameEventsData.Add(record = new GameEventAnalyticsData { GameEventId = eventId });
        }

        return record;
    }
}
