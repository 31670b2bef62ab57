/*
 * Builds a pop-up with one row per available language and turns the selection into a change
 * request. Template creates the view with an empty column, and Construct then fills that column
 * with pooled rows, joins them in a single-selection group and fires a signal for the selected
 * row. The group and the subscription are both handed to Life.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Profile.Options;

/// <summary>Lists the languages. A press changes every text at once.</summary>
public sealed class LanguageWindowPresenter : AnimatedPopUpView
{
    private Node _container = null!;

    [Inject]
    public void Construct(SignalBus signals, LocalizationService texts, GeneralPool pool)
    {
        var rows = texts.AvailableLanguages().Select(language =>
        {
            var row = pool.Spawn<LanguageView>(_container);
            row.Initialize(language.Code, language.Title, language.Icon);
            return row;
        }).ToArray();
        // FindIndex yields -1 when no row carries the current language code, and the group starts
        // from that index then.
        var group = new SingleSelectableButtonsGroup<LanguageView>(rows, Array.FindIndex(rows, row => row.LanguageCode == texts.LanguageCode));
        Life.Add(group);
        Life.Add(group.CurrentSelectableAsObservable.Subscribe(row =>
            signals.Fire(new LocalizationSignals.ChangeLanguageRequest { Param = row!.LanguageCode })));
    }

    [Template]
    private static Node Template()
    {
        var view = new LanguageWindowPresenter();
        return Kit.PopUp(Kit.WindowFrame("languageTitle", Kit.Column(14).Fill().Out(out view._container)).Sized(900, 1290)).With(view);
    }
}
