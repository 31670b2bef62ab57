/*
 * Builds the frame shared by the windows that thank for a gain: a title, a stage with turning
 * rays, an icon and an amount, then the caller's words and a button that closes the window. The
 * icon and the amount are handed back so that the caller can fill them at each show.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Store.Information;

/// <summary>The frame of the windows that celebrate a gain: the thing in the limelight and how much of it.</summary>
internal static class GainFrame
{
    public static Node Build(Node title, out Image icon, out MoneyTagView amount, params ReadOnlySpan<Node> words)
    {
        // The clip cuts the rays to the stage. At 1100 across they reach 550 from the centre,
        // beyond the stage's corners at about 490, so no gap shows at any angle.
        var stage = Kit.Panel(Surface.InsetDark).Sized(860, 470).With(new ClipRect()).Holding(
            Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.45f)).Sized(1100, 1100).Center().With(new TurningView()),
            Kit.Icon(size: 330).Center(0, 40).Out(out icon),
            Kit.MoneyTag(TextLook.Title.Sized(72), out amount).AcrossBottom(96, 14, 20));
        var content = new Node("Column") { Components = { new ColumnLayout { Spacing = 34, Align = new Vector2(0.5f) } } }.Fill().Holding(stage).Holding(words)
            .Holding(Kit.Button(ButtonLook.Lime, "afterPurchaseThanks").Sized(460, 140).With(new Ui.Commands.HideViewButtonCommand(), new WayOut()));
        return Kit.Frame(title, content).Sized(960, 1030).Center();
    }
}
