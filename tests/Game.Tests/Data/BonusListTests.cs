using Korvalith.Game.Data.Utils;
using R3;

namespace Korvalith.Game.Tests.Data;

public class BonusListTests
{
    private const BonusTypes X = BonusTypes.IncomeMultiplier;
    private const BonusTypes Y = BonusTypes.CriticalHit;

    private static readonly BonusSettings[] Bonuses = [Bonus(X, 1, 1.5), Bonus(Y, 1, 2), Bonus(X, 2, 2), Bonus(X, 2, 3)];

    private static readonly LevelBonus[] Levels =
        [Level(10, "a"), Level(10, "b"), Level(25, "c"), Level(50, "a")];

    [Theory]
    [InlineData(0)]
    [InlineData(1, 1.5, 2.0)]
    [InlineData(2, 2.0, 3.0)]
    public void The_latest_bonus_of_each_kind_counts(int level, params double[] values) =>
        Assert.Equal(values, Bonuses.GetTheLatestUniqueBonuses(level).FilterBonuses());

    [Fact]
    public void A_value_belongs_to_its_exact_level()
    {
        Assert.Equal(2, Bonuses.GetBonusValue(2, X, 1));
        Assert.Equal(1, Bonuses.GetBonusValue(3, X, 1));
    }

    [Fact]
    public void Bonuses_of_a_kind_multiply_into_one() =>
        Assert.Equal([9.0, 2.0], Bonuses.ConcatTypesAndMultiplyValues().FilterBonuses());

    [Fact]
    public void Developers_read_bonuses_by_kind()
    {
        Assert.Equal("IncomeMultiplier 900 % \nCriticalHit 200 % ", Bonuses.DebugLogBonuses(mergedValues: true));
        Assert.Equal("IncomeMultiplier 150 % 200 % 300 %  \nCriticalHit 200 %  ", Bonuses.DebugLogBonuses(mergedValues: false));
        Assert.Equal("Critical hit: <b>2</b> \n", Bonuses[1].LogBonus());
    }

    [Fact]
    public void A_category_follows_its_own_bonuses_and_those_of_all_cash_sources()
    {
        using var source = new ReactiveProperty<Dictionary<UpgradeCategories, List<int>>>(new() { [UpgradeCategories.Song] = [1], [UpgradeCategories.Fans] = [2] });
        using var songs = source.GetBonusesByCategory(UpgradeCategories.Song, new() { CashSourcesUpgradeCategories = [UpgradeCategories.Song] });
        Assert.Equal([1], songs.CurrentValue);
        source.Value = new() { [UpgradeCategories.Fans] = [3] };
        Assert.Equal([1], songs.CurrentValue);
        source.Value = new() { [UpgradeCategories.AllCashSources] = [4] };
        Assert.Equal([4], songs.CurrentValue);
    }

    [Fact]
    public void A_list_is_read_until_its_first_higher_level() => Assert.Single(
        new[] { Level(1, "a"), Level(5, "b"), Level(2, "c") }.FilterBonusesUntillLevel(3));

    [Fact]
    public void Milestones_count_each_level_once()
    {
        Assert.Equal(2, Levels.GetMilestonesCount(null, 30));
        Assert.Equal(1, Levels.GetMilestonesCount(["c"], 30));
        Assert.Equal([10, 50, -1], new[] { 0, 2, 3 }.Select(milestone => Levels.GetLevelOnMilestone(null, milestone)));
    }

    [Theory]
    [InlineData(DisplayBonusType.NoFormatting, 1.5, 1.5)]
    [InlineData(DisplayBonusType.OneHundredOffset, 1.25, 25)]
    [InlineData(DisplayBonusType.OneHundredOffset, 0.8, 80)]
    [InlineData(DisplayBonusType.RevertValueThatLessOne, 0.8, 20)]
    [InlineData(DisplayBonusType.ConvertToPercent, 1.5, 150)]
    [InlineData(null, 1.5, 150)]
    public void A_bonus_reads_as_its_display_row_says(DisplayBonusType? display, double value, double expected)
    {
        DisplayBonusData[] rows = display is { } type ? [new() { BonusType = X, DisplayType = type }] : [];
        Assert.Equal(expected, Bonus(X, 1, value).GetBonusPercent(rows));
    }

    [Fact]
    public void Combined_lists_are_new()
    {
        var first = new Dictionary<string, List<int>> { ["A"] = [1] };
        var combined = GameExtensions.Combine(first, new() { ["A"] = [2], ["B"] = [3] });
        first["A"].Add(9);
        Assert.Equal([1, 2], combined["A"]);
        Assert.Equal([3], combined["B"]);
    }

    private static BonusSettings Bonus(BonusTypes type, int level, double value) =>
        new() { BonusType = type, BonusLevel = level, BonusValue = value };

    private static LevelBonus Level(int level, string id) => new() { BonusLevel = level, BonusId = id };
}
