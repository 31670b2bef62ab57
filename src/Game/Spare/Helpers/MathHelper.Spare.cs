/*
 * Combines multipliers and works out costs, incomes and harvest times without keeping any state.
 * GetResultMultiplier joins gains into one fraction above 1, and GetInvertResultMultiplier tells
 * what is left after reductions; the other formulas with lists of multipliers build on these two.
 * Base methods raise a modifier to the power of a number, and the matching Final methods then
 * apply the multipliers. Fractions are expected throughout, so 0.5 stands for fifty percent.
 */
namespace Korvalith.Game.Data.Formulas;

public static partial class MathHelper
{
    /// <summary>Joins gains: two of a half make one and a quarter.</summary>
    public static float GetResultMultiplier(IEnumerable<float>? multipliers) =>
        (multipliers ?? []).Aggregate(1f, (product, multiplier) => product * (1 + multiplier)) - 1;

    /// <summary>What reductions leave: two of a half leave a quarter.</summary>
    public static float GetInvertResultMultiplier(IEnumerable<float>? multipliers) =>
        (multipliers ?? []).Aggregate(1f, (product, multiplier) => product * (1 - multiplier));

    /// <summary>
    /// Yields the net gain as a fraction, not the whole factor. Two increases of 0.5 make a factor
    /// of 2.25; a decrease of 0.2 takes 0.45 from it, and minus 1 that leaves 0.8.
    /// </summary>
    public static double MergeMultipliers(IEnumerable<float>? increased, IEnumerable<float>? decreased)
    {
        var increase = GetResultMultiplier(increased) + 1;
        // The joined decreases may exceed 1, so they are capped there; at the cap nothing of the
        // increase is left.
        var decrease = Math.Clamp(GetResultMultiplier(decreased), 0f, 1f);
        // A net loss is reported as 0, so a result below zero can't reach the caller.
        return RoundToTenth((double)Math.Clamp(increase - increase * decrease - 1, 0f, float.MaxValue));
    }

    public static Currency GetFinalIncomeByMultipliers(
        Currency baseIncome, IEnumerable<float>? increaseMultipliers, IEnumerable<float>? decreaseMultipliers)
    {
        var increase = GetResultMultiplier(increaseMultipliers);
        if (increase < 1)
        {
            increase += 1;
        }
        return baseIncome * (increase - GetResultMultiplier(decreaseMultipliers) * increase);
    }

    public static Currency GetBuildingPurchaseCost(float purchasePrice) => new(purchasePrice);

    /// <summary>
    /// Grows by a constant factor: upgrade number 0 costs the purchase price itself, and a price of
    /// 100 with a modifier of 1.5 costs 225 at number 2.
    /// </summary>
    public static Currency GetBaseBuildingUpgradeCost(float purchasePrice, float upgradeCostModifier, int upgradeNumber) =>
        new(MathF.Pow(upgradeCostModifier, upgradeNumber) * purchasePrice);

    public static Currency GetBaseMinigameUpgradeCost(float purchasePrice, float upgradeCostModifier, int upgradeNumber) =>
        GetBaseBuildingUpgradeCost(purchasePrice, upgradeCostModifier, upgradeNumber);

    /// <summary>
    /// Each multiplier is a discount on what the others leave: 0.2 and 0.5 bring a price of 100
    /// down to 40. Null or an empty list leaves the price unchanged.
    /// </summary>
    public static Currency GetFinalBuildingUpgradeCost(Currency basePrice, IEnumerable<float>? multipliers) =>
        basePrice * GetInvertResultMultiplier(multipliers);

    public static Currency GetBaseBuildingIncome(
        float baseIncomePerSec, float incomeModifier, int buildingNumber, float harvestTime, int upgradeNumber)
    {
        // The modifier is raised to the building's number, so building 0 earns its plain income
        // per second times the harvest time.
        var income = Math.Pow(incomeModifier, buildingNumber) * baseIncomePerSec * harvestTime;
        // Upgrades add up and don't compound: each adds the base income once more, so number 3
        // gives four times the base.
        return new Currency(income + income * upgradeNumber);
    }

    public static Currency GetFinalBuildingIncome(Currency baseIncome, IEnumerable<float>? multipliers) =>
        baseIncome + baseIncome * GetResultMultiplier(multipliers);

    /// <summary>Reductions leave at least a hundredth of the time, and never less than half a second.</summary>
    public static float GetFinalHarvestingTime(float baseHarvestingTime, IReadOnlyCollection<float>? multipliers)
    {
        // Without reductions the time is just rounded to a tenth, and the half-second minimum
        // below isn't applied.
        if (multipliers is null || multipliers.Count == 0)
        {
            return RoundToTenth(baseHarvestingTime);
        }

        // A single reduction of 1 would leave no time at all; the lower bound turns that into a
        // hundredth. A base of 200 seconds then becomes 2.
        var left = Math.Clamp(GetInvertResultMultiplier(multipliers), 0.01f, 1f);
        return Math.Max(RoundToTenth(left * baseHarvestingTime), 0.5f);
    }

    /// <summary>
    /// MathF.Round takes a half to the even neighbour, so 2.5 points become 2 and 3.5 become 4. The
    /// other rounded results here follow the same rule.
    /// </summary>
    public static float GetFactionPointsCount(float harvestTime, int timeToGenerateFactionPoint) =>
        MathF.Round(harvestTime / timeToGenerateFactionPoint);

    public static float GetTotalSoftIncome(
        float totalSoftCurrencyIcomePerSecond, int specialBuildingHarvestTime, float specialBuildingSoftCurrencyModifier) =>
        MathF.Round(specialBuildingHarvestTime * totalSoftCurrencyIcomePerSecond * specialBuildingSoftCurrencyModifier);

    public static int GetFactionCurrencyHarvestingIncome(
        int sumAllFactionPointsCount, int specialBuildingFactionPointsModifier) =>
        (int)MathF.Round((float)sumAllFactionPointsCount * specialBuildingFactionPointsModifier);

    public static float GetSoftCurrencyByTapping(
        float totalSoftIncomePerSecond, float specialBuildingSoftCurencyTappingModifier) =>
        MathF.Round(totalSoftIncomePerSecond * specialBuildingSoftCurencyTappingModifier);

    public static float GetFactionCurrencyByTapping(
        float sumAllFactionPointsCount, float specialBuildingFactionPointsTappingModifier) =>
        MathF.Round(sumAllFactionPointsCount * specialBuildingFactionPointsTappingModifier);

    /// <summary>
    /// The cast to float comes before the division, which would otherwise cut off the fraction: 260
    /// by 100 gives 2.6 and so 3 points, not 2.
    /// </summary>
    public static int GetPrestigePointCount(int amountOfSoftCurrency, int amountOfSoftCurrencyPerPrestige) =>
        (int)MathF.Round((float)amountOfSoftCurrency / amountOfSoftCurrencyPerPrestige);

    public static int GetItemUnlockPrice(int baseUnlockPrice, float itemPriceModifier, int itemNumber) =>
        (int)MathF.Round(MathF.Pow(itemPriceModifier, itemNumber) * baseUnlockPrice);

    public static int GetItemUpgradePrice(int baseItemPrice, float baseItemUpgradeCost, int upgradeNumber) =>
        (int)MathF.Round(MathF.Pow(baseItemUpgradeCost, upgradeNumber) * baseItemPrice);

    /// <summary>
    /// The 1 is added before rounding, so the result is a whole factor: 4 upgrades of 0.25 give 2.
    /// </summary>
    public static float GetItemBonusModifier(float itemBonusModifier, int upgradeNumber) =>
        MathF.Round(upgradeNumber * itemBonusModifier + 1);

    private static float RoundToTenth(float value) => MathF.Round(value * 10) / 10;
}
