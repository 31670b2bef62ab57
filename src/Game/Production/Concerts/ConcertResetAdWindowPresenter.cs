/*
 * Shows how much of the needed hype the running concert has and offers more time through one
 * button. Template builds the nodes and hands them to the presenter; each Show then lets an
 * initializer, chosen by the current ads behaviour, set the text and bind the button before the
 * window appears. Update counts the seconds without a touch and hides the window when they run
 * out.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Offers more time at a concert that is about to be lost. Closing it declines, and so does who isn't there: no song is recorded meanwhile.</summary>
public sealed class ConcertResetAdWindowPresenter : AnimatedPopUpView, IUpdated
{
    private const float Patience = 30;

    private ConcertService _concerts = null!;
    private IViewController _views = null!;
    private TimeService _time = null!;
    private ConcertResetWindowPresenterInitializerFactory _initializers = null!;
    private NoAdsService _noAds = null!;
    private Image _hype = null!;
    private Label _share = null!;
    private float _untouched;

    public LocalizationText ManagerText { get; private init; } = null!;

    public AdActionButtonCommand AdSignalButton { get; private init; } = null!;

    [Inject]
    public void Construct(
        ConcertService concerts, ConcertResetWindowPresenterInitializerFactory initializers, NoAdsService noAds, IViewController views, TimeService time) =>
        (_concerts, _initializers, _noAds, _views, _time) = (concerts, initializers, noAds, views, time);

    public override void Show()
    {
        // Chosen at each showing, so that text and button follow the ads behaviour of this moment.
        _initializers.Create(_noAds.CurrentAdsBehaviour).Setup(this);
        // A target of zero can't be divided by and counts as no hype; 450 of 600 gives 0.75.
        ShowHype(_concerts.TargetConcertProgress.IsZero() ? 0 : (float)(_concerts.CurrentConcertProgress / _concerts.TargetConcertProgress));
        _untouched = 0;
        base.Show();
    }

    public void Update(float seconds)
    {
        // The game stands while the ad runs.
        _untouched = Stage.Pointers.IsDown || _time.IsGameOnPause.Value ? 0 : _untouched + seconds;
        // The count stays past the limit until a touch, a pause or the next Show, so IsShown keeps
        // later updates from hiding the window again.
        if (_untouched >= Patience && IsShown)
        {
            _views.HideView(this);
        }
    }

    // So close: nothing argues better for another try.
    private void ShowHype(float share)
    {
        // Rounded down, so that 0.996 reads 99% and not a full 100%.
        _share.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Floor(share * 100)}%");
        // Emptied first, so that the bar grows from nothing and not from the share shown last.
        _hype.Fill = 0;
        _hype.FillTo(share, 0.8f);
    }

    [Template]
    private static Node Template()
    {
        var hype = Kit.ProgressBar("gold", out var fill).Sized(760, 96).Top(40, 20).Holding(
            Kit.Value(TextLook.Heading).Fill(90, 4, 20, 4).Out(out Label share),
            Kit.Icon(CurrencyType.Hype, 130).Left(-50, 6));
        var text = Kit.Paragraph(TextLook.Body.Sized(42)).Sized(800, 60).Center(0, -10).Out(out LocalizationText offer);
        // The button and AdSignalButton share this one command, so what an initializer binds later
        // is what a press runs.
        var button = new AdActionButtonCommand();
        var accept = Kit.Button(ButtonLook.Sky, "extendConcertButton", "ui/video").Sized(560, 132).Bottom(20).With(button);
        var frame = Kit.WindowFrame("extendConcertTitle", hype, text, accept).Sized(960, 800);

        // Who still taps the stage as it opens doesn't decline.
        var close = frame.Find("Close")!;
        (close.Need<Button>().IsWary, close.Need<Button>().IsFree) = (true, true);
        close.Need<WayOut>().HearsShade = false;
        return Kit.PopUp(frame).With(new ConcertResetAdWindowPresenter
        {
            ManagerText = offer,
            AdSignalButton = button,
            _hype = fill,
            _share = share,
        });
    }
}
