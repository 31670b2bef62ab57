using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Data.Currencies;

/// <summary>
/// Writes amounts with a few leading digits and a suffix. Labels ask again every frame, so the latest texts are kept.
/// </summary>
internal sealed class Abbreviator
{
    private const int KeptTexts = 512;

    private readonly Entry[] _entries = new Entry[KeptTexts];
    private string _abbreviations = "";
    private string[] _suffixes = [];

    /// <param name="amount">The amount to write.</param>
    /// <param name="inThousandths">Whether a thousand of it make one shown unit.</param>
    /// <param name="decimals">Digits after the point; a negative number writes the amount in full.</param>
    /// <param name="abbreviations">The suffixes from thousands up, separated by commas.</param>
    public string Text(Currency amount, bool inThousandths, int decimals, string abbreviations)
    {
        if (!ReferenceEquals(abbreviations, _abbreviations))
        {
            _abbreviations = abbreviations;
            _suffixes = abbreviations.Split(LabelsContainer.ABBREVIATIONS_SEPARATOR);
            Array.Clear(_entries);
        }

        ref var entry = ref _entries[(uint)HashCode.Combine(amount, inThousandths, decimals) % KeptTexts];
        if (entry.Text is null || entry.Amount != amount || entry.InThousandths != inThousandths || entry.Decimals != decimals)
        {
            var shown = inThousandths ? amount / Const.CurrencyMultiplier : amount;
            entry = new Entry(amount, inThousandths, decimals, Write(shown, decimals));
        }
        return entry.Text!;
    }

    private string Write(Currency amount, int decimals)
    {
        if (decimals < 0 || _abbreviations.Length == 0)
        {
            return amount.ToString();
        }

        var digits = Currency.Abs(amount).ToString();
        var groups = (digits.Length - 1) / Const.StepDigits;
        if (groups == 0)
        {
            return digits;
        }

        var lead = digits.Length - groups * Const.StepDigits;
        var text = digits[..lead];
        if (decimals > 0)
        {
            var fraction = digits.AsSpan(lead, Math.Min(decimals, digits.Length - lead));
            text = CurrencyExtensions.RemoveDecimalZero(
                $"{text}{LabelsContainer.CURRENCY_FRACTIONAL_SEPARATOR}{fraction}",
                LabelsContainer.CURRENCY_FRACTIONAL_SEPARATOR);
        }
        return groups <= _suffixes.Length ? text + _suffixes[groups - 1] : text;
    }

    private readonly record struct Entry(Currency Amount, bool InThousandths, int Decimals, string? Text);
}
