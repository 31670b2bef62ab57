/*
 * Builds the node tree of the venue and fills the view's fields on the way. The stage holder stays
 * empty here, because the pool's venue is put into it later, while band, guest and first row are
 * part of the tree from the start.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Concerts.Venue;

public sealed partial class ConcertAnimationsView
{
    [Template($"{GameLevel.ScreensFolder}/Concert/1")]
    private static Node Template()
    {
        // Created before its nodes, as the calls below write straight into its fields.
        var view = new ConcertAnimationsView();
        // Band, guest and avatar share this parent, so one tween can make them all hop and one
        // search finds all their puppets.
        view._performers = new Node("Performers").Fill().Holding(
            BandView.Build(out view._band),
            QuontoAnimationView.Build(out view._guest),
            new Node("Avatar").Sized(0, 0).Center(0, -455).Out(out view._avatarHolder));
        var stars = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false };
        // The flare is made within With, which runs before Holding needs it as the last child.
        return new Node("Venue").Fill().With(view, new CriticalTapView(Flare(out var flare), stars)).Holding(
            new Node("Scene").CoverAll(keep: 0.37f).Holding(
                new Node("Stage").Fill().Out(out view._stageHolder),
                new Node("Stars").Sized(0, 0).Center(0, -100).With(stars),
                view._performers),
            new Node("Audience").CoverAll(keep: 0).Holding(FirstRow().Out(out view._hands).With(new ConcertHandsView())),
            flare);
    }

    // Wider than the screen, because it sways, and turned about its feet.
    private static Node FirstRow()
    {
        // The sprite is only a start: SetTheStage replaces it with the first row of the venue it
        // spawns.
        var row = Kit.Picture("backgrounds/club_front").Named("Hands");
        (row.Pivot, row.AnchorMin, row.AnchorMax, row.LocalScale) = (new(0.5f, 0), new(0.5f, 0), new(0.5f, 0), new(1.15f));
        return row;
    }

    private static Image Flare(out Node node)
    {
        // Begins fully transparent and doesn't catch taps, so it can lie over the whole venue.
        node = new Node("Flare") { Components = { new Image { Color = Palette.Panel.WithAlpha(0), Raycast = false } } }.Fill(-60);
        return node.Need<Image>();
    }
}
