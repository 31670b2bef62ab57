/*
 * Runs the same sums on Currency and on BigInteger, once with 12 digits and once with 290. Run
 * sets up the currency texts first, then Compare hands each operation to Measure as a pair of
 * actions.
 */
using System.Numerics;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Data.Types;

namespace Korvalith.Benchmarks;

/// <summary>Amounts of the first hours and of late games, beside plain big integers. Factors with fractions end at 308 digits.</summary>
internal static class CurrencyBenchmark
{
    /// <summary>
    /// Results go into static fields, so that the JIT can't drop the work as unused.
    /// </summary>
    private static Currency _amount;
    private static BigInteger _plain;
    private static string _text = "";

    public static void Run()
    {
        CurrencyExtensions.Initialize(
            [new CurrencySettings { CurrencyType = CurrencyType.Cash, DecimalsCount = 2 }],
            new GeneralSettings { Abbreviations = string.Join(',', Enumerable.Range(0, 124).Select(group => $"s{group}")) });
        Compare("small", "123456789012");
        Compare("290 digits", "4" + new string('7', 289));
    }

    private static void Compare(string size, string digits)
    {
        // The second number lacks the last two digits, so it is about a hundredth of the first:
        // 1234567890 beside 123456789012.
        Currency a = new(digits), b = new(digits[..^2]);
        BigInteger x = BigInteger.Parse(digits), y = BigInteger.Parse(digits[..^2]);
        Measure.Compare($"{size}: add", () => _amount = a + b, () => _plain = x + y);
        Measure.Compare($"{size}: times 1000", () => _amount = a * 1000L, () => _plain = x * 1000);
        Measure.Compare($"{size}: over 1000", () => _amount = a / 1000L, () => _plain = x / 1000);
        Measure.Compare($"{size}: times 1.5", () => _amount = a * 1.5, () => _plain = x * 3 / 2);
        Measure.Compare($"{size}: compare", () => _amount = a > b ? a : b, () => _plain = x > y ? x : y);
        Measure.Compare($"{size}: decimal text", () => _text = (a + b).ToString(), () => _text = (x + y).ToString());
        // Leaves about four leading digits: for 12 digits the divisor is 10^8, and 124691356902
        // becomes 1246. The power is worked out here so that it isn't timed.
        var digitsHidden = BigInteger.Pow(10, Math.Max(0, digits.Length - 4));
        Measure.Compare($"{size}: shown text", () => _text = (a + b).ToAbbreviation(CurrencyType.Cash), () => _text = ((x + y) / digitsHidden).ToString());
    }
}
