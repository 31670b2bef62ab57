/*
 * Picks an index from an array of weights. Both methods draw a number and walk a running total
 * until the draw falls inside an entry's stretch; whole numbers are drawn up to the sum, fractions
 * up to 1 with the weights divided by the sum. A draw that matches no stretch logs a warning and
 * is replaced by an even draw over the indexes.
 */
using Korvalith.Engine;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <summary>Draws an index by weight. A draw on the border of two candidates goes to the earlier one.</summary>
    public static int GetRandomIndexByInt(this int[] weights)
    {
        var sum = weights.Sum();
        if (weights.Length == 1 || sum == 0)
        {
            return 0;
        }

        // The + 1 lets the draw reach the sum: weights 1 and 3 give 0 to 4, where 0 and 1 pick
        // index 0 and the rest index 1.
        var draw = SharedRandom.Range(0, sum + 1);
        var total = 0;
        for (var index = 0; index < weights.Length; index++)
        {
            if (draw >= total && draw <= total + weights[index])
            {
                return index;
            }
            total += weights[index];
        }

        PlatformLog.Warning($"GetRandomIndexByInt error with random value {draw} and weights {weights.Log()}");
        return SharedRandom.Range(0, weights.Length);
    }

    /// <inheritdoc cref="GetRandomIndexByInt"/>
    public static int GetRandomIndexByFloat(this float[] weights)
    {
        var sum = weights.Sum();
        if (weights.Length == 1 || Math.Abs(sum) < GameConstants.THRESHOLD)
        {
            return 0;
        }

        var draw = SharedRandom.Range(0f, 1f);
        var total = 0f;
        for (var index = 0; index < weights.Length; index++)
        {
            // The last stretch ends at exactly 1, so rounding in the shares can't leave a high
            // draw unmatched.
            var end = index == weights.Length - 1 ? 1 : total + weights[index] / sum;
            if (draw >= total && draw <= end)
            {
                return index;
            }
            total = end;
        }

        PlatformLog.Warning($"GetRandomIndexByFloat error with random value {draw} and weights {weights.Log()}");
        return SharedRandom.Range(0, weights.Length);
    }
}
