/*
 * Builds the node tree of the concert screen around one ConcertView. Template creates the view
 * first; Head and Intermission then run on that instance and, while the tree is put together,
 * store in its fields the nodes and labels that it needs later.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Bars;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts;

public sealed partial class ConcertView
{
    // Lessons point at these two.
    public const string TapToRapName = "TapToRap";
    public const string ConcertTapInteractionName = "ConcertTapInteraction";

    /// <summary>
    /// Also places the lost sign: the head begins 10 below the top panel and ends at 340, the sign
    /// begins at 330 + 60 = 390, so 50 stay free between them.
    /// </summary>
    private const float HeadHeight = 330;

    [Template($"{GameLevel.ScreensFolder}/Concert/2")]
    private static Node Template()
    {
        var view = new ConcertView { _taps = new ConcertTapInteraction(), _stars = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false } };
        // The touch area starts with Raycast off, so taps raise hype only after
        // ConcertTapInteraction.Activate turns it on.
        return new Node("Concert").Fill().With(view).Holding(
            new Node(ConcertTapInteractionName) { Components = { new TouchArea { Raycast = false }, view._taps } }.Fill(0, GameLevel.BottomPanelHeight, 0, GameLevel.TopPanelHeight),
            new Node("Stars").Sized(0, 0).Center(0, 200).With(view._stars),
            new Node("Dark") { Components = { new CanvasGroup { Alpha = 0, BlocksInput = false } } }.Fill().Out(out view._dark).Holding(Kit.Shade(0.6f)),
            view.Head(),
            ConcertCountdownView.Build(),
            ConcertWinningsView.Build(),
            ConcertFingerHint.Build(),
            view.Intermission(),
            new Node("Effects").Sized(1000, 500).Center(0, 360).Out(out view._effects),
            new Node("LostSign").Sized(900, 420).Top(GameLevel.TopPanelHeight + HeadHeight + 60).Out(out view._lostSign));
    }

    private Node Head()
    {
        // One instance is both a component of the value node and an argument of ProgressBarView,
        // which thereby reaches the text on its bar.
        var amount = new ProgressTextView();
        var hype = Kit.ProgressBar("gold", out var hypeFill).With(_hype = new ProgressBarView(hypeFill, amount)).Sized(940, 104).Top(108).Holding(
            Kit.Value(TextLook.Heading).Fill(90, 4, 90, 4).With(amount),
            Kit.Icon(CurrencyType.Hype, 140).Left(-46, 6),
            Kit.Icon(size: 150).Right(-40, 6).Asleep().Out(out _chest));
        var time = Kit.ProgressBar("sky", out var fill).Named("Time").Sized(800, 52).Top(224).Holding(
            Kit.Value(TextLook.SmallNumber).Fill(60, -10, 60, -10).Out(out _secondsLeft),
            Kit.Icon("ui/clock", 84).Left(-32, 2));
        // Needs the fill of the bar above, and must be set before the tree below attaches it.
        _time = new ProgressView(fill);
        return new Node("Head").AcrossTop(HeadHeight, GameLevel.TopPanelHeight + 10).Holding(
            Kit.Text(TextLook.Title).Sized(700, 90).Top(8).Out(out _number),
            new Node("Bars").Fill().Out(out _bars).Holding(hype, time.With(_time)),
            Kit.RoundButton(ButtonLook.Coral, "ui/close", 100).TopRight(24, 4).Named("Exit").Asleep().With(new ExitConcertButtonCommand()));
    }

    /// <summary>
    /// Lies over the bars: it begins 116 below the top panel, while the title ends at 10 + 8 + 90 =
    /// 108 and stays clear. The panel leaves 150 of the 420 free at the bottom for the button,
    /// which is 140 high.
    /// </summary>
    private Node Intermission() => new Node("Intermission").Sized(900, 420).Top(GameLevel.TopPanelHeight + 116).Out(out _intermission).Holding(
        Kit.Panel(Surface.Tooltip).Fill(0, 150, 0, 0).Holding(
            Kit.Text(TextLook.Heading, "concertBreak").AcrossTop(80, 36, 40),
            Kit.Text(TextLook.BodyOnDark, "concertBreakText", wrap: true).AcrossTop(110, 124, 60).Out(out _announcement)),
        Kit.Button(ButtonLook.Gold, "callConcert").Named("CallConcert").Sized(560, 140).Bottom().With(new CallConcertButtonCommand()));
}
