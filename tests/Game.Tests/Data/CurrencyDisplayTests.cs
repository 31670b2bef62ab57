using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Tests.Content;

namespace Korvalith.Game.Tests.Data;

/// <summary>The currency settings are shared by the whole process, so these tests run with no others beside them.</summary>
[CollectionDefinition(nameof(CurrencyExtensions), DisableParallelization = true)]
public class CurrencySettingsCollection;

[Collection(nameof(CurrencyExtensions))]
public class CurrencyDisplayTests
{
    private static readonly GeneralSettings General = new() { Abbreviations = "K,M,B,T" };

    public CurrencyDisplayTests() => CurrencyExtensions.Initialize(
        [
            Row(CurrencyType.Gems, 2, "1000"),
            Row(CurrencyType.Cash, 2, "12x"),
            Row(CurrencyType.Hype, 2, "0123"),
            Row(CurrencyType.Talent, 0, "-5"),
            Row(CurrencyType.Hard, -1, ""),
        ],
        General);

    [Theory]
    [InlineData("999", CurrencyType.Gems, "999")]
    [InlineData("1000", CurrencyType.Gems, "1K")]
    [InlineData("1050", CurrencyType.Gems, "1.05K")]
    [InlineData("1234", CurrencyType.Gems, "1.23K")]
    [InlineData("123456789", CurrencyType.Gems, "123.45M")]
    [InlineData("1234567890123456", CurrencyType.Gems, "1.23")]
    [InlineData("1999", CurrencyType.Talent, "1K")]
    [InlineData("1999", CurrencyType.Hard, "1999")]
    [InlineData("1999", CurrencyType.Ticket, "1999")]
    [InlineData("-5", CurrencyType.Cash, "0")]
    [InlineData("500", CurrencyType.Cash, "0")]
    [InlineData("1000", CurrencyType.Cash, "1")]
    [InlineData("999999", CurrencyType.Cash, "999")]
    [InlineData("1000000", CurrencyType.Cash, "1K")]
    [InlineData("1500000", CurrencyType.Cash, "1.5K")]
    [InlineData("2500", CurrencyType.Hype, "2")]
    public void Amounts_are_abbreviated(string amount, CurrencyType type, string expected) =>
        Assert.Equal(expected, new Currency(amount).ToAbbreviation(type));

    [Fact]
    public void New_suffixes_show_at_once()
    {
        var general = new GeneralSettings { Abbreviations = "K" };
        CurrencyExtensions.Initialize([Row(CurrencyType.Gems, 0, "")], general);
        Assert.Equal("5K", new Currency(5000).ToAbbreviation(CurrencyType.Gems));
        general.Abbreviations = "thousand";
        Assert.Equal("5thousand", new Currency(5000).ToAbbreviation(CurrencyType.Gems));
    }

    [Theory]
    [InlineData(GoalTypes.TapOnStudio, 1_200_000, "1.2M")]
    [InlineData(GoalTypes.UpgradeInstrumentLevelTimes, 2_900_021, "2.9M")]
    [InlineData(GoalTypes.SongFinish, 999, "999")]
    [InlineData(GoalTypes.EarnCash, 10_000_000, "10K")]
    public void The_shipped_tables_shorten_counts_as_they_shorten_money(GoalTypes goal, int progress, string expected)
    {
        var balance = ContentLint.ReadBalance();
        CurrencyExtensions.Initialize(balance.Currency!, balance.General!);
        Assert.Equal(expected, new Currency(progress).ToAbbreviation(goal.ToCurrencyType()));
    }

    [Fact]
    public void Settings_say_which_currencies_are_held_in_thousandths()
    {
        CurrencyExtensions.Initialize([], new GeneralSettings { MultipliedCurrencyTypes = [CurrencyType.Gems] });
        Assert.Equal("5000", new Currency(5000).ToAbbreviation(CurrencyType.Cash));
        Assert.Equal("5", new Currency(5000).ToAbbreviation(CurrencyType.Gems));
    }

    [Theory]
    [InlineData(CurrencyType.Gems, "1000")]
    [InlineData(CurrencyType.Hype, "123")]
    [InlineData(CurrencyType.Cash, null)]
    [InlineData(CurrencyType.Talent, null)]
    [InlineData(CurrencyType.Hard, null)]
    [InlineData(CurrencyType.Ticket, null)]
    public void A_limit_that_is_no_number_becomes_the_largest(CurrencyType type, string? expected) =>
        Assert.Equal(expected ?? Const.MAX_CURRENCY_VALUE, CurrencyExtensions.GetMaxValue(type).ToString());

    [Theory]
    [InlineData(0)]
    [InlineData(0, 5, -10)]
    [InlineData(12, 5, 7)]
    [InlineData(1000, 999, 7)]
    public void A_sum_stays_within_what_a_player_can_hold(int expected, params int[] amounts) =>
        Assert.Equal(new Currency(expected), amounts.Select(amount => new Currency(amount)).Sum(CurrencyType.Gems));

    private static CurrencySettings Row(CurrencyType type, int decimals, string max) =>
        new() { CurrencyType = type, DecimalsCount = decimals, MaxValue = max };
}
