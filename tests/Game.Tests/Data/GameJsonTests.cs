/*
 * Fixes the JSON form of saves and balance tables that GameJson reads and writes. Saves are
 * checked through JsonNode, so that the stored text itself is tested and not just a round trip.
 * Tables written by people are read more leniently than strict JSON allows.
 */
using System.Text.Json.Nodes;
using Korvalith.Game.Data.Json;

namespace Korvalith.Game.Tests.Data;

public class GameJsonTests
{
    [Fact]
    public void ANewProgressHasItsMembersInOrderWithEmptyListsAndSwitchesOn()
    {
        var members = JsonNode.Parse(GameJson.Write(new PlayerData()))!.AsObject();

        Assert.Equal(["Version", "Hash", "Timestamp", "GameTime", "TotalGameTime", "TotalPrestigeTimes"], members.Take(6).Select(member => member.Key));
        Assert.Equal(["SoundState", "MusicState", "IsConcertAutoStart"], members.Where(member => member.Value?.ToJsonString() == "true").Select(member => member.Key));
        // These members start as null; any other reference member must begin with a value, so a
        // new one without a default makes this list fail.
        Assert.Equal(
            ["HighestConcertHype", "MarketingLastAdsEventId", "AvatarNickname", "TotalIncome", "LanguageCode", "RemainTimeToConcert", "DiscsEventId"],
            members.Where(member => member.Value is null).Select(member => member.Key));
    }

    [Fact]
    public void EnumerationsAreStoredAsNumbersAndAsNamesInKeys()
    {
        var progress = new PlayerData
        {
            LastConcertState = ConcertState.Completed,
            Wallet = { [CurrencyType.Cash] = "5000" },
            LastOfferDatas = { [CurrencyType.Hard] = new LastOfferData { Id = "a", Index = 2 } },
        };

        var members = JsonNode.Parse(GameJson.Write(progress))!;

        // Values are stored by number and dictionary keys by name. Renumbering ConcertState or
        // renaming a CurrencyType would therefore make existing saves read differently.
        Assert.Equal(3, (int)members["LastConcertState"]!);
        Assert.Equal("""{"Cash":"5000"}""", members["Wallet"]!.ToJsonString());
        Assert.Equal("""{"Hard":{"Id":"a","Index":2}}""", members["LastOfferDatas"]!.ToJsonString());
    }

    [Fact]
    public void ReadingKeepsDefaultsForWhatIsMissingNullOrUnknown()
    {
        // An explicit null for the wallet leaves the empty default in place, an unknown member is
        // skipped, and nested objects get their default lists too.
        var progress = GameJson.Read<PlayerData>("""{ "MusicState": false, "Wallet": null, "Instruments": [{ "Id": "i" }], "Newer": { "A": 1 } }""")!;

        Assert.True(progress.SoundState);
        Assert.False(progress.MusicState);
        Assert.Empty(progress.Wallet);
        Assert.Empty(Assert.Single(progress.Instruments).BoughtBonusesData);
    }

    [Fact]
    public void TablesMayNameEnumerationsAndHoldComments()
    {
        // The table mixes a comment, trailing commas, and enumerations given by name and by
        // number; 9 is read as Hype.
        var data = GameJson.Read<GameData>("""
            {
              // people write these
              "General": { "MultipliedCurrencyTypes": ["Cash", 9], },
              "gameEventPatrickSettings": [{ "Id": "p", "GoalType": 3, "TreasureCurrency": "Hard" }],
            }
            """)!;

        Assert.Equal([CurrencyType.Cash, CurrencyType.Hype], data.General!.MultipliedCurrencyTypes);
        // The interval is missing from the text, so 10 is the default of the settings class.
        Assert.Equal(10, data.General.SaveProfileInterval);
        Assert.Equal(CurrencyType.Hard, Assert.Single(data.gameEventPatrickSettings!).TreasureCurrency);
        Assert.Null(data.Startup);
    }

    [Fact]
    public void ARunawayAmountDoesNotKeepTheProgressFromBeingSaved()
    {
        // Plain JSON has no number for NaN, and System.Text.Json refuses it by default, which
        // would cost the whole save. What the buffer reads back as is left open here.
        var read = GameJson.Read<PlayerData>(GameJson.Write(new PlayerData { DiscsOfflineBuffer = double.NaN, TotalGameTime = 7 }))!;

        Assert.Equal(7, read.TotalGameTime);
    }
}
