/*
 * Pins how Currency, a whole amount of unbounded size, is built from text and floating-point
 * numbers and how it calculates, compares and converts back. Exact operations are checked against
 * BigInteger, and conversions to double against double.Parse. The remaining tests fix conventions
 * a caller can't guess: which inputs become zero, where a value is capped, and how a fraction is
 * rounded, which differs between float and double operands. The two static amounts supply the
 * cases at and beyond the edge of double.
 */
using System.Globalization;
using System.Numerics;

namespace Korvalith.Game.Tests.Data;

public class CurrencyTests
{
    /// <summary>
    /// Ten to the power of 400, while double ends near 1.8e308, so any path through double has to
    /// cap it.
    /// </summary>
    private static readonly Currency Huge = new("1" + new string('0', 400));
    private static readonly Currency LargestDouble = new(new BigInteger(double.MaxValue));

    /// <summary>
    /// A text counts as a whole or not at all: "12x" and "1.5" give 0 instead of their leading
    /// digits. Outer spaces and a sign are accepted, and the last case is long.MaxValue + 1, so it
    /// needs more than 64 bits.
    /// </summary>
    [Theory]
    [InlineData(null, "0")]
    [InlineData("", "0")]
    [InlineData("abc", "0")]
    [InlineData("12x", "0")]
    [InlineData("1.5", "0")]
    [InlineData(" -15 ", "-15")]
    [InlineData("+9223372036854775808", "9223372036854775808")]
    public void Text_is_read_as_a_whole_number_or_as_nothing(string? text, string expected) =>
        Assert.Equal(expected, new Currency(text).ToString());

    [Fact]
    public void A_373_digit_text_reads_back_exactly()
    {
        var digits = string.Concat(Enumerable.Repeat("9071", 94))[..373];
        Assert.Equal(digits, new Currency(digits).ToString());
        Assert.Equal("-" + digits, (-new Currency(digits)).ToString());
    }

    /// <summary>
    /// Rounding to one decimal comes before the cut: 2.95 becomes 3.0 and then 3, while 0.949
    /// becomes 0.9 and then 0. The last literal is 2^53 + 1, which double can't hold, so it is
    /// already 9007199254740992 before Currency sees it.
    /// </summary>
    [Theory]
    [InlineData(2.95, 3)]
    [InlineData(2.85, 2)]
    [InlineData(0.95, 1)]
    [InlineData(0.949, 0)]
    [InlineData(99.95, 100)]
    [InlineData(-0.5, 0)]
    [InlineData(-2.96, -3)]
    [InlineData(double.NaN, 0)]
    [InlineData(9007199254740993.0, 9007199254740992)]
    public void A_double_is_rounded_to_one_decimal_and_cut(double value, long expected) =>
        Assert.Equal(new Currency(expected), new Currency(value));

    [Fact]
    public void Infinities_become_the_largest_finite_number()
    {
        Assert.Equal(LargestDouble, new Currency(double.PositiveInfinity));
        // The cap drops the sign: negative infinity gives the positive limit too. A float infinity
        // stops at float.MaxValue instead of double's limit.
        Assert.Equal(LargestDouble, new Currency(double.NegativeInfinity));
        Assert.Equal(new Currency(new BigInteger(float.MaxValue)), new Currency(float.NegativeInfinity));
        Assert.Equal(309, new Currency(double.MaxValue).ToString().Length);
    }

    [Fact]
    public void An_amount_beyond_the_double_range_is_capped()
    {
        Assert.Equal(LargestDouble, Huge * 2.0);
        Assert.Equal(LargestDouble, Huge * -2.0);
        Assert.Equal(Currency.Zero, Huge * 0.0);
        Assert.Equal(double.MaxValue, Huge.ToDouble());
        Assert.Equal(double.MaxValue, (-Huge).ToDouble());
    }

    [Fact]
    public void Exact_arithmetic_agrees_with_big_integers_around_every_width()
    {
        // The edges surround the limits of int and long. 3037000500 is the smallest whole number
        // whose square exceeds long.MaxValue, so its products test the step to a wider number.
        BigInteger[] edges =
        [
            0, 1, -1, 3, -1000, int.MaxValue, long.MaxValue, long.MinValue, long.MaxValue - 1, (BigInteger)long.MaxValue + 1,
            (BigInteger)long.MinValue - 1, 3037000500, -3037000500, BigInteger.Pow(10, 60), -BigInteger.Pow(7, 130),
        ];
        foreach (var a in edges)
        {
            foreach (var b in edges)
            {
                Currency x = new(a), y = new(b);
                Assert.Equal(a + b, (x + y).Value);
                Assert.Equal(a - b, (x - y).Value);
                Assert.Equal(a * b, (x * y).Value);
                // Div answers 1 for a zero divisor and otherwise cuts towards zero. The pair
                // long.MinValue and -1 gives 2^63, one more than long can hold.
                Assert.Equal(b.IsZero ? 1 : BigInteger.Divide(a, b), x.Div(y).Value);
                Assert.Equal(a.CompareTo(b), x.CompareTo(y));
                Assert.Equal(a == b, x == y);
                // A sum that shrinks back into the range of long, such as (long.MaxValue + 1) +
                // (-1), must equal the same amount built directly.
                Assert.Equal(new Currency(a + b), x + y);
            }
        }
    }

    [Fact]
    public void A_large_amount_converts_to_the_nearest_double()
    {
        // 2^53 + 1 needs 54 bits, so it lies exactly between two doubles, and the shift keeps it
        // there at a large scale. The tie goes to the even neighbour, while one more or one less
        // must tip it up or down.
        var tie = (BigInteger.Pow(2, 53) + 1) << 400;
        foreach (var value in new[] { tie, tie + 1, tie - 1, -tie - 1, BigInteger.Pow(10, 300), BigInteger.Pow(3, 600) })
            Assert.Equal(double.Parse(value.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture), new Currency(value).ToDouble());
    }

    [Fact]
    public void Division_by_zero_depends_on_the_divisor()
    {
        // The type of the zero decides the result: float gives zero, double and Currency give NaN,
        // long throws. Div avoids NaN, with zero for a double and one for a Currency.
        var seven = new Currency(7);
        Assert.Equal(Currency.Zero, seven / 0.0f);
        Assert.Equal(Currency.Zero, seven.Div(0.0));
        Assert.True(float.IsNaN(seven / 0.0));
        Assert.True(double.IsNaN(seven / Currency.Zero));
        Assert.Equal(Currency.One, seven.Div(Currency.Zero));
        Assert.Throws<DivideByZeroException>(() => seven / 0L);
    }

    [Fact]
    public void An_absent_amount_compares_false_in_every_direction()
    {
        Currency? absent = null;
        Currency? present = Currency.One;
        Assert.False(present > absent || present >= absent || present < absent || present <= absent);
        Currency? other = null;
        // Even two absent amounts aren't >= each other, so "not less" must not be read as "greater
        // or equal".
        Assert.False(absent > other || absent >= other || absent < other || absent <= other);
    }

    [Fact]
    public void A_float_is_cut_for_comparing_and_rounded_for_adding()
    {
        // For comparing, 5.9f is cut to 5, which makes five >= 5.9f true, and 0.5f is cut to 0, so
        // zero isn't below it.
        var five = new Currency(5);
        Assert.False(five > 5.9f);
        Assert.True(five >= 5.9f);
        Assert.False(Currency.Zero < 0.5f);
        Assert.True(5.9f <= five);
        Assert.Equal(new Currency(3_000_000_005), five + 3_000_000_000);
        // The float operand is rounded to even before the sum: 2.5 becomes 2 and gives 7, 3.5
        // becomes 4 and gives 9. Rounding the sum 8.5 instead would give 8. A double is cut, so 5
        // - 3.9 is 5 - 3.
        Assert.Equal(new Currency(7), five + 2.5f);
        Assert.Equal(new Currency(9), five + 3.5f);
        Assert.Equal(new Currency(1), five - 3.5f);
        Assert.Equal(new Currency(2), five - 3.9);
        Assert.Equal(Huge, Huge + 1f - 1f);
    }

    /// <summary>
    /// 5 × 0.5 = 2.5 lies halfway and goes to the even 2, or up to 3; 7 × 0.5 = 3.5 gives 4 both
    /// ways.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5, 2, 3)]
    [InlineData(7, 0.5, 4, 4)]
    [InlineData(5, 0.1, 0, 1)]
    public void Products_round_to_even_or_up(int amount, double factor, int rounded, int roundedUp)
    {
        Assert.Equal(new Currency(rounded), new Currency(amount).MultAndRound(factor));
        Assert.Equal(new Currency(roundedUp), new Currency(amount).MultAndRoundUp(factor));
    }

    /// <summary>
    /// The square root of -4 is 2i, whose real part is 0. Zero to the power of -1 gives 0, not the
    /// cap that stands for infinity elsewhere.
    /// </summary>
    [Theory]
    [InlineData(0, 0.0, 1)]
    [InlineData(0, -1.0, 0)]
    [InlineData(9, 0.5, 3)]
    [InlineData(-2, 3.0, -8)]
    [InlineData(-4, 0.5, 0)]
    public void Powers_follow_the_real_part(int amount, double exponent, int expected) =>
        Assert.Equal(new Currency(expected), new Currency(amount).Pow(exponent));

    [Fact]
    public void Roots_and_logarithms_of_impossible_amounts_stay_amounts()
    {
        Assert.Equal(new Currency(12), new Currency(144).Sqrt());
        Assert.Equal(Currency.Zero, new Currency(-4).Sqrt());
        // The logarithm of zero is negative infinity, which turns into the positive cap like any
        // other infinity.
        Assert.Equal(LargestDouble, Currency.Zero.Log());
        Assert.Equal(new Currency(3), Currency.Log(new Currency(1000), 10));
    }

    [Fact]
    public void Only_amounts_that_fit_become_integers()
    {
        Assert.Equal(-5, new Currency(-5).ToInteger());
        Assert.Throws<OverflowException>(() => new Currency(1L << 31).ToInteger());
        Assert.Throws<OverflowException>(() => Huge.ToInteger());
    }
}
