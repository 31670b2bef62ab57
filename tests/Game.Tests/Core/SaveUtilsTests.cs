using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Utils;

namespace Korvalith.Game.Tests.Core;

public class SaveUtilsTests
{
    private readonly MemoryPreferences _preferences = new();

    [Fact]
    public void A_list_comes_back_until_it_is_cleared()
    {
        _preferences.SaveObjects<object>([new { Song = "Night Bus", Taps = 3 }], "events");
        _preferences.SaveObjects(_preferences.LoadObjects("events"), "events");
        Assert.Equal("""[{"Song":"Night Bus","Taps":3}]""", _preferences.GetString("events"));

        _preferences.ClearData("events");
        Assert.Empty(_preferences.LoadObjects("events"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{\"no\":\"list\"}")]
    [InlineData("[1,")]
    public void Anything_that_is_no_list_reads_as_an_empty_one(string stored)
    {
        _preferences.SetString("events", stored);
        Assert.Empty(_preferences.LoadObjects("events"));
    }

    [Fact]
    public void Members_become_plain_texts()
    {
        var members = SaveUtils.ConvertToDictionary(new { a = 1, b = "x", c = new[] { 1 } });
        Assert.Equal(("1", "x"), (members["a"], members["b"]));
        Assert.Equal("[1]", string.Concat(members["c"].Where(letter => !char.IsWhiteSpace(letter))));
    }
}
