using System.Text.RegularExpressions;

namespace Korvalith.Game.Tests.Content;

public sealed partial class TranslationTests
{
    private readonly Dictionary<string, string> _english;
    private readonly (string File, LocalizationSettings[] Texts)[] _translations;

    public TranslationTests()
    {
        var balance = ContentLint.ReadBalance();
        _english = balance.EnLocalizationSettings!.ToDictionary(text => text.Key, text => text.Value);
        _translations =
        [
            ("content/text/br", balance.BrLocalizationSettings ?? []),
            ("content/text/de", balance.DeLocalizationSettings ?? []),
            ("content/text/es", balance.EsLocalizationSettings ?? []),
            ("content/text/fr", balance.FrLocalizationSettings ?? []),
            ("content/text/pt", balance.PtLocalizationSettings ?? []),
            ("content/text/ru", balance.RuLocalizationSettings ?? []),
        ];
    }

    [Fact]
    public void EveryEnglishTextIsTranslated() =>
        ContentLint.AssertNone(from language in _translations
                               from key in _english.Keys.Except(language.Texts.Select(text => text.Key))
                               select $"{language.File}: {key} is missing; translate '{_english[key]}'");

    [Fact]
    public void EveryTranslationHasThePlacesOfItsEnglishText() =>
        ContentLint.AssertNone(from language in _translations
                               from text in language.Texts
                               where _english.ContainsKey(text.Key) && Places(text.Value) != Places(_english[text.Key])
                               select $"{language.File}: {text.Key} must hold the places '{Places(_english[text.Key])}', as in English");

    [Fact]
    public void EveryTranslationHasAnEnglishText() =>
        ContentLint.AssertNone(from language in _translations
                               from text in language.Texts
                               where !_english.ContainsKey(text.Key)
                               select $"{language.File}: {text.Key} has no English text; remove it, or rename it as it was renamed there");

    private static string Places(string text) => string.Join(" ", Place().Matches(text).Select(place => place.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();
}
