/*
 * Shows a localized text on the label of the same node and renews it when the language changes.
 * The text comes either from a key or from a formatter, and setting one or the other ends in
 * Refresh. Until Construct has supplied the service, Refresh does nothing, so a key or formatter
 * may be set earlier and appears on injection.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Core.Localization;

/// <summary>Keeps the label beside it in the player's language.</summary>
public sealed class LocalizationText : Component
{
    private LocalizationService? _localizationService;
    private Func<LocalizationService, string?>? _customFormatter;
    private string _id = "";

    /// <summary>The key of the text. Setting it drops any formatter.</summary>
    public string Id
    {
        get => _id;
        set
        {
            _id = value;
            SetCustom(null);
        }
    }

    private Label Label => Node.Need<Label>();

    [Inject]
    public void Construct(SignalBus signalBus, LocalizationService localizationService)
    {
        _localizationService = localizationService;
        Life.Add(signalBus.GetStream<LocalizationSignals.LanguageChanged>().Subscribe(this, static (_, text) => text.Refresh()));
        Refresh();
    }

    /// <summary>
    /// Null goes back to the text of Id.
    /// </summary>
    public void SetCustom(Func<LocalizationService, string?>? customFormatter)
    {
        _customFormatter = customFormatter;
        Refresh();
    }

    /// <summary>Shows a text with its numbered places filled; as it stands when that fails.</summary>
    public void SetFormat(string formatLocalizationId, params object[] parameters) => SetCustom(texts =>
    {
        // Looked up at each refresh, so a new language brings its own format while the parameters
        // stay those first given.
        var format = texts.GetText(formatLocalizationId);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, format, parameters);
        }
        catch (FormatException)
        {
            // Reached, for example, when a text asks for {1} but only one parameter came. The
            // player then sees the braces instead of an error.
            return format;
        }
    });

    public void Refresh()
    {
        if (_localizationService is { } texts)
        {
            // A formatter that returns null leaves the label empty.
            var text = (_customFormatter is null ? texts.GetText(_id) : _customFormatter(texts)) ?? "";
            // On a rich label "A<br>B" becomes two lines; elsewhere the tag stays as plain
            // characters.
            SetText(Label.Rich ? text.Replace("<br>", "\n", StringComparison.Ordinal) : text);
        }
    }

    /// <summary>Empty until the next change of language or text.</summary>
    public void Clear() => SetText("");

    /// <summary>
    /// Writes straight to the label without changing key or formatter, so the next Refresh
    /// overwrites it.
    /// </summary>
    public void SetText(string text) => Label.Text = text;

    public void SetTextAlignment(TextAlign alignment) => Label.Align = alignment;

    public void SetWrapping(bool flag) => Label.Wrap = flag;
}
