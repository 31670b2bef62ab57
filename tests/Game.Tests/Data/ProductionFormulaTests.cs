/*
 * Pins the numbers of the economy formulas in GameDataHelper: prices, incomes, hype targets and
 * bonuses. Most amounts are held in thousandths, which Units produces and a division by 1000
 * undoes; prestige prices and the critical-hit bonus are plain amounts. Exact results are compared
 * where the formula cuts to whole units, ranges where it ends in a power curve.
 */
namespace Korvalith.Game.Tests.Data;

public class ProductionFormulaTests
{
    /// <summary>
    /// The price is 4 times the sum of the powers of 1.07, beginning at level + 1, and is cut at
    /// the end. Ten levels from level 1 cost 4 × (1.07² + … + 1.07¹¹) ≈ 63.27, so 63.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 4)]
    [InlineData(1, 1, 4)]
    [InlineData(1, 10, 63)]
    [InlineData(9, 10, 108)]
    public void Upgrade_prices_grow_with_every_level(int level, int count, int units) =>
        Assert.Equal(Units(units), GameDataHelper.CalculateInstrumentUpgradePrice(1.07, 4, level, count));

    /// <summary>
    /// The count is based on the uncut price: the first level costs 4.28, so a wallet of 4 buys
    /// none although the shown price is 4. Fifteen levels need about 107.6 and sixteen about 119.4,
    /// so 109 buys fifteen.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(109, 15)]
    public void The_wallet_pays_for_as_many_levels_as_it_can(int cash, int levels)
    {
        var affordable = GameDataHelper.CalculateInstrumentMaxUpgradeTimes(1.07, 4, 0, Units(cash));
        Assert.Equal(levels, affordable);
        Assert.True(GameDataHelper.CalculateInstrumentUpgradePrice(1.07, 4, 0, affordable) <= Units(cash));
    }

    [Fact]
    public void Whole_units_are_cut_where_the_formula_says()
    {
        Assert.Equal(Units(13), GameDataHelper.CalculateInstrumentPurchasePrice(12.96));
        Assert.Equal(Units(12), GameDataHelper.CalculateInstrumentPurchasePrice(12.94));
        // The base of 1.9 is cut to 1 before the multiplier of 2 applies. Income instead keeps its
        // fraction: 1.5 × 10 × 2 × 1.5 = 45, and null multipliers count as none.
        Assert.Equal(Units(2), GameDataHelper.CalculateInstrumentTapPower(1.9, [2]));
        Assert.Equal(Units(45), GameDataHelper.CalculateInstrumentIncome(1.5, 10, [2, 1.5]));
        Assert.Equal(Units(15), GameDataHelper.CalculateInstrumentIncome(1.5, 10, null));
    }

    /// <summary>
    /// Level 10 must reach 40 times the base, 60 × 40 = 2400. The levels between follow a curve,
    /// hence the tolerance of one percent.
    /// </summary>
    [Theory]
    [InlineData(1, 60)]
    [InlineData(2, 68)]
    [InlineData(10, 2400)]
    public void Manager_income_climbs_from_the_base_by_the_set_distance(int level, int units)
    {
        var income = GameDataHelper.CalculateManagerIncome(60, 1.05, level, 10, 40, [1]);
        Assert.InRange(income.ToDouble() / 1000, units * 0.99, units * 1.01);
    }

    /// <summary>
    /// The table ends at level 1 with 1000, and 100 levels later the target meets the anchor of
    /// 1,000,000, a factor of 1000. With 302 as the third argument, levels 401 and 5000 give the
    /// same target, the one 300 levels past the table: 1000 × 1000³ = 1e12. A level below zero
    /// takes the first entry.
    /// </summary>
    [Theory]
    [InlineData(-1, 100)]
    [InlineData(1, 1000)]
    [InlineData(101, 1_000_000)]
    [InlineData(401, 1_000_000_000_000)]
    [InlineData(5000, 1_000_000_000_000)]
    public void Past_the_table_the_hype_target_grows_through_the_anchor(int level, double units)
    {
        ConcertSettings[] concerts = [new() { RequiredHype = 100 }, new() { RequiredHype = 1000 }];
        var target = GameDataHelper.CalculateConcertTargetValue(concerts, 1_000_000, level > 200 ? 302 : 400, level);
        Assert.InRange(target.ToDouble() / 1000, units * 0.999999, units * 1.000001);
    }

    /// <summary>
    /// Start plus step times count, with a result of zero replaced by 1, since it serves as a
    /// factor: -1 + 0.5 × 2 = 0 gives 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5, 0, 1)]
    [InlineData(-1, 0.5, 2, 1)]
    [InlineData(1, 0.5, 2, 2)]
    public void Accumulated_bonuses_never_come_to_nothing(double start, double step, int count, double expected) =>
        Assert.Equal(expected, GameDataHelper.CalculateAccumulatingBonusValue(start, step, count));

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(1, 20)]
    [InlineData(7, 30)]
    public void The_last_prestige_price_serves_all_later_levels(int level, int price) =>
        Assert.Equal(new Currency(price), GameDataHelper.CalculatePrestigeItemUpgradePrice([10, 20, 30], level));

    [Fact]
    public void The_next_manager_step_names_its_cards()
    {
        // The ladder is out of order and names level 3 twice; the first entry of the next level
        // wins. Past the last step the answer is 0.
        ManagerUpgradeSettings[] ladder =
            [new() { Level = 5, CardsAmount = 50 }, new() { Level = 3, CardsAmount = 30 }, new() { Level = 3, CardsAmount = 31 }];
        Assert.Equal(30, GameDataHelper.CalculateManagerMaxExperianceNumber(ladder, 2));
        Assert.Equal(0, GameDataHelper.CalculateManagerMaxExperianceNumber(ladder, 5));
    }

    [Fact]
    public void A_milestone_shows_what_it_adds()
    {
        var instrument = new InstrumentSettings
        {
            BaseIncomeOverPeriod = 3,
            TapPower = 5,
            LevelBonus = [new() { BonusLevel = 10, BonusId = "a" }, new() { BonusLevel = 25, BonusId = "a" }],
        };
        AccumulatingBonusSettings[] accumulating =
        [
            new() { Id = "InstrumentsIncomeMultiplier", BaseValue = 1, BonusStep = 1 },
            new() { Id = "InstrumentsIncomeTapMultiplier", BaseValue = 1, BonusStep = 2 },
        ];

        // The bonus belongs to level 25, the second milestone of "a". Its multiplier is 1 + 2 × 1
        // = 3 there, against 2 at level 24, and the difference of both incomes is 225 - 144 = 81.
        // For taps the multiplier goes from 3 to 5, which adds 5 × 2 = 10.
        Assert.Equal(Units(3 * 25 * 3 - 3 * 24 * 2), Delta(BonusTypes.IncomeMultiplier, accumulating));
        Assert.Equal(Units(10), Delta(BonusTypes.IncomeTapMultiplier, accumulating));
        Assert.Equal(Currency.Zero, Delta(BonusTypes.IncomeMultiplier, []));
        // A critical hit is given as a plain percentage, 1.5 as 150, without the factor of Units.
        Assert.Equal(new Currency(150), Delta(BonusTypes.CriticalHit, accumulating));

        Currency Delta(BonusTypes type, AccumulatingBonusSettings[] settings) => GameDataHelper.GetDeltaBonusValue(
            new InstrumentBonuses
            {
                UpgradeCategory = UpgradeCategories.Instruments,
                Bonus = new BonusSettings { BonusType = type, BonusValue = 1.5 },
            },
            instrument, instrument.LevelBonus[1], [], settings);
    }

    private static Currency Units(int units) => new Currency(units) * 1000;
}
