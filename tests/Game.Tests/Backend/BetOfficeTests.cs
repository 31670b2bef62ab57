using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.Messages;
using Korvalith.LocalServices.Bets;

namespace Korvalith.Game.Tests.Backend;

public sealed class BetOfficeTests
{
    private const string Fight = "boxing1";

    private readonly MemoryPreferences _preferences = new();

    [Theory]
    [InlineData("2026-02-28T23:59Z", EventStatus.Undefined)]
    [InlineData("2026-03-01T00:00Z", EventStatus.Running)]
    [InlineData("2026-03-03T20:00Z", EventStatus.Finished)]
    public void AFightTakesBetsFromItsStartToItsBell(string now, EventStatus status)
    {
        var office = At(now);

        Assert.Equal(status, office.GetStatus(Fight).EventStatus);
        Assert.Equal(status == EventStatus.Running, office.Take(Bet("Win")).IsTaken);
        Assert.Equal(status == EventStatus.Finished, office.GetResult(Fight) != BetOutcome.Unknown);
    }

    [Fact]
    public void ABetStandsOnceForEachOutcomeAndOutlivesTheProgram()
    {
        var before = At("2026-03-01T10:00Z").GetStatus(Fight).BetsInfos;
        Assert.True(At("2026-03-01T10:00Z").Take(Bet("Draw")).IsTaken);
        Assert.False(At("2026-03-02T10:00Z").Take(Bet("Draw")).IsTaken);

        var after = At("2026-03-04T10:00Z");
        Assert.Equal(("Draw", 50), after.GetMadeBets(Fight).Select(bet => (bet.Outcome, bet.Amount)).Single());
        Assert.Equal(before[2] with { BetsCount = before[2].BetsCount + 1, BetsAmount = before[2].BetsAmount + 50 }, after.GetStatus(Fight).BetsInfos[2]);
        Assert.Empty(At("2027-03-01T10:00Z").GetMadeBets(Fight));
    }

    [Theory]
    [InlineData("no slip")]
    [InlineData("{}")]
    public void ADamagedSlipCountsAsNoBet(string stored)
    {
        _preferences.SetString("BoxingBets", stored);
        Assert.Empty(At("2026-03-01T10:00Z").GetMadeBets(Fight));
        Assert.True(At("2026-03-01T10:00Z").Take(Bet("Win")).IsTaken);
    }

    [Fact]
    public void TheBetsOnAFightStandUntilOneIsMadeOnTheNext()
    {
        Assert.True(At("2026-03-01T10:00Z").Take(Bet("Draw")).IsTaken);
        var result = At("2026-03-04T10:00Z").GetResult(Fight);
        var office = At("2026-08-02T10:00Z");
        Assert.Equal((EventStatus.Finished, result), (office.GetStatus(Fight).EventStatus, office.GetResult(Fight)));
        Assert.Single(office.GetMadeBets(Fight));
        Assert.Empty(office.GetMadeBets("boxing2"));

        Assert.True(office.Take(Bet("Win", "boxing2")).IsTaken);
        Assert.Empty(office.GetMadeBets(Fight));
    }

    private static ClientMessage.BetData Bet(string outcome, string fight = Fight) => new() { FightId = fight, Outcome = outcome, Amount = 50 };

    private BetOffice At(string now) => new(
        [
            new BoxingGameEventSettings { Id = "boxing2", StartTime = "01.08.2026 00:00", EndBetsTime = "03.08.2026 20:00" },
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
