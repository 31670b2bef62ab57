namespace Korvalith.Game.Tests.Content;

public sealed class ConcertContentTests
{
    private readonly GameData _balance = ContentLint.ReadBalance();

    [Fact]
    public void EveryReferenceLeadsSomewhere() => Assert.Equal([], [
        .. ContentLint.Twins(Chests),
        .. ContentLint.Twins(_balance.ChestContainers!),
        .. ContentLint.Twins(Items),
        .. ContentLint.Strangers("The concerts", Concerts.Select(row => row.ChestId).Where(id => id.Length > 0), Chests),
        .. ContentLint.Strangers("The stages with a guest star", _balance.GeneralConcert!.ConcertIdsWithQuonto, Concerts),
        .. Chests.SelectMany(row => ContentLint.Strangers(row.Id, row.Groups, _balance.ChestContainers!)),
        .. _balance.ChestContainers!.SelectMany(row => ContentLint.Strangers(row.Id, row.ItemIds, Items)),
        .. ContentLint.Strangers("The chests", Items.Where(row => row.RewardType == RewardTypes.Manager).Select(row => row.RewardId), _balance.Managers!),
        .. Items.Where(row => row.RewardType == RewardTypes.Currency && !Enum.TryParse<CurrencyType>(row.RewardId, out _)).Select(row => $"{row.Id} gives no currency"),
        .. ContentLint.Strangers(
            "General", [_balance.General!.ShopFreeChestId, _balance.General.ShopFreeChestForAdId, .. _balance.General.SlotMachineChestIds], Chests)]);

    [Fact]
    public void EverythingCanBeSeenAndRead() => Assert.Equal([], [
        .. ContentLint.MissingFiles(Chests.SelectMany(row => new[] { $"sprites/Chests/{row.SkinName}.svg", $"sprites/Chests/{row.SkinName}_open.svg" })),
        .. ContentLint.MissingTexts(_balance, [.. Chests.Select(row => row.Name), .. Concerts.Select(row => $"{row.Id}Name")])]);

    [Fact]
    public void NoConcertStallsPlay()
    {
        Assert.Equal(Enumerable.Range(0, Concerts.Length).Select(index => $"concert{index}"), Concerts.Select(row => row.Id));
        Assert.Equal([], Concerts
            .Where(row => row is not { ConcertTime: > 0, TimeToStartConcert: > 0, SongsCountForConcert: > 0, RequiredHype: > 0 })
            .Select(row => row.Id));
        Assert.Equal(Concerts.Select(row => row.RequiredHype).Order(), Concerts.Select(row => row.RequiredHype));
        Assert.True(_balance.GeneralConcert!.Concert400RequiredHype > Concerts[^1].RequiredHype, "Past the table concerts get easier");
    }

    private ConcertSettings[] Concerts => _balance.Concerts!;

    private ChestSettings[] Chests => _balance.Chests!;

    private ChestItemSettings[] Items => _balance.ChestsItems!;
}
