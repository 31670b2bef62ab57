using System.Text.RegularExpressions;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Localization;

namespace Korvalith.Game.Tests.Content;

public sealed partial class TranslationTests
{
    private readonly Dictionary<string, string> _english;
    private readonly (string Folder, LocalizationData? Data)[] _languages;

    public TranslationTests()
    {
        var balance = ContentLint.ReadBalance();
        _english = balance.EnLocalizationSettings!.ToDictionary(text => text.Key, text => text.Value);
        var languages = new LocalizationRegistry(balance);
        _languages = [.. Directory.GetDirectories(Path.Combine(ShippedContent.Folder, "text")).Select(Path.GetFileName).Order()
            .Select(code => ($"content/text/{code}", languages.GetById(code!)))];
    }

    [Fact]
    public void EveryLanguageCanBeChosen() =>
        ContentLint.AssertNone(from language in _languages
                               where language.Data is not { Texts: not null, Icon: not null }
                               select $"{language.Folder}: nobody can choose it; give it a table in GameData, a row and its texts in LocalizationRegistry, and a flag in content/sprites/flags");

    [Fact]
    public void EveryEnglishTextIsTranslated() =>
        ContentLint.AssertNone(from language in Translations
                               from key in _english.Keys.Except(language.Texts.Select(text => text.Key))
                               select $"{language.Folder}: {key} is missing; translate '{_english[key]}'");

    [Fact]
    public void EveryTranslationHasThePlacesOfItsEnglishText() =>
        ContentLint.AssertNone(from language in Translations
                               from text in language.Texts
                               where _english.ContainsKey(text.Key) && Places(text.Value) != Places(_english[text.Key])
                               select $"{language.Folder}: {text.Key} must hold the places '{Places(_english[text.Key])}', as in English");

    [Fact]
    public void EveryTranslationHasAnEnglishText() =>
        ContentLint.AssertNone(from language in Translations
                               from text in language.Texts
                               where !_english.ContainsKey(text.Key)
                               select $"{language.Folder}: {text.Key} has no English text; remove it, or rename it as it was renamed there");

    private IEnumerable<(string Folder, LocalizationSettings[] Texts)> Translations =>
        from language in _languages
        where language.Data?.Texts is not null
        select (language.Folder, language.Data.Texts);

    private static string Places(string text) => string.Join(" ", Place().Matches(text).Select(place => place.Value).Distinct().Order());

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Place();
}
