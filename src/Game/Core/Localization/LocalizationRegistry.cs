/*
 * Lists the languages of the game and holds the texts of each. The constructor creates the
 * languages without texts and then fills them from the shipped data; later game data takes the
 * same path through UpdateData. Rows are matched to a language by its code. LocalizationService
 * reads the result from each language's Texts.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Platform;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Core.Localization;

/// <summary>The languages in the order in which players choose among them.</summary>
public sealed class LocalizationRegistry : RegistryListBase<LocalizationData>, IGameDataSettings
{
    public LocalizationRegistry(GameData shipped)
        : base(
            Language("en", "English"),
            Language("de", "Deutsch"),
            Language("fr", "Français"),
            Language("es", "Español"),
            Language("pt", "Português"),
            Language("br", "Português (Brasil)"),
            Language("ru", "Русский"))
    {
        // The first language passed to the base, English, so reordering the list changes the
        // fallback as well.
        Default = RegistryItems[0];
        // Needs the languages to exist already, since rows are attached to them by code.
        UpdateData(shipped);
    }

    public LocalizationData Default { get; }

    public bool UpdateData(GameData gameData)
    {
        UpdateLocalization(gameData.EnLocalizationSettings, "en");
        UpdateLocalization(gameData.BrLocalizationSettings, "br");
        UpdateLocalization(gameData.RuLocalizationSettings, "ru");
        UpdateLocalization(gameData.FrLocalizationSettings, "fr");
        UpdateLocalization(gameData.PtLocalizationSettings, "pt");
        UpdateLocalization(gameData.EsLocalizationSettings, "es");
        UpdateLocalization(gameData.DeLocalizationSettings, "de");
        return true;
    }

    public void UpdateLocalization(LocalizationSettings[]? rows, string code)
    {
        // No rows means that the data says nothing about this language, so its present texts stay.
        if (rows is null)
        {
            return;
        }

        // One row with both key and text is enough to accept the whole set. If all are blank, the
        // former texts are kept.
        if (!Array.Exists(rows, row => !string.IsNullOrEmpty(row.Key) && !string.IsNullOrEmpty(row.Value)))
        {
            PlatformLog.Warning($"All data empty for Localization with code {code}");
        }
        else if (GetById(code) is { } language)
        {
            // Replaces the earlier rows as a whole; nothing is merged.
            language.Texts = rows;
        }
    }

    private static LocalizationData Language(string code, string title) => new(code, title, SvgSprites.Shipped.Find($"flags/{code}"));
}
