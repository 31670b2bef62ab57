using System.Text.RegularExpressions;

namespace Korvalith.Game.Tests.Content;

public sealed partial class TranslationTests
{
    /// <summary>A translation may come later than its English text, but must take the same values.</summary>
    [Fact]
    public void EveryTranslationHasThePlacesOfItsEnglishText()
    {
        var balance = ContentLint.ReadBalance();
        var english = balance.EnLocalizationSettings!.ToDictionary(text => text.Key, text => Places(text.Value));
        var languages = new Dictionary<string, LocalizationSettings[]>
        {
            ["br"] = balance.BrLocalizationSettings!,
            ["de"] = balance.DeLocalizationSettings!,
            ["es"] = balance.EsLocalizationSettings!,
            ["fr"] = balance.FrLocalizationSettings!,
            ["pt"] = balance.PtLocalizationSettings!,
            ["ru"] = balance.RuLocalizationSettings!,
        };

        Assert.Equal([], languages.SelectMany(language => language.Value
            .Where(text => english.TryGetValue(text.Key, out var places) && places != Places(text.Value))
            .Select(text => $"text/{language.Key}.json: {text.Key} must hold the places {english[text.Key]}")));
    }

    private static string Places(string text) => string.Join(" ", Place().Matches(text).Select(place => place.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();
}
