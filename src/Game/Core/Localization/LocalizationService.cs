/*
 * Chooses the language and answers requests for texts by key. SetLanguage settles the code,
 * rebuilds the dictionary from the registry's rows and then fires LanguageChanged, on which labels
 * read their texts again. It runs at construction, on loading a progress and on a player's
 * request. The dictionary also holds the default language's texts for keys that the chosen
 * language lacks.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.DevTools;

namespace Korvalith.Game.Core.Localization;

/// <summary>Knows the language and every text in it.</summary>
public sealed class LocalizationService : IPlayerStateInitializer, IGameDataInitialize
{
    private readonly SignalBus _signalBus;
    private readonly LocalizationRegistry _localizationRegistry;
    private readonly DebugSettings? _debugSettings;
    private readonly Dictionary<string, string> _localizationDictionary = [];
    private readonly HashSet<string> _missingKeys = [];

    public LocalizationService(SignalBus signalBus, LocalizationRegistry localizationRegistry, DebugSettings? debugSettings = null)
    {
        _debugSettings = debugSettings;
        _signalBus = signalBus;
        _localizationRegistry = localizationRegistry;
        signalBus.Subscribe<LocalizationSignals.ChangeLanguageRequest>(ChangeLanguage);
        // Comes last because it uses the fields set above. Texts are thus available before any
        // progress is loaded.
        SetLanguage(null);
    }

    public string LanguageCode { get; private set; } = "";

    /// <summary>None when the code is of no shipped language.</summary>
    public LocalizationData? LocalizationData { get; private set; }

    /// <summary>What was asked for and stands on a screen as a bare key.</summary>
    public IReadOnlyCollection<string> MissingKeys => _missingKeys;

    /// <summary>The text, or the key when the language lacks it.</summary>
    public string GetText(string id)
    {
        if (_localizationDictionary.TryGetValue(id, out var text))
        {
            return text;
        }

        if (id.Length > 0)
        {
            // Kept when the language changes, so the set gathers misses over the whole life of the
            // service. The empty id is left out.
            _missingKeys.Add(id);
        }

        return id;
    }

    /// <summary>
    /// Also true for a key found only in the default language. Unlike GetText, it records no miss.
    /// </summary>
    public bool ContainsKey(string id) => _localizationDictionary.ContainsKey(id);

    public IReadOnlyList<LocalizationData> AvailableLanguages() => _localizationRegistry.GetItems();

    public LocalizationData? GetLocalizationData(string languageId) => _localizationRegistry.GetById(languageId);

    /// <param name="languageCode">Empty for the language of the device.</param>
    public void SetLanguage(string? languageCode)
    {
        // A debug override wins over everything, even a player's request. Next comes the given
        // code, taken without a check, and the device's language only if that is empty.
        LanguageCode = _debugSettings?.GetLanguageOverride() is { } language ? GetLanguageCode(language)
            : string.IsNullOrEmpty(languageCode) ? GetLanguageCode(CultureInfo.CurrentUICulture)
            : languageCode;
        // Has to precede the signal, since listeners call GetText at once.
        UpdateLocalizationData();
        _signalBus.Fire<LocalizationSignals.LanguageChanged>();
    }

    /// <summary>
    /// Works on the two-letter code, so a device set to pt-BR gets "pt"; "br" has to be chosen by
    /// hand. Japanese, for example, ends up as "en".
    /// </summary>
    public string GetLanguageCode(CultureInfo language) =>
        language.TwoLetterISOLanguageName is "fr" or "de" or "pt" or "ru" or "es" ? language.TwoLetterISOLanguageName : _localizationRegistry.Default.Code;

    public void UpdateLocalizationData()
    {
        LocalizationData = GetLocalizationData(LanguageCode);
        var rows = LocalizationData?.Texts;
        if (rows is null)
        {
            PlatformLog.Warning($"[LocalizationService] There is no registry for language {LanguageCode}");
            // Keeps the texts of the previous language rather than emptying every label. Only with
            // nothing loaded yet does the method go on, to fill up from the default language.
            if (_localizationDictionary.Count > 0)
            {
                return;
            }
        }

        _localizationDictionary.Clear();
        // The first row with a key wins; each later one is only reported.
        foreach (var key in AddTexts(rows))
        {
            PlatformLog.Error($"Element with key {key} already exists in localizatiion!");
        }

        // Better a text in another language than a bare key.
        AddTexts(_localizationRegistry.Default.Texts);
    }

    public void SaveToPlayerState(PlayerData playerData) => playerData.LanguageCode = LanguageCode;

    /// <summary>
    /// An empty code in the progress leads to the device's language.
    /// </summary>
    public void LoadFromPlayerState(PlayerData playerData) => SetLanguage(playerData.LanguageCode);

    /// <summary>
    /// Reads the rows from the registry, not from gameData, so the registry has to be updated
    /// first.
    /// </summary>
    public void UpdateGameData(GameData gameData) => UpdateLocalizationData();

    /// <summary>Leaves out rows without a key or a text, and returns the keys that were there already.</summary>
    private List<string> AddTexts(IEnumerable<LocalizationSettings>? rows) =>
        [.. from row in rows ?? [] where row is { Key: not null, Value: not null } && !_localizationDictionary.TryAdd(row.Key, row.Value) select row.Key];

    private void ChangeLanguage(LocalizationSignals.ChangeLanguageRequest request)
    {
        // Before the save request, because SaveToPlayerState writes the LanguageCode set here.
        SetLanguage(request.LanguageId);
        _signalBus.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
