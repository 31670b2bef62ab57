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

        var data = BalanceFiles.Read(_folder);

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

        var problem = Assert.Throws<InvalidDataException>(() => BalanceFiles.Read(_folder));

        Assert.Contains("Studios.json", problem.Message);
        Assert.Contains("Purch", problem.Message);
    }

    [Fact]
    public void ATextThatStandsTwiceIsRefused()
    {
        Write("text/de/games.json", """{ "play": "Spielen" }""");
        Write("text/de/shop.json", """{ "buy": "Kaufen", "play": "Abspielen" }""");

        Assert.Contains("shop.json: play", Assert.Throws<InvalidDataException>(() => BalanceFiles.Read(_folder)).Message);
    }

    private void Write(string file, string text)
    {
        var path = Path.Combine(_folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
