using System.Globalization;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Wheel;
using Korvalith.Game.Notifications;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Tutorial;

namespace Korvalith.Game.Tests.Notifications;

public sealed class NotificationTests
{
    [Theory]
    [InlineData(600, 0, 0, 0, 3600, 0, 600)]
    [InlineData(600, 0, 0, 0, 3600, 2, 7800)]
    [InlineData(600, 900, 0, 0, 3600, 0, -1)]
    [InlineData(600, 0, 120, 0, 0, 0, 720)]
    [InlineData(0, 0, 0, 86400, 0, 0, 86400)]
    [InlineData(0, 0, 0, 0, 0, 0, -1)]
    [InlineData(long.MaxValue / 2, 0, 0, 0, 0, 0, int.MaxValue)]
    public void ANotificationIsShiftedRepeatedAndReplacedByAReminder(
        long timer, int before, int after, int idle, int interval, int repeated, int expected)
    {
        var settings = new LocalPushNotificationSettings { DelayBefore = before, DelayAfter = after, IdleTime = idle, Interval = interval };
        Assert.Equal(expected, new Fixed(timer).GetDelaySeconds(settings, repeated));
    }

    [Fact]
    public void ACallThatIsPutOffComesInTheNextHoursInWhichItIsWelcome()
    {
        var calls = new Fixed(0);
        calls.Construct(new GeneralSettings { PushAllowedStartHours = 9, PushAllowedEndHours = 20 });
        for (var hour = 0; hour < 24; hour++)
        {
            // Half past, so that no hour ends while the test runs.
            var now = DateTime.Now;
            var delay = (int)(now.Date.AddDays(1).AddHours(hour + 0.5) - now).TotalSeconds;
            var moved = calls.ModifyDelayByRange(delay);
            var isWelcome = hour is >= 9 and <= 20;
            Assert.InRange(moved - delay, isWelcome ? 0 : 1, isWelcome ? 0 : 12 * 3600 + 1);
            Assert.InRange(now.AddSeconds(moved + 1).Hour, 9, 20);
        }
    }

    [Fact]
    public void OneMomentHasRoomForOneNotification()
    {
        var filter = new NotificationsFilter();
        filter.Add(new NotificationData("QuestReady", "", "", 600));
        Assert.False(filter.PassDelay(600));
        Assert.True(filter.PassDelay(601));
        filter.Clear();
        Assert.True(filter.PassDelay(600));
    }

    [Fact]
    public void ThePlayerIsCalledBackWhileHeIsAwayAndLeftAloneWhenHeIsHere()
    {
        var desktop = new Desktop();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IPushNotificationHandler>(desktop)).Start();
        Assert.Equal(1, desktop.Clearings);
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(100);
        game.Play(1);

        game.Device.Pause(true);
        var calls = desktop.Pending.FindAll(notification => notification.ChannelId == "OfflineCash");
        Assert.Equal([28800, 57600], calls.Select(call => call.DelaySeconds));
        Assert.DoesNotContain("push_", calls[0].TitleText + calls[0].BodyText);

        game.Device.Pause(false);
        Assert.Empty(desktop.Pending);
    }

    [Fact]
    public void TheWheelAndTheCasinoCallWhenTheyAreReadyAgain()
    {
        var desktop = new Desktop();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IPushNotificationHandler>(desktop)).Start();
        game.Play(1.2);
        game.Signals.Fire(new WheelOfFortuneSignals.RunSpinRequest { IsTutorialSpin = true });
        game.Device.Pause(true);
        Assert.Equal(300, Assert.Single(desktop.Pending, call => call.ChannelId == "WheelOfFortuneEnds").DelaySeconds);
        Assert.InRange(Assert.Single(desktop.Pending, call => call.ChannelId == "FreeCasinoGames").DelaySeconds, 86000, 86399);
    }

    [Fact]
    public void GamesAndEventsCallOnlyWhoHasThem()
    {
        var desktop = new Desktop();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IPushNotificationHandler>(desktop), teaches: true).Start();
        GoTo(game, "2026-10-20T00:00Z");
        var events = game.Get<GameEventHalloweenService>();
        Assert.True(events.CreateEvent(events.GetGameEventSettings().First(row => row.Id == "halloween2026")));
        game.Play(1);
        game.Device.Pause(true);
        Assert.Empty(desktop.Pending);

        game.Device.Pause(false);
        game.Get<TutorialService>().SkipAll = true;
        game.Get<ConcertService>().AddCompletedConcerts(7);
        game.Device.Pause(true);
        Assert.Equal(["GameEventStarted", "GameEventEnds", "FreeCasinoGames"], desktop.Pending.Select(call => call.ChannelId));
    }

    /// <summary>Events of three sorts share one call.</summary>
    [Theory]
    [InlineData("2026-07-01T00:00Z", 10)]
    [InlineData("2026-10-01T00:00Z", (14 * 24) + 10)]
    [InlineData("2026-08-25T00:00Z", (7 * 24) + 10)]
    public void TheNextEventIsAnnouncedWhateverSortItIs(string now, int hours)
    {
        var desktop = new Desktop();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IPushNotificationHandler>(desktop)).Start();
        game.Get<ConcertService>().AddCompletedConcerts(7);
        game.Play(1);
        GoTo(game, now);
        game.Device.Pause(true);
        Assert.Equal(hours, Math.Round(Assert.Single(desktop.Pending, call => call.ChannelId == "GameEventStarted").DelaySeconds / 3600.0));
    }

    [Fact]
    public void EveryKindThatComesHasItsWords()
    {
        using var game = new GameHarness().Start();
        var texts = game.Get<LocalizationService>();
        var kinds = Enum.GetValues<PushNotificationType>().Where(kind => game.Get<LocalPushNotificationHandlerPool>().Resolve(kind).Count > 0).ToArray();
        Assert.NotEmpty(kinds);
        ContentLint.AssertNone(kinds.SelectMany(kind => new[] { $"push_{kind}Name", $"push_{kind}Description" }).Where(key => !texts.ContainsKey(key)));
    }

    private static void GoTo(GameHarness game, string date)
    {
        var time = game.Get<TimeService>();
        time.AddRealSeconds((int)(DateTimeOffset.Parse(date, CultureInfo.InvariantCulture).UtcDateTime - time.RealNowDateTime).TotalSeconds);
    }

    private sealed class Fixed(long delay) : AbstractPushNotificationDataHandler
    {
        protected override long GetTimerDelay(LocalPushNotificationSettings settings) => delay;
    }

    private sealed class Desktop : IPushNotificationHandler
    {
        public List<NotificationData> Pending { get; } = [];

        public int Clearings { get; private set; }

        public void Schedule(NotificationData notificationData) => Pending.Add(notificationData);

        public void ClearNotifications()
        {
            Clearings++;
            Pending.Clear();
        }
    }
}
