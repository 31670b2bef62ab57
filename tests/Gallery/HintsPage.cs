/*
 * Opens six hints of different shapes over the studio in one picture. All go through the same view
 * controller; the first four take the shared data made by About, while the info and speech hints
 * have data types of their own.
 */
using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Gallery;

/// <summary>Every kind of hint at once.</summary>
internal sealed class HintsPage : IGalleryPage
{
    public string Name => "hints";

    public void Build(Stage stage)
    {
        var views = StudioPage.Show(stage).Resolve<IViewController>();
        views.ShowView<TopTextHintView, BaseTextHint.Data>(About(TextHintType.CurrencyPrestige, 0, 3));
        views.ShowView<BottomTextHintView, BaseTextHint.Data>(About(TextHintType.CurrencyHard, -2, 2.4f));
        views.ShowView<LeftTextHintView, BaseTextHint.Data>(About(TextHintType.CurrencyHype, 2.1f, 0));
        // About sets only subject and position, so the alignment is added on a copy.
        views.ShowView<BottomAdaptiveTextHintView, BaseTextHint.Data>(About(TextHintType.CurrencyTalent, 2, -1.2f) with
        {
            HintBubbleAlignment = BottomAdaptiveTextHintView.TextHintBubbleAlignment.Right,
        });
        // The array holds the values for the placeholders in the text, here 12 for {0}.
        views.ShowView<InfoTextHint, InfoTextHint.Data>(new InfoTextHint.Data("Level {0}", [12], new Vector3(-1.4f, -2.6f, 0)));
        views.ShowView<SpeechHintView, SpeechHintView.Data>(new SpeechHintView.Data(new Vector3(0.6f, -3.8f, 0), "Now that is what I call a bass line!", true));
    }

    /// <summary>
    /// Positions are flat, with z at 0, and are in the units of the hint data, handed over without
    /// conversion from canvas coordinates.
    /// </summary>
    private static BaseTextHint.Data About(TextHintType subject, float x, float y) =>
        new() { TextHintType = subject, Position = new Vector3(x, y, 0) };
}
