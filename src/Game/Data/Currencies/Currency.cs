using System.Globalization;
using System.Numerics;

namespace Korvalith.Game.Data.Currencies;

/// <summary>
/// An exact whole amount of any size. Amounts that fit in 64 bits live in the value itself and never touch the heap;
/// larger ones share an immutable big integer. An absent amount (<c>null</c>) compares false with everything.
/// </summary>
public readonly partial struct Currency : IEquatable<Currency>, IComparable<Currency>
{
    public static readonly Currency Zero = new(0L);
    public static readonly Currency One = new(1L);

    private readonly long _small;
    private readonly Large? _large;

    public Currency(long value) => _small = value;

    public Currency(int value) : this((long)value) { }

    public Currency(ulong value) : this((BigInteger)value) { }

    public Currency(BigInteger value)
    {
        if (value.GetBitLength() < 64)
        {
            _small = (long)value;
        }
        else
        {
            _large = new Large(value);
        }
    }

    /// <summary>Reads decimal digits with an optional sign; anything else is 0.</summary>
    public Currency(string? text)
    {
        if (long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var small))
        {
            _small = small;
        }
        else if (BigInteger.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var large))
            this = new Currency(large);
    }

    /// <summary>
    /// Rounds to one decimal (ties to even), then cuts the fraction off. Every infinity becomes the largest finite
    /// double and not-a-number becomes 0, so a formula that ran away still yields an amount.
    /// </summary>
    public Currency(double value)
    {
        if (double.IsNaN(value))
        {
            return;
        }
        if (double.IsInfinity(value))
        {
            value = double.MaxValue;
        }

        if (Math.Abs(value) < WholeDoubles)
        {
            value = Math.Round(value * 10) / 10;
        }

        if (Math.Abs(value) < long.MaxValue)
        {
            _small = (long)value;
        }
        else
        {
            this = new Currency(new BigInteger(value));
        }
    }

    public Currency(float value) : this(float.IsInfinity(value) ? float.MaxValue : (double)value) { }

    /// <summary>Doubles of this size and above have no fraction.</summary>
    private const double WholeDoubles = 1e16;

    public BigInteger Value => _large?.Value ?? _small;

    public BigInteger ToBigInteger() => Value;

    /// <summary>The nearest double; an amount beyond its range gives the largest finite one.</summary>
    public double ToDouble()
    {
        var value = Approximate();
        return double.IsInfinity(value) ? double.MaxValue : value;
    }

    public int ToInteger() => _large is null ? checked((int)_small) : throw new OverflowException();

    public override string ToString() => _large?.ToString() ?? _small.ToString(CultureInfo.InvariantCulture);

    public bool IsZero() => _large is null && _small == 0;

    private bool IsNegative => _large is null ? _small < 0 : _large.Value.Sign < 0;

    private double Approximate() => _large?.Approximate() ?? _small;

    public bool Equals(Currency other) =>
        _small == other._small && (_large is null ? other._large is null : other._large is not null && _large.Value == other._large.Value);

    public override bool Equals(object? obj) => obj is Currency other && Equals(other);

    public override int GetHashCode() => _large?.Value.GetHashCode() ?? _small.GetHashCode();

    public int CompareTo(Currency other) =>
        _large is null && other._large is null ? _small.CompareTo(other._small) : Value.CompareTo(other.Value);

    /// <summary>A big integer with its decimal text and its nearest double, worked out at most once.</summary>
    private sealed class Large(BigInteger value)
    {
        public readonly BigInteger Value = value;
        private string? _text;
        private double _approximation = double.NaN;

        public override string ToString() => _text ??= Value.ToString(CultureInfo.InvariantCulture);

        public double Approximate()
        {
            if (double.IsNaN(_approximation))
            {
                _approximation = NearestDouble(Value);
            }
            return _approximation;
        }

        /// <summary>The platform's own conversion drops the low digits before it rounds; this one lets them break a tie.</summary>
        private static double NearestDouble(BigInteger value)
        {
            var magnitude = BigInteger.Abs(value);
            var shift = (int)magnitude.GetBitLength() - 64;
            var top = (ulong)(magnitude >> shift);
            if (BigInteger.TrailingZeroCount(magnitude) < shift)
            {
                top |= 1;
            }
            return value.Sign * Math.ScaleB(top, shift);
        }
    }
}
