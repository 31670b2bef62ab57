namespace Korvalith.Game.Data.Formulas;

/// <summary>Arithmetic over lists of multipliers, and spare formulas for the prices and incomes of buildings and items.</summary>
public static partial class MathHelper
{
    /// <summary>The product of all multipliers, or the default where there are none.</summary>
    public static double Multiply(IEnumerable<double>? multipliers, double defaultValue)
    {
        if (multipliers is null)
        {
            return defaultValue;
        }

        var product = 1.0;
        var any = false;
        foreach (var multiplier in multipliers)
        {
            product *= multiplier;
            any = true;
        }
        return any ? product : defaultValue;
    }

    /// <summary>How many milestones a building has reached.</summary>
    public static int GetBuildingMilestone(int upgradeNumber, int[] buildingMilestoneLevels) =>
        buildingMilestoneLevels.Count(level => level <= upgradeNumber);

    internal static double RoundToTenth(double value) => Math.Round(value * 10) / 10;
}
