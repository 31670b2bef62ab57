using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Core.Utils;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Tests.Analytics;

/// <summary>A player's Halloween as those see it who study it.</summary>
public sealed class LiveEventReportsTests : IDisposable
{
    private readonly List<GameEvent> _sent = [];
    private GameHarness _game = new GameHarness(balance =>
    {
        Array.ForEach(balance.Concerts!, concert => concert.TimeToStartConcert = 100_000);
        (balance.Startup!.StartChests, balance.Startup.CurrencyAmounts) = ([], []);
    }).Start();

    public LiveEventReportsTests()
    {
        Listen();
        _game.Play(0.5);
        GameExtensions.TryParseDateTime("20.10.2026 12:00", out var date);
        var time = _game.Get<TimeService>();
        time.AddRealSeconds((int)(date.ToUnixTimeSeconds() - time.RealNowTotalSeconds));
        _game.Play(2.2);
    }

    public void Dispose() => _game.Dispose();

    private GameEventHalloweenModel Halloween => _game.Get<GameEventHalloweenInventory>().Models.Single();

    [Fact]
    public void EverythingPointsBackToTheStartAndTheLastRewardToTheFinishEvenAfterARestart()
    {
        var start = Assert.Single(_sent.OfType<StartPlayerGameEvent>(), sent => sent.GameEventId == Halloween.Id);
        var tasks = Halloween.TasksSettings;
        _game.Device.Pause(true);
        _game.Play(0.2);
        _game = _game.Restart();
        Listen();

        Collect(tasks[0].Id);
        Collect(tasks[0].Id);
        Assert.Equal((tasks[0].Id, start.EventId), Assert.Single(_sent.OfType<CollectGameEventTaskReward>()) is var task ? (task.TaskId, task.EventSourceId) : default);
        _game.Signals.Fire(new GameEventsSignals.CollectWeekRewardRequest { Param = "spookyWeek1", Param1 = Halloween.Id });
        Assert.Equal(start.EventId, Assert.Single(_sent.OfType<CollectGameEventWeekReward>()).EventSourceId);
        Assert.Empty(_sent.OfType<FinishPlayerGameEvent>());

        foreach (var next in tasks.Skip(1))
        {
            Collect(next.Id);
        }

        var finish = Assert.Single(_sent.OfType<FinishPlayerGameEvent>());
        _game.Signals.Fire(new GameEventsSignals.CollectGameEventRewardRequest { Param = Halloween.Id });
        Assert.Equal((start.EventId, finish.EventId), (finish.EventSourceId, Assert.Single(_sent.OfType<CollectGameEventReward>()).EventSourceId));
    }

    [Fact]
    public void AGainIsReportedWithTheBalancesBeforeAndAfterIt()
    {
        var task = Halloween.TasksSettings.First(one => Gains(one.Id).Length > 0).Id;
        var (type, gain) = (Gains(task)[0].RewardId.ToEnum(CurrencyType.Nope), Gains(task)[0].RewardGain);
        _game.Get<CurrencyService>().SetWalletCurrency(type, new Currency(1000));
        Collect(task);
        var change = _sent.OfType<ChangedCurrencyEvent>().First(sent => sent.Type == type);
        Assert.Equal(("1000", (new Currency(1000) + gain).ToString(), nameof(CollectGameEventReward)), (change.OldAmount, change.NewAmount, change.EventSourceName));
    }

    [Fact]
    public void WhatIsDoneAgainInAnotherProgressIsReportedAgain()
    {
        var before = new PlayerData();
        _game.Signals.Fire(new ProgressSignals.SavePlayerData(before));
        DoFirstTask();
        _game.Signals.Fire(new ProgressSignals.ReplacePlayerData(before, isLocal: true));
        _game.Play(1.1);
        DoFirstTask();
        Assert.Equal(["spookyTask1", "spookyTask1"], _sent.OfType<GameEventTaskDone>().Select(done => done.TaskId));
    }

    private void DoFirstTask()
    {
        for (var tap = 0; tap < 300; tap++)
        {
            _game.Get<StatisticService>().IncreaseStudioTap();
        }

        _game.Play(1.1);
    }

    private RewardItem[] Gains(string taskId) =>
        Array.FindAll(_game.Get<GameEventHalloweenService>().GetGameEventTaskRewards(Halloween.Id, taskId), item => item.RewardType == RewardTypes.Currency);

    private void Collect(string taskId) => _game.Signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = taskId, Param1 = Halloween.Id });

    private void Listen() => _game.Signals.GetStream<AnalyticsSignals.SendEventRequest>().Subscribe(request => _sent.Add(request.Event!));
}
