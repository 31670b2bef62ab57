using Korvalith.Engine.Settings;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;

namespace Korvalith.Game.Tests.Core;

/// <summary>
/// A game saved by each released version; in the latest every list has an entry. Players still have such files, so they are never
/// edited: a release adds one.
/// </summary>
public sealed class SavedGamesTests
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Saves");

    public static TheoryData<string> Versions => [.. Directory.GetFiles(Folder).Select(file => Path.GetFileNameWithoutExtension(file))];

    [Theory]
    [MemberData(nameof(Versions))]
    public void EveryReleasedVersionsSaveIsReadWholeAndPlaysOn(string version)
    {
        var path = Path.Combine(Folder, $"{version}.json");
        using var file = File.OpenRead(path);
        var saved = (PlayerData)GameJson.ReadStrictly(file, typeof(PlayerData))!;

        using var game = new GameHarness();
        game.Get<IDocuments>().Write("PlayerData", () => File.ReadAllText(path));
        game.Start();

        Assert.Empty(game.LoggedErrors);
        Assert.Equal(saved.PurchasedStudios, saved.PurchasedStudios.Where(game.Get<StudioService>().IsStudioPurchased));
        Assert.Equal(saved.ConcertLevel, game.Get<ConcertService>().ConcertLevel);
        Assert.Equal(saved.Managers.Select(manager => manager.Id), game.Get<ManagerInventory>().Models.Select(manager => manager.Id));
        Assert.Equal(saved.Instruments.Select(instrument => instrument.UpgradeNumber), game.Get<InstrumentInventory>().Models.Select(instrument => instrument.UpgradeNumber));
        Assert.All(
            [CurrencyType.Prestige, CurrencyType.Hard, CurrencyType.Talent],
            type => Assert.Equal(new Currency(saved.Wallet[type]), game.Get<CurrencyService>().GetCurrency(type)));
    }
}
