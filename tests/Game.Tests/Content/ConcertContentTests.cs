namespace Korvalith.Game.Tests.Content;

public sealed class ConcertContentTests
{
    private readonly GameData _balance = ContentLint.ReadBalance();

    [Fact]
    public void EverythingCanBeSeenAndRead() => ContentLint.AssertNone([
        .. ContentLint.MissingFiles(Chests.Select(row => $"sprites/Chests/{row.SkinName}.svg")),
        .. ContentLint.MissingTexts(_balance, Chests.Select(row => $"{row.Id}Name"))]);

    [Fact]
    public void NoConcertStallsPlay()
    {
        Assert.Equal(Enumerable.Range(0, Concerts.Length).Select(index => $"concert{index}"), Concerts.Select(row => row.Id));
        ContentLint.AssertNone(Concerts
            .Where(row => row is not { ConcertTime: > 0, TimeToStartConcert: > 0, SongsCountForConcert: > 0, RequiredHype: > 0 })
            .Select(row => row.Id));
        Assert.Equal(Concerts.Select(row => row.RequiredHype).Order(), Concerts.Select(row => row.RequiredHype));
        Assert.True(_balance.GeneralConcert!.Concert400RequiredHype > Concerts[^1].RequiredHype, "Past the table concerts get easier");
    }

    private ConcertSettings[] Concerts => _balance.Concerts!;

    private ChestSettings[] Chests => _balance.Chests!;
}
