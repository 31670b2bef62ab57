using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui;

public static partial class Kit
{
    public const string PanelName = "Panel";

    // A tall window on a low screen shrinks, so that it still ends between the counters and the tabs.
    private const float RoomAroundWindows = 180;

    /// <summary>A window's frame with its name and a button that closes it. What it holds lies in the cream part.</summary>
    public static Node WindowFrame(string titleKey, params ReadOnlySpan<Node> content) =>
        Frame(WindowTitle(titleKey), content)
            .Holding(CloseButton());

    /// <summary>A window's name, clear of the button in the corner.</summary>
    public static Node WindowTitle(string key = "") => Text(TextLook.Title, key).Fill(110, 16, 110, 10);

    public static Node CloseButton() =>
        RoundButton(ButtonLook.Coral, "ui/close", 112).TopRight(-22, -22).Named("Close")
            .With(new HideViewButtonCommand(), new WayOut(), new LayoutElement { Ignored = true });

    /// <summary>A frame without a way out, for what the player has to answer.</summary>
    public static Node Frame(Node title, params ReadOnlySpan<Node> content) =>
        Slab(title).Holding(new Node("Content").Fill(40, 50, 40, 160).Holding(content));

    /// <summary>A frame that is just as high as the few things that it holds one below the other, so that the button follows the words.</summary>
    public static Node MessageFrame(Node title, params ReadOnlySpan<Node> content) =>
        Slab(title).With(new ColumnLayout { Spacing = 36, Padding = new Borders(40, 60, 40, 176) }).Fitting(height: true).Holding(content);

    /// <summary>A dark stage on which something precious stands in turning light.</summary>
    public static Node Showcase(Color light, params ReadOnlySpan<Node> treasure) => Panel(Surface.InsetDark).Named("Showcase").With(new ClipRect()).Holding(
        Picture("ui/rays", light.WithAlpha(0.35f)).Sized(1200, 1200).Center(0, 40).With(new TurningView())).Holding(treasure);

    /// <summary>
    /// The tree of a pop-up: its panel over a shade. An animated view on the result fades the whole and lets the panel bounce in.
    /// </summary>
    public static Node PopUp(Node panel) => new Node("PopUp")
    {
        Components = { new CanvasGroup() },
        Children =
        {
            Shade(),
            new Node("Room")
            {
                SizeDelta = panel.SizeDelta + new Vector2(0, 2 * RoomAroundWindows),
                Components = { new FitParent(ParentFit.Shrink) },
                Children = { panel.Named(PanelName) },
            },
        },
    }.Fill();

    private static Node Slab(Node title) => Picture("ui/panel_window").Named(PanelName).Sized(960, 1200).Holding(
        new Node("TitleBar") { Components = { new LayoutElement { Ignored = true } }, Children = { title } }.AcrossTop(116, 10, 12)).Catching();

    /// <summary>Keeps touches from what lies below.</summary>
    private static Node Catching(this Node node)
    {
        node.Need<Image>().Raycast = true;
        return node;
    }
}
