using System.Reflection;
using System.Text.Json;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Analytics.Handlers;
using Korvalith.Game.Analytics.Platforms;
using Korvalith.Game.Backend;
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;

namespace Korvalith.Game.Tests.Analytics;

public sealed class PipelineTests : IDisposable
{
    private readonly Events _backend = new();
    private readonly Sink _sink = new();
    private GameHarness _game;

    public PipelineTests()
    {
        _game = new GameHarness(install: composer =>
        {
            var backend = DispatchProxy.Create<INetworkDataService, Listener>();
            ((Listener)(object)backend).Events = _backend;
            composer.InstanceAs(backend);
            composer.InstanceAs<IAnalyticsSink>(_sink);
            foreach (var platform in new[] { AnalyticsPlatform.Flurry, AnalyticsPlatform.Singular, AnalyticsPlatform.AppMetrica })
            {
                _registry.PlatformInfo(platform)!.SDKKey = "key";
            }

            composer.Instance(_registry);
        }).Start();
        _game.Play(10);
        _backend.Batches.Clear();
        _sink.Heard.Clear();
    }

    private readonly AnalyticsRegistry _registry = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnEventTravelsToOneHandlerASecond()
    {
        Send(new ConcertStartEvent(3, restart: false));
        _game.Play(0.9);
        Assert.Empty(_backend.Batches);
        _game.Play(0.2);
        Assert.Single(_backend.Batches);
        Assert.Empty(_sink.Heard);
        _game.Play(1);
        Assert.Equal([(AnalyticsPlatform.Flurry, "ConcertStartEvent")], _sink.Heard);
        _game.Play(4);
        Assert.Equal((AnalyticsPlatform.AppMetrica, "ConcertStartEvent"), _sink.Heard[^1]);
    }

    [Theory]
    [InlineData(5, 5)]
    [InlineData(6, 0)]
    public void AClockSetAheadIsNotBelieved(int minutesAhead, int minutesKept)
    {
        var now = _game.Get<TimeService>().RealNowDateTime;
        var early = new GameInitEvent { LocalUtcTime = now.AddMinutes(minutesAhead).ToFileTimeUtc() };
        _game.Get<NetworkEventController>().CheckOrUpdateEventTimeIfCheating(early);
        Assert.Equal(now.AddMinutes(minutesKept).ToFileTimeUtc(), early.LocalUtcTime);
    }

    [Fact]
    public void ADeadBackendIsAskedSixTimesAndHearsTheRestLater()
    {
        _backend.Succeeds = false;
        Send(new GameInitEvent());
        _game.Play(15);
        Assert.Equal(6, _backend.Batches.Count);

        _backend.Succeeds = true;
        Send(new NoAdsPurchaseEvent());
        _game.Play(1.5);
        Assert.Equal(["NoAdsPurchaseEvent", "GameInitEvent"], _backend.Batches.Skip(6).Select(batch => Assert.Single(batch).GetProperty("EventName").GetString()));
    }

    [Fact]
    public void WhatNobodyHeardIsToldAfterTheNextStartWithoutWhoPaid()
    {
        _backend.Succeeds = false;
        Send(new InAppPurchaseEvent("gold", "sku", "Gold", 1.99m, "USD", "me", "t1", 1, "secret receipt", "bundle"));
        _game.Get<NetworkEventController>().SaveEvents();
        _game = _game.Restart();
        _backend.Succeeds = true;
        _backend.Batches.Clear();
        Send(new GameInitEvent());
        _game.Play(3);

        var told = _backend.Batches.SelectMany(batch => batch).Single(sent => sent.GetProperty("EventName").GetString() == "InAppPurchaseEvent");
        Assert.Equal("gold", told.GetProperty("Id").GetString());
        Assert.All(["Receipt", "AccountId", "TransactionId"], secret => Assert.Equal(JsonValueKind.Null, told.GetProperty(secret).ValueKind));
    }

    [Fact]
    public void TheFirstLessonsHaveOwnNamesWhereTheyAreKnownAndKeepTheirsElsewhere()
    {
        var name = TutorialIds.Of<TutorialStartConcert1>() + "Event";
        Send(new CustomTutorialStartEvent(name));
        Send(new CustomConcertFinishedEvent("Concert15FinishedEvent", 15));
        _game.Play(7);

        Assert.Equal(["TutorialFinish", "Concert15FinishedEvent"], Heard(AnalyticsPlatform.Flurry));
        Assert.Equal([name], Heard(AnalyticsPlatform.Singular));
        Assert.Equal(name, _backend.Batches.SelectMany(batch => batch).First().GetProperty("EventName").GetString());
    }

    [Fact]
    public void TheBackendReadsMembersInTheirOldOrder()
    {
        var sent = new ConcertStartEvent(3, restart: true) { EventId = new Guid(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11), LocalUtcTime = 134_000_000_000_000_000, GameDataVersion = "0.123" };
        Assert.Equal(
            """
            {"SourcePoint":false,"NeedSource":false,"Number":3,"Restart":true,"EventId":"00000001-0002-0003-0405-060708090a0b","EventName":"ConcertStartEvent","LocalUtcTime":134000000000000000,"EventSourceId":"00000000-0000-0000-0000-000000000000","EventSourceName":null,"GameDataVersion":"0.123","DeviceId":"","DeviceName":null,"DeviceType":null,"SessionId":"00000000-0000-0000-0000-000000000000","ProfileId":null,"ServerName":null,"IPAddress":null,"Created":"0001-01-01T00:00:00","ProfileVersion":0}
            """,
            EventJson.Write(sent).GetRawText());
        Assert.StartsWith("""{"ErrorMessage":"no ad","SourcePoint":false""", EventJson.Write(new RewardAdsErrorEvent("id", AdType.MainMenu, "no ad")).GetRawText());
        Assert.Contains("\"Time\":5.0,", EventJson.Write(new GameplayTimePassedEvent(5)).GetRawText());
    }

    private void Send(GameEvent gameEvent) => _game.Signals.Fire(new AnalyticsSignals.SendEventRequest(gameEvent));

    private IEnumerable<string> Heard(AnalyticsPlatform platform) => _sink.Heard.Where(heard => heard.Platform == platform).Select(heard => heard.Name);

    public sealed class Events
    {
        public List<JsonElement[]> Batches { get; } = [];

        public bool Succeeds { get; set; } = true;
    }

    private sealed class Sink : IAnalyticsSink
    {
        public List<(AnalyticsPlatform Platform, string Name)> Heard { get; } = [];

        public void Start(AnalyticsPlatform platform, string key)
        {
        }

        public void SendEvent(AnalyticsPlatform platform, string name, IReadOnlyDictionary<string, object?> parameters) => Heard.Add((platform, name));

        public void SendPurchase(AnalyticsPlatform platform, string productId, decimal price, string currency)
        {
        }
    }

    public class Listener : GameHarness.Silence
    {
        public Events Events { get; set; } = new();

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (method!.Name != nameof(INetworkDataService.SendEvents))
            {
                return base.Invoke(method, arguments);
            }

            Events.Batches.Add([.. ((ClientMessage.SendEventsData)arguments![0]!).Events.Cast<JsonElement>()]);
            ((Action<bool>)arguments[1]!)(Events.Succeeds);
            return null;
        }
    }
}
