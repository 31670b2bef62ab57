/*
 * Builds the whole tree of a sponsor's poster in code, with the SponsorPoster component on its
 * root. Pieces that the component needs later are put into its fields while the tree is built, and
 * onClosed goes to its constructor; SponsorBreaks uses it to report the ad as watched.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Presentation;

namespace Korvalith.LocalServices.Ads;

internal sealed partial class SponsorPoster
{
    /// <summary>
    /// The sorting order of the poster's own canvas, which counts because OverrideSorting is set.
    /// </summary>
    private const int AboveEverything = 100;

    public static Node Build(Sponsor sponsor, Action onClosed)
    {
        // Made before the tree, since the Out calls below write into its fields. The group also
        // sits on the root, so it covers the entire poster.
        var poster = new SponsorPoster(onClosed) { _whole = new CanvasGroup() };
        poster._countdown = new Node("Countdown").Sized(170, 170).Top(150).Holding(
            Kit.Icon("ui/ring_track", 170).Fill(),
            Kit.Icon("ui/ring_active", 170).Fill().Out(out poster._ring),
            Kit.Value(TextLook.Title.Sized(76)).Fill(20).Out(out poster._number));
        (poster._ring.Kind, poster._ring.FillMethod) = (ImageKind.Filled, FillMethod.Radial);
        poster._close = Kit.Button(ButtonLook.Lime, "sponsorThanks").Sized(640, 150).Bottom(220).Asleep();
        // The rays are 1500 wide on a print of 960, so ClipRect cuts them at the inset panel. Text
        // ids come from the sponsor's name: Records gives sponsorRecordsName and
        // sponsorRecordsLine.
        var print = Kit.Panel().Sized(960, 1380).Center().Holding(
            Kit.Panel(Surface.InsetDark).Fill(40, 440, 40, 40).With(new ClipRect()).Holding(
                Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.4f)).Sized(1500, 1500).Center().With(new TurningView()),
                Kit.Icon(sponsor.Picture, 620).Center().Out(out poster._product)),
            Kit.Text(TextLook.Title.Sized(84).In(Palette.Gold), $"sponsor{sponsor.Name}Name").AcrossBottom(130, 290, 50),
            Kit.Text(TextLook.Name.Sized(50), $"sponsor{sponsor.Name}Line", wrap: true).AcrossBottom(210, 60, 70));
        // The wall comes first among the children, to lie behind the rest. The print has a fixed
        // size, so FitParent shrinks it where the room is smaller.
        return new Node("SponsorBreak")
        {
            Components = { new CanvasScaler(), new CanvasView(), new Canvas { OverrideSorting = true, Order = AboveEverything }, poster._whole, poster },
            Children =
            {
                new Node("Wall") { Components = { new Image { Color = Palette.Plum } } }.Fill(-200),
                Kit.Text(TextLook.Heading, "sponsorBreak").AcrossTop(90, 350, 40),
                new Node("Room").Fill(0, 400, 0, 440).Holding(print.With(new FitParent(ParentFit.Shrink))),
                poster._countdown,
                poster._close,
            },
        };
    }
}
