using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Tests.Data;

public sealed class BalanceFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void EachFileIsATableAndTextsGoByLanguage()
    {
        Write("balance/Studios.json", """[{ "Id": "st1", "PurchaseCurrencyType": "Hard" }]""");
        Write("balance/Song.json", """{ "SongMaxSeconds": 10 }""");
        Write("text/de/games.json", """{ "play": "Spielen" }""");

        var data = BalanceFiles.Read(_folder, 2027);

        Assert.Equal(CurrencyType.Hard, Assert.Single(data.Studios!).PurchaseCurrencyType);
        Assert.Equal(10, data.Song!.SongMaxSeconds);
        Assert.Equal("Spielen", Assert.Single(data.DeLocalizationSettings!).Value);
        Assert.Null(data.Instruments);
    }

    [Theory]
    [InlineData("\"PurchasePrice\": \"much\"")]
    [InlineData("\"PurchesPrice\": 5")]
    public void ABrokenFileIsNamedWithThePlaceInIt(string slip)
    {
        Write("balance/Studios.json", $$"""[{ "Id": "st1" }, { {{slip}} }]""");

        var problem = Assert.Throws<InvalidDataException>(() => BalanceFiles.Read(_folder, 2027));

        Assert.Contains("Studios.json", problem.Message);
        Assert.Contains("Purch", problem.Message);
    }

    [Fact]
    public void ATextThatStandsTwiceIsRefused()
    {
        Write("text/de/games.json", """{ "play": "Spielen" }""");
        Write("text/de/shop.json", """{ "buy": "Kaufen", "play": "Abspielen" }""");

        Assert.Contains("shop.json: play", Assert.Throws<InvalidDataException>(() => BalanceFiles.Read(_folder, 2027)).Message);
    }

    [Fact]
    public void WhatComesRoundEveryYearIsDatedForTheYearsNearby()
    {
        Write("balance/EasterSettings.json", """[{ "Id": "easter{year}", "StartTime": "{easter-4} 10:00" }, { "Id": "once", "StartTime": "01.02.2021 10:00" }]""");
        Write("balance/Store.json", """{ "StoreItemIds": ["chest", "pass{year}"] }""");
        Write("text/en/events.json", """{ "easter{year}Description": "Eggs" }""");

        var data = BalanceFiles.Read(_folder, 2027);

        Assert.Equal(["01.04.2026", "24.03.2027", "12.04.2028"], data.EasterSettings![..3].Select(row => row.StartTime[..10]));
        Assert.Equal("easter2026", data.EasterSettings[0].Id);
        Assert.Equal("once", data.EasterSettings[^1].Id);
        Assert.Equal(["chest", "pass2026", "pass2027"], data.Store!.StoreItemIds[..3]);
        Assert.Contains(data.EnLocalizationSettings!, text => text is { Key: "easter2027Description", Value: "Eggs" });
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
