/*
 * Builds the pages of the gallery on the graphics thread and gathers what is wrong with them as
 * sentences, so that one failure lists the troubles of all pages. A page that composes a game
 * triggers MarkTexts, which keeps its container in _game and puts an invisible mark into the texts
 * of the default language. LeftBehind then switches to German and reports labels that still carry
 * the mark. Covered comes after it, because it looks at the page in the language LeftBehind has
 * left on it.
 */
using Korvalith.Desktop.Host;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Gallery;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Settings;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Desktop.Tests;

public class GalleryTests(GraphicsThread graphics)
{
    /// <summary>Takes no room and marks what was written in the first language.</summary>
    private const string Mark = "\u200B";

    /// <summary>
    /// Set by MarkTexts while a page is built; stays null for a page that composes no game.
    /// </summary>
    private IContainer? _game;

    [Fact]
    public async Task Every_page_plays_without_an_error_a_bare_key_or_a_covered_text_and_changes_its_language_at_once()
    {
        var problems = new List<string>();
        await graphics.Run(() =>
        {
            KitStage.Composed += MarkTexts;
            var offscreen = graphics.Offscreen;
            using var view = new StageView(offscreen.Device);
            foreach (var page in Pages.All)
            {
                using var stage = new Stage(StageView.Phone, problem => problems.Add($"{page.Name}: {problem}"));
                view.Serve(stage);
                // Without this, a page that has no game would be asked about the texts of the page
                // before it.
                _game = null;
                stage.Guard(() => page.Build(stage));
                stage.Play(1);
                problems.AddRange(BareKeys.Among(_game?.Resolve<LocalizationService>().MissingKeys ?? []).Select(key => $"{page.Name} asks for the text {key}, which nobody has written"));
                problems.AddRange(LeftBehind(stage).Select(text => $"{page.Name} still says: {text}"));
                // Covered is lazy: its playing and resizing happen while AddRange reads it, so
                // still within the life of this stage.
                problems.AddRange((page.Name.StartsWith("Views/", StringComparison.Ordinal) ? [] : Covered(stage, view)).Select(text => $"{page.Name} at {text}"));
            }

            KitStage.Composed -= MarkTexts;
        });

        Assert.True(problems.Count == 0, string.Join(Environment.NewLine, problems));
    }

    /// <summary>Nobody calls before the player is free for it.</summary>
    [Theory]
    [InlineData("marketing", nameof(PhoneMarketingEventView))]
    [InlineData("marketing-idea", nameof(ManagerMarketingEventView))]
    public async Task The_pages_of_calls_wait_until_they_are_seen(string name, string call)
    {
        // Carried out of the action, so that the assertion runs after the stage is gone. Zero
        // would fail if nothing were assigned.
        var visibility = 0f;
        await graphics.Run(() =>
        {
            using var stage = new Stage(StageView.Phone);
            Pages.All.Single(page => page.Name == name).Build(stage);
            stage.Play(1);
            visibility = stage.Root.Find(call)!.GetInChildren<CanvasGroup>()!.Alpha;
        });

        Assert.Equal(1, visibility);
    }

    // By now the page speaks German, whose words are long. The bare rows show all their states at once.
    private static IEnumerable<string> Covered(Stage stage, StageView view)
    {
        stage.Play(2, 0.1f);
        foreach (var (width, height) in new[] { (390, 844), (600, 800) })
        {
            view.Suit(stage, width, height);
            stage.Play(0.1);
            foreach (var text in CoveredTexts.On(stage))
            {
                yield return $"{width}x{height}: {text}";
            }
        }
    }

    private void MarkTexts(IContainer game)
    {
        _game = game;
        var languages = game.Resolve<LocalizationRegistry>();
        // The mark goes to the front and behind each colon, so a label that shows only the part
        // after a colon is recognized too. "Cost: 5" gets one mark before "Cost" and one before "
        // 5".
        languages.UpdateLocalization(
            [.. languages.Default.Texts!.Select(text => new LocalizationSettings { Key = text.Key, Value = Mark + text.Value.Replace(":", $":{Mark}", StringComparison.Ordinal) })], languages.Default.Code);
        // The registry has changed, so the service must take up the marked texts before the page
        // shows them.
        game.Resolve<LocalizationService>().UpdateLocalizationData();
    }

    private string[] LeftBehind(Stage stage)
    {
        // Without a game nothing was marked, so nothing can be found.
        if (_game is null)
        {
            return [];
        }

        // What was called out in passing is gone before anybody finds the languages.
        var language = KitStage.Language;
        // This setting is shared by all pages. It is put back below, so that the next page starts
        // in the first language again.
        KitStage.Language = "de";
        _game.Resolve<SignalBus>().Fire(new LocalizationSignals.ChangeLanguageRequest { Param = KitStage.Language });
        stage.Play(0.1);
        KitStage.Language = language;
        return [.. stage.Root.AllInChildren<Label>().Concat(stage.Persistent.AllInChildren<Label>())
            .Where(label => label.Node.ActiveInHierarchy && label.Node.GetInParents<FXMessageView>() is null && label.Text.Contains(Mark, StringComparison.Ordinal)).Select(label => label.Text).Distinct()];
    }
}
