/*
 * Pins the arithmetic of rewards, chests, offline cash, skip prices and multipliers with small
 * numbers that can be checked by hand. The tests call the reward item and the static helpers
 * directly, without a running game, and share only the income of the last song. Where the result
 * is random, many draws are taken and their smallest and largest values are checked.
 */
namespace Korvalith.Game.Tests.Data;

public class RewardTests
{
    private static readonly Currency Song = new(4000);

    /// <summary>
    /// Scaling needs both the Cash id and the Currency type: 2.5 × 4000 gives 10000 and 3 × 4000
    /// gives 12000, while the Manager item with the id Cash stays at 3.
    /// </summary>
    [Fact]
    public void Cash_follows_the_last_song_and_other_currencies_do_not()
    {
        Assert.Equal("Cash, 10000, Currency",
            new RewardItem(new CurrencyRewards { Type = CurrencyType.Cash, Amount = 2.5 }, Song).ToString());
        Assert.Equal("Gems, 5, Currency",
            new RewardItem(new CurrencyRewards { Type = CurrencyType.Gems, Amount = 5 }, Song).ToString());
        Assert.Equal("Cash, 12000, Currency", new RewardItem(
            new StoreSlotItemSettings { ItemId = "Cash", RewardType = RewardTypes.Currency, DropAmount = 3 }, Song).ToString());
        Assert.Equal("Cash, 3, Manager", new RewardItem(
            new StoreSlotItemSettings { ItemId = "Cash", RewardType = RewardTypes.Manager, DropAmount = 3 }, Song).ToString());
    }

    /// <summary>
    /// 3 × 1.5 is 4.5, cut to 4, and 4 × 10 gives 40. Scaling before the cut would give 45.
    /// </summary>
    [Fact]
    public void A_quest_reward_is_cut_before_cash_scales_it() => Assert.Equal(
        new Currency(40),
        new RewardItem(
            new QuestRewardSettings { ItemId = "Cash", RewardType = RewardTypes.Currency, RewardAmount = 3 }, 1.5, 10).RewardGain);

    [Fact]
    public void Rewards_come_back_from_a_save()
    {
        // Ninety digits are more than a double or a decimal can hold exactly, so a detour through
        // either would show.
        var digits = new string('7', 90);
        Assert.Equal(digits, new RewardItem(new RewardItemData { RewardGain = digits }).RewardGain.ToString());
        Assert.True(new RewardItem(new RewardItemData { RewardGain = "abc" }).RewardGain.IsZero());
    }

    /// <summary>
    /// The scatter is a percentage to both sides: 10 with 20 gives 8 to 12. With 100 around 2 the
    /// low end would be 0, but a gain is at least 1. With 25 around 10 the range of 7.5 to 12.5
    /// comes out as 8 to 12.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 8, 12)]
    [InlineData(2, 100, 1, 4)]
    [InlineData(10, 25, 8, 12)]
    public void A_chest_scatters_around_its_average(float average, int scatter, int low, int high)
    {
        var item = new ChestItemSettings { AverageValue = average, ScatterWeigth = scatter };
        var gains = Enumerable.Range(0, 2000)
            .Select(_ => GameDataHelper.CaclulateLootboxGain(item, null).ToInteger()).ToArray();
        Assert.Equal(low, gains.Min());
        Assert.InRange(gains.Max(), high - 1, high);
    }

    /// <summary>
    /// The middle is 1000 × 2 × 3 = 6000, and half of it to both sides gives 3000 to 9000. The
    /// margin of 100 is there because random draws seldom hit the very ends.
    /// </summary>
    [Fact]
    public void Chest_cash_scatters_to_both_sides_of_the_income()
    {
        var item = new ChestItemSettings { ScatterWeigth = 50 };
        var gains = Enumerable.Range(0, 2000)
            .Select(_ => GameDataHelper.CaclulateLootboxCashGain(item, new Currency(1000), 2, [3]).ToInteger()).ToArray();
        Assert.InRange(gains.Min(), 3000, 3100);
        Assert.InRange(gains.Max(), 8900, 9000);
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 3600)]
    [InlineData(4, 3600 * 3)]
    [InlineData(10, 3600 * 5)]
    public void Offline_cash_fades_with_the_tiers(int hours, int expected)
    {
        // Hours count from the moment of leaving, and the Divider is multiplied. At one cash a
        // second, 4 hours give 2 full hours and 2 halved ones, worth 3; 10 hours give 2 + 6 × 0.5
        // = 5, as nothing is earned after the eighth.
        OfflineSettings[] tiers = [new() { OfflineHours = 2, Divider = 1 }, new() { OfflineHours = 8, Divider = 0.5f }];
        var seconds = hours * 3600;
        Assert.Equal(new Currency(expected), GameDataHelper.CalculateOfflineCashByTime(new Currency(seconds), seconds, tiers));
    }

    /// <summary>
    /// Without a song the first two count with an income of 10000: 2.5 × 10000 and 2 × 10000. The
    /// plain cash reward stays at zero.
    /// </summary>
    [Fact]
    public void Before_the_first_song_only_daily_and_shop_cash_have_a_stand_in()
    {
        Assert.Equal(new Currency(25000), GameDataHelper.CalculateCurrencyDailyRewardGain(Currency.Zero, 2.5));
        Assert.Equal(new Currency(20000), GameDataHelper.CalculateCashByConcert(Currency.Zero, 2));
        Assert.Equal(Currency.Zero, GameDataHelper.CalculateCashReward(Currency.Zero, 2, []));
    }

    /// <summary>
    /// Two albums are not covered by the entry for 1, so the one for 3 sets the price. Beyond the
    /// last entry its price still holds.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 25)]
    [InlineData(5, 25)]
    public void Skipping_albums_takes_the_first_price_that_covers_them(int albums, double price) => Assert.Equal(
        price,
        GameDataHelper.CalculateAlbumsSkipPrice(albums, new GeneralConcertSettings
        {
            SkipAlbumsSettingses = [new() { AlbumsCount = 1, Price = 10 }, new() { AlbumsCount = 3, Price = 25 }],
        }));

    /// <summary>
    /// 119 seconds hold one whole step of 60, so the price is 5 + 1; rounding up would make it 7.
    /// </summary>
    [Fact]
    public void Skipping_the_wait_counts_whole_steps() => Assert.Equal(6, GameDataHelper.CalculateConcertSkipTimerPrice(
        119,
        new GeneralConcertSettings
        {
            SkipStartConcertTimeBasePrice = 5,
            SkipStartConcertTimePriceStep = 1,
            SkipStartConcertTimeStep = 60,
        }));

    /// <summary>
    /// The second argument of Multiply is the result for an empty list only. Merging never went
    /// below 0 here and rounds 0.26 to 0.3. Harvesting is not shortened below 0.5, yet a time that
    /// is already 0.2 is left alone.
    /// </summary>
    [Fact]
    public void Multipliers_join_by_their_own_rules()
    {
        Assert.Equal(3, MathHelper.Multiply([2, 0.5, 3], 0));
        Assert.Equal(7, MathHelper.Multiply([], 7));
        Assert.Equal(1.25f, MathHelper.GetResultMultiplier([0.5f, 0.5f]));
        Assert.Equal(0.25f, MathHelper.GetInvertResultMultiplier([0.5f, 0.5f]));
        Assert.Equal(0, MathHelper.MergeMultipliers([0.5f], [2f]));
        Assert.Equal(0.3, MathHelper.MergeMultipliers([0.26f], []));
        Assert.Equal(new Currency(750), MathHelper.GetFinalIncomeByMultipliers(new Currency(1000), [], [0.25f]));
        Assert.Equal(0.5f, MathHelper.GetFinalHarvestingTime(10, [0.999f]));
        Assert.Equal(0.2f, MathHelper.GetFinalHarvestingTime(0.2f, []));
    }
}
