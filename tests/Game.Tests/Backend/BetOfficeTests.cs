using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.Messages;
using Korvalith.LocalServices.Bets;

namespace Korvalith.Game.Tests.Backend;

public sealed class BetOfficeTests
{
    private readonly MemoryPreferences _preferences = new();

    [Theory]
    [InlineData("2026-02-28T23:59Z", EventStatus.Undefined)]
    [InlineData("2026-03-01T00:00Z", EventStatus.Running)]
    [InlineData("2026-03-03T20:00Z", EventStatus.Finished)]
    public void AFightTakesBetsFromItsStartToItsBell(string now, EventStatus status)
    {
        var office = At(now);

        Assert.Equal(status, office.Status.EventStatus);
        Assert.Equal(status == EventStatus.Running, office.Take(Bet("Win")).IsTaken);
        Assert.Equal(status == EventStatus.Finished, office.Result != BetOutcome.Unknown);
    }

    [Fact]
    public void ABetStandsOnceForEachOutcomeAndOutlivesTheProgram()
    {
        var before = At("2026-03-01T10:00Z").Status.BetsInfos;
        Assert.True(At("2026-03-01T10:00Z").Take(Bet("Draw")).IsTaken);
        Assert.False(At("2026-03-02T10:00Z").Take(Bet("Draw")).IsTaken);

        var after = At("2026-03-04T10:00Z");
        Assert.Equal(("Draw", 50), after.MadeBets.Select(bet => (bet.Outcome, bet.Amount)).Single());
        Assert.Equal(before[2] with { BetsCount = before[2].BetsCount + 1, BetsAmount = before[2].BetsAmount + 50 }, after.Status.BetsInfos[2]);
        Assert.Empty(At("2027-03-01T10:00Z").MadeBets);
    }

    [Theory]
    [InlineData("no slip")]
    [InlineData("{}")]
    public void ADamagedSlipCountsAsNoBet(string stored)
    {
        _preferences.SetString("BoxingBets", stored);
        Assert.Empty(At("2026-03-01T10:00Z").MadeBets);
        Assert.True(At("2026-03-01T10:00Z").Take(Bet("Win")).IsTaken);
    }

    private static ClientMessage.BetData Bet(string outcome) => new() { Outcome = outcome, Amount = 50 };

    private BetOffice At(string now) => new(
        [
            new BoxingGameEventSettings { Id = "boxing1", StartTime = "01.03.2026 00:00", EndBetsTime = "03.03.2026 20:00" },
            new BoxingGameEventSettings { Id = "boxing1", StartTime = "01.03.2027 00:00", EndBetsTime = "03.03.2027 20:00" },
        ],
        _preferences,
        new FixedTime(DateTimeOffset.Parse(now)));

    private sealed class FixedTime(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
