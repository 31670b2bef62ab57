using System.Text.RegularExpressions;

namespace Korvalith.Tests;

internal static partial class BareKeys
{
    /// <summary>What looks like a key among texts that nobody has written. Plain words have no capitals in their middle, nor small letters in front, and an amount is "x2".</summary>
    public static IEnumerable<string> Among(IEnumerable<string> missing) => missing.Where(key => LooksLikeKey().IsMatch(key));

    [GeneratedRegex(@"^([a-z]{2}\w*|\w+[a-z0-9][A-Z]\w*)$")]
    private static partial Regex LooksLikeKey();
}
