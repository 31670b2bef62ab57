using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Tests.Core;

public sealed class LogTests
{
    private const string Stamp = @"\[\d\d/\d\d/\d{4} \d\d:\d\d:\d\d\]";

    public static TheoryData<Log, string> Messages => new()
    {
        { new Log().Managers("m1").Custom("upgraded"), "[Managers] [m1] upgraded" },
        { new Log().View(null), "[Window]  " },
        { new Log().Upgrade(3, 4), "[Upgrade] [3->4]" },
        { new Log().ID(7), "[USERID] " },
        { new Log().VFX("a"), "[GameEvent] a" },
        { new Log().Condition(null, "Spin"), "[Condition]  Spin" },
    };

    [Theory]
    [MemberData(nameof(Messages), DisableDiscoveryEnumeration = true)]
    public void TagsAndTextFollowEachOther(Log log, string message) => Assert.Equal(message, log.Message);

    [Fact]
    public void LinesCarryTheTimeAndTheirLevel()
    {
        using var recorded = new RecordedLog();
        var log = new Log().Auth(9).Custom("Fatal error during Authentication!");
        log.PrintLog();
        log.PrintError();
        log.PrintError(assert: true);
        Assert.Collection(
            recorded.Lines,
            line => Assert.Matches($@"^info {Stamp}\[Auth\]\[9\]  Fatal error during Authentication!$", line),
            line => Assert.Matches($@"^warning {Stamp}\[ERROR\] \[Auth\]\[9\]  Fatal", line),
            line => Assert.Matches($@"^error {Stamp}\[ERROR\] \[Auth\]\[9\]  Fatal", line));
    }

    [Fact]
    public void CollectionsReadTheSameInEveryLanguage()
    {
        var previous = Thread.CurrentThread.CurrentCulture;
        Thread.CurrentThread.CurrentCulture = new System.Globalization.CultureInfo("de-DE");
        try
        {
            Assert.Equal("1.5,2,", new[] { 1.5, 2 }.Log());
            Assert.Equal("[Monday]: 1.5\n", new Dictionary<DayOfWeek, double> { [DayOfWeek.Monday] = 1.5 }.LogDictionary());
        }
        finally
        {
            Thread.CurrentThread.CurrentCulture = previous;
        }
    }
}
