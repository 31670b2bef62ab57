using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Tests.Core;

public sealed class TimeServiceTests
{
    private const float Frame = 1 / 60f;

    [Theory]
    [InlineData(0.05, 20)]
    [InlineData(0.1, 11)]
    public void ASecondIsAnnouncedBeforeTheTickThatCompletesIt(double tickTime, int ticks)
    {
        using var clock = new TestClock(tickTime);
        var heard = Listen(clock);
        var realBefore = clock.Time.RealNowTotalSeconds;
        clock.Time.StartGame();
        clock.Stage.Play((float)((tickTime * ticks) + 0.01));
        Assert.Equal(new string('t', ticks - 1) + "St", heard());
        Assert.Equal((1, realBefore + 1), (clock.Time.GameNowTotalSeconds, clock.Time.RealNowTotalSeconds));
    }

    [Fact]
    public void PausedTimeStandsStillAndOneRequestEndsAnyNumberOfPauses()
    {
        using var clock = new TestClock();
        var heard = Listen(clock);
        clock.Time.StartGame();
        clock.Signals.Fire<TimeSignals.PauseTimeRequest>();
        clock.Signals.Fire<TimeSignals.PauseTimeRequest>();
        clock.Stage.Play(5 + Frame);
        Assert.Equal("", heard());
        clock.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        clock.Stage.Play(0.1);
        Assert.Equal("tt", heard());
    }

    [Fact]
    public void APauseIsNoAbsence()
    {
        using var clock = new TestClock();
        var absences = new List<double>();
        using var listening = clock.Time.Returned.Subscribe(leftAt => absences.Add((clock.Time.RealNowDateTime - leftAt).TotalSeconds));
        clock.Time.StartGame();
        for (var ad = 0; ad < 4; ad++)
        {
            clock.Signals.Fire<TimeSignals.PauseTimeRequest>();
            clock.Stage.Play(30);
            AssertSaveIsUpToDate(clock);
            clock.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
            AssertSaveIsUpToDate(clock);
            clock.Stage.Play(1);
        }

        clock.Signals.Fire<TimeSignals.PauseTimeRequest>();
        clock.Stage.Play(30);
        clock.Signals.Fire(new GameSignals.GamePause(true));
        clock.Signals.Fire(new GameSignals.GamePause(false));

        Assert.InRange(Assert.Single(absences), -0.1, 2);
    }

    [Fact]
    public void StartingAgainKeepsOneTickStreamAndAFailingRuleStopsNothing()
    {
        using var clock = new TestClock();
        var heard = Listen(clock);
        clock.Signals.Subscribe<GameSignals.SecondPassed>(() => throw new InvalidOperationException("broken"));
        clock.Time.StartGame();
        clock.Time.StartGame();
        clock.Stage.Play(2.01);
        Assert.Equal(40, heard().Count(letter => letter == 't'));
        Assert.Equal(2, clock.Problems.Count);
    }

    [Theory]
    [InlineData(3600, 3600, "S")]
    [InlineData(0, 0, "")]
    [InlineData(-5, 0, "")]
    public void SkippingMovesBothTimesWithOneAnnouncement(int skipped, int moved, string announced)
    {
        using var clock = new TestClock();
        var heard = Listen(clock);
        var real = clock.Time.RealNowTotalSeconds;
        clock.Signals.Fire(new TimeSignals.SkipTimeRequest(skipped));
        Assert.Equal((moved, real + moved, announced), (clock.Time.GameNowTotalSeconds, clock.Time.RealNowTotalSeconds, heard()));
    }

    [Fact]
    public void TheBackendCorrectsRealTimeAndTheDeviceStandsIn()
    {
        using var clock = new TestClock();
        var updated = 0;
        clock.BackendTime = new DateTime(2030, 5, 1, 12, 0, 0);
        clock.Signals.Fire(new TimeSignals.ForceUpdateRealTimeRequest(() => updated++));
        Assert.Equal(clock.BackendTime, clock.Time.RealNowDateTime);
        clock.BackendTime = null;
        clock.Signals.Fire(new TimeSignals.ForceUpdateRealTimeRequest(() => updated++));
        Assert.Equal(clock.Stage.Clock.GetUtcNow().UtcDateTime, clock.Time.RealNowDateTime);
        Assert.Equal(2, updated);
    }

    [Theory]
    [InlineData(93_784.5, "was on pause: 1.02:03:04.5000000")]
    [InlineData(-1.5, "time traveler -1500")]
    public void TheLogTellsWhenThePlayerLeftAndHowLongHeWasAway(double seconds, string told)
    {
        using var log = new RecordedLog();
        using var clock = new TestClock();
        clock.Signals.Fire(new GameSignals.GamePause(true));
        Assert.EndsWith("[Time]  Game is paused 1767225600000", log.Lines[^1], StringComparison.Ordinal);
        clock.BackendTime = clock.Time.RealNowDateTime.AddSeconds(seconds);
        clock.Signals.Fire(new GameSignals.GamePause(false));
        Assert.EndsWith("[Time]  Game is unpaused! " + told, log.Lines[^1], StringComparison.Ordinal);
    }

    [Fact]
    public void TheTimePlayedIsKeptAndOldSavesMoveOver()
    {
        using var clock = new TestClock();
        var saves = 0;
        clock.Signals.Subscribe<ProgressSignals.ForceSaveStateRequest>(() => saves++);
        clock.Time.LoadFromPlayerState(new PlayerData { TotalGameTime = 100, GameTime = 12.7f, Timestamp = 5 });
        var saved = new PlayerData();
        clock.Time.SaveToPlayerState(saved);
        Assert.Equal((112L, 0f, 1, 5d), (saved.TotalGameTime, saved.GameTime, saves, clock.Time.TimestampOnLoad.Value));
        Assert.Equal(clock.Stage.Clock.GetUtcNow().ToUnixTimeMilliseconds(), saved.Timestamp);
    }

    private static void AssertSaveIsUpToDate(TestClock clock)
    {
        var saved = new PlayerData();
        clock.Time.SaveToPlayerState(saved);
        Assert.InRange(clock.Stage.Clock.GetUtcNow().ToUnixTimeMilliseconds() - saved.Timestamp, -2000, 2000);
    }

    private static Func<string> Listen(TestClock clock)
    {
        var heard = "";
        clock.Signals.Subscribe<GameSignals.SecondPassed>(() => heard += "S");
        clock.Signals.Subscribe<GameSignals.TimeTick>(() => heard += "t");
        return () => heard;
    }
}
