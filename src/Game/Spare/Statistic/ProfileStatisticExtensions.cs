/*
 * Reads, adds and divides amounts that are saved as text.
 */
using System.Globalization;
using System.Numerics;

namespace Korvalith.Game.Profile.Statistic;

public static class ProfileStatisticExtensions
{
    /// <summary>
    /// Null, empty or fractional text such as "1.5" gives zero instead of an exception.
    /// </summary>
    public static BigInteger ToBigInteger(this string? text) =>
        BigInteger.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : BigInteger.Zero;

    public static BigInteger Sum(this IEnumerable<string?> texts) => texts.Aggregate(BigInteger.Zero, (sum, text) => sum + text.ToBigInteger());

    /// <summary>
    /// Converted before dividing, as whole-number division would turn 7 / 10 into 0.
    /// </summary>
    public static float ToProgress(this BigInteger value, BigInteger divider) => value.IsZero || divider.IsZero ? 0 : (float)((double)value / (double)divider);
}
