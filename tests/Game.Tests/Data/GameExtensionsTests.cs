/*
 * Covers the helpers around the game's data: weighted draws, short time texts, parsing of dates,
 * ids and versions, mission and bet formulas, AES payloads and event parameters. Most tests are
 * tables of inputs and results, where malformed input should end in a fallback value; a malformed
 * cipher payload throws instead. The random draws are judged by their frequency in AssertShares,
 * and the two nested event classes exist to tell inherited parameters from own ones.
 */
using Korvalith.Game.Backend.Messages;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Tests.Data;

public class GameExtensionsTests
{
    private static readonly byte[] Key = "0123456789abcdef"u8.ToArray();

    /// <summary>
    /// The draw includes both ends of the range from 0 to the sum, and a border belongs to the
    /// earlier candidate. Weights 1 and 1 thus have three outcomes: 0 and 1 choose the first, 2 the
    /// second. For 10, 0, 9 there are twenty, of which 0 to 10 go to the first, hence 0.55.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 1 }, 0.667, 0.333)]
    [InlineData(new[] { 0, 3 }, 0.25, 0.75)]
    [InlineData(new[] { 10, 0, 9 }, 0.55, 0.0, 0.45)]
    [InlineData(new[] { 0, 0 }, 1.0)]
    [InlineData(new[] { 7 }, 1.0)]
    public void Whole_weights_give_borders_to_the_earlier_candidate(int[] weights, params double[] shares) =>
        AssertShares(shares, weights.GetRandomIndexByInt);

    /// <summary>
    /// Float weights have no such border effect, so 1 and 3 give plain quarters. If the sum is as
    /// tiny as 0.00003, the first candidate is expected to take the draws.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1f, 3f }, 0.25, 0.75)]
    [InlineData(new[] { 0.00001f, 0.00002f }, 1.0)]
    public void Fractional_weights_give_their_shares(float[] weights, params double[] shares) =>
        AssertShares(shares, weights.GetRandomIndexByFloat);

    /// <summary>
    /// At most two units are shown, and a zero in the second stays, as in "1d 0h". Seconds are
    /// dropped at 59 minutes but still shown at 9.
    /// </summary>
    [Theory]
    [InlineData("1.00:10:00", "1d 0h")]
    [InlineData("01:00:59", "1h 0m")]
    [InlineData("00:59:59", "59m")]
    [InlineData("00:09:05", "9m 5s")]
    [InlineData("00:00:00", "0s")]
    public void A_time_shows_its_largest_units(string span, string expected)
    {
        Assert.Equal(expected, TimeSpan.Parse(span).ToShortFormat(null));
        // The four-part format switches to capital letters; the three-part one gives the same as
        // no format.
        Assert.Equal(expected.ToUpperInvariant(), TimeSpan.Parse(span).ToShortFormat("D:H:M:S"));
        Assert.Equal(expected, TimeSpan.Parse(span).ToShortFormat("D:H:M"));
    }

    /// <summary>
    /// Day comes before month, both with two digits. Outer spaces and a double space in the middle
    /// are tolerated, a triple one isn't, and a failed parse leaves the default date.
    /// </summary>
    [Theory]
    [InlineData(" 01.02.2022  10:30 ", true)]
    [InlineData("01.02.2022   10:30", false)]
    [InlineData("1.2.2022 10:30", false)]
    [InlineData(null, false)]
    public void Event_dates_have_one_form(string? text, bool valid)
    {
        Assert.Equal(valid, GameExtensions.TryParseDateTime(text, out var date));
        Assert.Equal(valid ? new DateTime(2022, 2, 1, 10, 30, 0) : default, date);
    }

    [Theory]
    [InlineData("concert7", 7)]
    [InlineData("concertX", -1)]
    [InlineData("concert", -1)]
    [InlineData("", -1)]
    [InlineData(null, -1)]
    public void Concert_ids_hold_their_number(string? id, int expected) =>
        Assert.Equal(expected, GameExtensions.ParseConcertNumber(id));

    [Fact]
    public void A_quest_id_leads_back_to_its_city_and_settings()
    {
        var id = GameExtensions.CreateComplexId("longBeach", "sing", Guid.NewGuid().ToString());
        Assert.Equal("sing", GameExtensions.ParseSetting(id, [new() { Id = "dance" }, new() { Id = "sing" }])?.Id);
        Assert.Equal("longBeach", GameExtensions.ParseContainerId(id, [new RoadToGloryCitySettings { Id = "longBeach" }]));
        // A container must match as a whole: "long" is a prefix of "longBeach" but doesn't count,
        // and the answer is an empty string.
        Assert.Equal("", GameExtensions.ParseContainerId(id, [new RoadToGloryCitySettings { Id = "long" }]));
    }

    /// <summary>
    /// A negative count is treated as no growth, and a target beyond int stops at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(100, 4, 800)]
    [InlineData(100, -3, 100)]
    [InlineData(100, 90, int.MaxValue)]
    public void Daily_missions_grow_and_never_overflow(int start, int completed, int expected) =>
        Assert.Equal(expected, GameExtensions.CalculateDailyMissionTargetProgress(start, completed));

    [Fact]
    public void A_winning_bet_pays_its_share_less_the_fee()
    {
        // 1000 / 250 = 4, less a fee of a tenth, gives 3.6. A zero stake would divide by zero, so
        // it pays back 1.
        Assert.Equal(3.6f, GameExtensions.CalculateBetCoefficient(1000, 250, 0.1f));
        Assert.Equal(1f, GameExtensions.CalculateBetCoefficient(1000, 0, 0.1f));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"Name\":\"Зоряна 🎤\"}")]
    public void A_cipher_text_is_new_each_time_and_opens_with_its_key(string text)
    {
        var payload = text.EncryptAes(Key);
        // Equal texts must give different payloads. Each payload is Base64 inside quotes, so it is
        // itself a valid JSON string.
        Assert.NotEqual(payload, text.EncryptAes(Key));
        Assert.Equal(text, payload.DecryptAes(Key));
        Assert.Matches("^\"[A-Za-z0-9+/]+=*\"$", payload);
    }

    [Fact]
    public void A_payload_from_elsewhere_opens_with_the_right_key_only()
    {
        // A fixed payload guards the stored format: if encryption and decryption changed together,
        // the round trip would still pass but this would no longer open.
        const string payload = "\"7G7EP8MYBz0Va2f7v1gwbAABAgMEBQYHCAkKCwwNDg8=\"";
        Assert.Equal("Київ", payload.DecryptAes(Key));
        // A wrong key of the right length gives an empty text, while malformed payloads throw, so
        // callers have to handle both.
        Assert.Equal("", payload.DecryptAes("another key here"u8.ToArray()));
        Assert.ThrowsAny<Exception>(() => "no payload".DecryptAes(Key));
        Assert.ThrowsAny<Exception>(() => "\"AAAA\"".DecryptAes(Key));
    }

    /// <summary>
    /// Missing parts default to 0, 0 and 1. Reading stops at the first part that isn't a number, so
    /// the 5 in "1.x.5" is lost, and a fourth part is ignored.
    /// </summary>
    [Theory]
    [InlineData("1.35", "1.35.1")]
    [InlineData("2", "2.0.1")]
    [InlineData("", "0.0.1")]
    [InlineData(null, "0.0.1")]
    [InlineData("1.x.5", "1.0.1")]
    [InlineData("1.2.3.4", "1.2.3")]
    public void Version_texts_are_read_as_far_as_they_go(string? text, string expected) =>
        Assert.Equal(expected, new ApplicationVersion(text).ToString());

    /// <summary>
    /// The cases place the running version at 1.34.263. 1.33.300 is older despite its larger last
    /// part, and an unreadable version never counts as newer.
    /// </summary>
    [Theory]
    [InlineData("1.35.0", true)]
    [InlineData("1.34.264", true)]
    [InlineData("1.34.263", false)]
    [InlineData("1.33.300", false)]
    [InlineData("nonsense", false)]
    public void The_first_part_that_differs_decides_which_version_is_newer(string latest, bool newer) =>
        Assert.Equal(newer, new ServerMessage.ClientVersion { AndroidVersion = latest }.IsAvailableNewVersionOfApp());

    [Fact]
    public void Events_list_their_parameters()
    {
        var played = new SongPlayed { Id = 3, Song = "", City = "Long Beach" };
        // The parameters below Event exclude the inherited Id, and the empty Song is left out here
        // as well.
        Assert.Equal(["City"], played.GetChildEventParams<Event>().Keys);
        Assert.Equal(["City", "Id"], played.GetDictionary(removeNullOrEmptyValueFields: true).Keys.Order());
        Assert.Equal("", played.GetDictionary(removeNullOrEmptyValueFields: false)["Song"]);
    }

    private static void AssertShares(double[] shares, Func<int> draw)
    {
        const int draws = 20000;
        // An index that was never drawn has no entry and counts as 0. With 20000 draws the
        // standard deviation of a share is at most about 0.0035, so a tolerance of 0.03 makes
        // chance failures very unlikely.
        var counts = Enumerable.Range(0, draws).CountBy(_ => draw()).ToDictionary();
        for (var index = 0; index < shares.Length; index++)
        {
            Assert.Equal(shares[index], counts.GetValueOrDefault(index) / (double)draws, 0.03);
        }
    }

    private class Event
    {
        public int Id { get; init; }
    }

    private sealed class SongPlayed : Event
    {
        public string? Song { get; init; }
        public string? City { get; init; }
    }
}
