/*
 * Calculates with amounts that sit in a long while _large is null and are otherwise reached as a
 * BigInteger through Value. Sums, differences and products of two amounts try the long first and
 * repeat the work on Value when the result doesn't fit. Whole division ends in Quotient, which
 * Div(Currency) shields from a zero divisor. Ratios, roots, logarithms and fractional powers start
 * from Approximate, with Ratio and Power settling the special cases.
 */
using System.Numerics;

namespace Korvalith.Game.Data.Currencies;

/// <summary>
/// Whole numbers are exact. A floating operand takes the amount through double precision and back, except where it is
/// added or subtracted: then it is made whole first, so that the amount keeps all its digits.
/// </summary>
public readonly partial struct Currency
{
    public static explicit operator Currency(int value) => new(value);
    public static explicit operator Currency(double value) => new(value);

    public static Currency operator +(Currency a, Currency b)
    {
        if (a._large is null && b._large is null)
        {
            var sum = unchecked(a._small + b._small);
            // The sum has wrapped only if its sign differs from the signs of both operands.
            // long.MaxValue + 1 wraps to long.MinValue, both XORs turn negative, and the addition
            // is done again on Value.
            if (((a._small ^ sum) & (b._small ^ sum)) >= 0)
            {
                return new Currency(sum);
            }
        }
        return new Currency(a.Value + b.Value);
    }

    public static Currency operator -(Currency a, Currency b)
    {
        if (a._large is null && b._large is null)
        {
            var difference = unchecked(a._small - b._small);
            // A difference can wrap only when the operands differ in sign, and then its sign
            // differs from that of a: long.MinValue - 1 wraps to a positive number and takes the
            // wide path.
            if (((a._small ^ b._small) & (a._small ^ difference)) >= 0)
            {
                return new Currency(difference);
            }
        }
        return new Currency(a.Value - b.Value);
    }

    public static Currency operator *(Currency a, Currency b)
    {
        if (a._large is null && b._large is null)
        {
            var high = Math.BigMul(a._small, b._small, out var low);
            // The product fits a long when the upper half merely repeats the sign bit of the
            // lower: -2 * 3 gives low -6 and high -1, while 2^32 * 2^32 gives low 0 and high 1.
            if (high == low >> 63)
            {
                return new Currency(low);
            }
        }
        return new Currency(a.Value * b.Value);
    }

    /// <summary>
    /// Subtracting from zero brings the overflow check along, so the negative of long.MinValue
    /// becomes a large amount instead of wrapping.
    /// </summary>
    public static Currency operator -(Currency a) => Zero - a;

    public static Currency operator *(Currency a, long b) => a * new Currency(b);
    public static Currency operator +(Currency a, long b) => a + new Currency(b);
    public static Currency operator -(Currency a, long b) => a - new Currency(b);
    public static Currency operator -(int a, Currency b) => new Currency(a) - b;
    /// <summary>
    /// Drops the remainder toward zero, so -7 / 2 is -3; a zero divisor throws here, unlike in
    /// Div(Currency).
    /// </summary>
    public static Currency operator /(Currency a, long b) => a.Quotient(new Currency(b));

    public static Currency operator +(Currency a, float b) => a + new Currency(ToWhole(b));
    public static Currency operator -(Currency a, float b) => a - new Currency(ToWhole(b));
    /// <summary>
    /// A double loses its fraction, where a float is rounded: 2.9 takes away 2, but 2.9f takes away
    /// 3. NaN and infinities throw.
    /// </summary>
    public static Currency operator -(Currency a, double b) => a - new Currency(new BigInteger(b));

    public static Currency operator +(Currency a, double b) => new(a.Approximate() + b);
    public static Currency operator *(Currency a, float b) => a * (double)b;
    public static Currency operator *(Currency a, double b) => new(a.Approximate() * b);
    public static Currency operator /(Currency a, float b) => a.Div((double)b);
    public static float operator /(Currency a, double b) => (float)Ratio(a.Approximate(), b);
    /// <summary>
    /// Two amounts give their ratio, not a whole quotient: 7 / 2 is 3.5 here and 3 with Div.
    /// </summary>
    public static double operator /(Currency a, Currency b) => Ratio(a.Approximate(), b.Approximate());

    public static bool operator ==(Currency a, Currency b) => a.Equals(b);
    public static bool operator !=(Currency a, Currency b) => !a.Equals(b);
    public static bool operator >(Currency a, Currency b) => a.CompareTo(b) > 0;
    public static bool operator >=(Currency a, Currency b) => a.CompareTo(b) >= 0;
    public static bool operator <(Currency a, Currency b) => a.CompareTo(b) < 0;
    public static bool operator <=(Currency a, Currency b) => a.CompareTo(b) <= 0;

    public static bool operator >(Currency a, float b) => a > new Currency((int)b);
    public static bool operator >=(Currency a, float b) => a >= new Currency((int)b);
    public static bool operator <(Currency a, float b) => a < new Currency((int)b);
    public static bool operator <=(Currency a, float b) => a <= new Currency((int)b);
    public static bool operator >(float a, Currency b) => b < a;
    public static bool operator >=(float a, Currency b) => b <= a;
    public static bool operator <(float a, Currency b) => b > a;
    public static bool operator <=(float a, Currency b) => b >= a;

    public static Currency Abs(Currency amount) => amount.IsNegative ? -amount : amount;

    /// <summary>
    /// The upper bound is tested first and crossed bounds don't throw: with min 10 and max 5, 7
    /// becomes 5 and 3 becomes 10.
    /// </summary>
    public static Currency Clamp(Currency value, Currency min, Currency max) =>
        value > max ? max : ClampMin(value, min);

    public static Currency ClampMin(Currency value, Currency min) => value < min ? min : value;

    public static Currency ClampMax(Currency value, Currency max) => value > max ? max : value;

    /// <summary>The whole quotient; dividing by nothing gives 1.</summary>
    public Currency Div(Currency other) => other.IsZero() ? One : Quotient(other);

    public Currency Div(double divisor) => new(Ratio(Approximate(), divisor));

    public Currency MultAndRoundUp(double factor) => new(Math.Ceiling(Approximate() * factor));

    public Currency MultAndRoundUp(Currency factor) => MultAndRoundUp(factor.Approximate());

    /// <summary>
    /// Halves go to the even neighbour: 5 * 0.5 gives 2, and 7 * 0.5 gives 4.
    /// </summary>
    public Currency MultAndRound(double factor) => new(Math.Round(Approximate() * factor));

    /// <summary>
    /// Stays exact at any size, but a negative exponent throws; an exponent typed as double picks
    /// the approximate overload instead.
    /// </summary>
    public Currency Pow(int exponent) => new(BigInteger.Pow(Value, exponent));

    public Currency Pow(double exponent) => new(PowDouble(exponent));

    public Currency PowAndRoundUp(double exponent) => new(Math.Ceiling(PowDouble(exponent)));

    public Currency PowFloor(double exponent) => new(Math.Floor(PowDouble(exponent)));

    public double PowDouble(double exponent) => Power(Approximate(), exponent);

    public static Currency Pow(double value, Currency power) => new(Power(value, power.Approximate()));

    public static Currency Pow(double value, int power) => new(Power(value, power));

    public Currency Sqrt() => new(Math.Sqrt(Approximate()));

    public Currency Log() => new(Math.Log(Approximate()));

    public static Currency Log(Currency amount, double @base) =>
        new(Ratio(Math.Log(amount.Approximate()), Math.Log(@base)));

    private Currency Quotient(Currency divisor)
    {
        // long.MinValue / -1 is one more than a long can hold and would throw, so that pair is
        // divided as BigInteger.
        var overflows = _small == long.MinValue && divisor._small == -1;
        return _large is null && divisor._large is null && !overflows
            ? new Currency(_small / divisor._small)
            : new Currency(BigInteger.Divide(Value, divisor.Value));
    }

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    private static int ToWhole(float value) => (int)MathF.Round(value);

    /// <summary>A division by zero has no value at all, not even an infinite one.</summary>
    private static double Ratio(double dividend, double divisor) => divisor == 0 ? double.NaN : dividend / divisor;

    /// <summary>A fractional power of a negative value keeps the real part of the complex result.</summary>
    private static double Power(double value, double exponent)
    {
        // Tested before the zero base, so that 0 to the power 0 is 1.
        if (exponent == 0)
        {
            return 1;
        }
        // Holds for negative exponents too, where Math.Pow would give infinity.
        if (value == 0)
        {
            return 0;
        }
        // For -8 and 1/3 this is 2 * cos(60°), about 1 and not -2; for -2 and 3 the cosine is -1,
        // which gives -8.
        return value > 0 ? Math.Pow(value, exponent) : Math.Pow(-value, exponent) * Math.Cos(exponent * Math.PI);
    }
}
