using System.Globalization;
using System.Numerics;

namespace Korvalith.DevTools;

/// <summary>One line of the panel: what it does with what the developer wrote.</summary>
/// <param name="Group">The heading above it.</param>
/// <param name="Name">The text of its button.</param>
/// <param name="Run">Gets the values of the inputs, and may answer what came of it.</param>
/// <param name="Inputs">What it asks for.</param>
public sealed record Cheat(string Group, string Name, Func<string[], string?> Run, params CheatInput[] Inputs)
{
    public Cheat(string group, string name, Action run)
        : this(group, name, _ =>
        {
            run();
            return null;
        })
    {
    }

    /// <summary>Can't be undone, so the button has to be pressed twice.</summary>
    public bool AsksFirst { get; init; }
}

/// <param name="Name">Shown while it is empty.</param>
/// <param name="Value">What it begins with.</param>
/// <param name="Options">The only answers, if there are such.</param>
public sealed record CheatInput(string Name, string Value = "", params string[] Options)
{
    public static CheatInput Of<T>(string name, params T[] options)
        where T : struct, Enum => new(name, options[0].ToString(), Array.ConvertAll(options, option => option.ToString()));
}

/// <summary>Reads numbers as people write them: with a point, a comma, an exponent, or more digits than a number type holds.</summary>
public static class CheatNumber
{
    /// <exception cref="FormatException">It is none; the message says so.</exception>
    public static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"\"{text}\" is no whole number");

    public static int Whole(string text, int otherwise) => text.Length == 0 ? otherwise : Whole(text);

    /// <inheritdoc cref="Whole(string)"/>
    public static Currency Amount(string text, uint multiplier)
    {
        var plain = text.Replace(',', '.');
        if (BigInteger.TryParse(plain, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole))
        {
            return new Currency(whole * multiplier);
        }

        return double.TryParse(plain, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number * multiplier)
            ? new Currency(number * multiplier) : throw new FormatException($"\"{text}\" is no number");
    }
}
