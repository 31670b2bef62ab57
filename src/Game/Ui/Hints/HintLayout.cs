using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;

namespace Korvalith.Game.Ui.Hints;

internal enum HintSide
{
    Above,
    Below,
    Left,
}

/// <summary>Builds the bubbles of the hints. Their root is a point on the target, and the bubble grows away from it with its text.</summary>
internal static class HintLayout
{
    // From the target's middle to the tip of the tail.
    private const float Gap = 44;

    private const float TailLength = 36;

    private const float ScreenRim = 0.02f;

    // Its broad end covers the bubble's outline.
    private const float TailPlace = Gap + 24;

    public static Node Text(HintSide side, out (Node Bubble, Node Tail, LocalizationText Title, LocalizationText Description) parts)
    {
        var root = Bubble(
            side,
            640,
            out parts.Bubble,
            out parts.Tail,
            Kit.Paragraph(TextLook.Name.Left.In(Palette.Gold)).Out(out parts.Title),
            Kit.Paragraph(TextLook.BodyOnDark.Left).Out(out parts.Description));
        return root;
    }

    public static Node Bubble(HintSide side, float width, out Node bubble, out Node tail, params ReadOnlySpan<Node> texts)
    {
        bubble = Kit.Picture("ui/tooltip").Named("Bubble").Sized(width, 140).With(
            new ColumnLayout { Padding = new Borders(38, 40, 38, 32), Spacing = 8, Stretch = true },
            new FitContent { Height = true }).Holding(texts);
        tail = Kit.Picture("ui/tooltip_tail").Named("Tail");
        Turn(bubble, tail, side);
        return new Node("Hint") { SizeDelta = Vector2.Zero, Children = { bubble, tail }, Components = { new CanvasGroup { BlocksInput = false } } };
    }

    /// <summary>Lets a bubble stand on another side of its target.</summary>
    public static void Turn(Node bubble, Node tail, HintSide side)
    {
        var (away, picture, turn) = side switch
        {
            HintSide.Above => (Vector2.UnitY, "ui/tooltip_tail", 0),
            HintSide.Below => (-Vector2.UnitY, "ui/tooltip_tail_up", 0),
            _ => (-Vector2.UnitX, "ui/tooltip_tail_up", -90),
        };
        bubble.Pivot = (Vector2.One - away) / 2;
        bubble.AnchoredPosition = away * (Gap + TailLength);
        tail.Need<Image>().Sprite = Art.Find(picture);
        tail.Center(away.X * TailPlace, away.Y * TailPlace);
        tail.LocalEuler = new Vector3(0, 0, turn);
    }

    /// <summary>Moves a bubble sideways until all of it can be read.</summary>
    public static void KeepOnScreen(Node bubble)
    {
        var screen = bubble.Stage!.Screen;
        var area = screen.GetScreenRect(bubble);
        var rim = screen.Width * ScreenRim;
        var way = Math.Max(0, rim - area.X) - Math.Max(0, area.Right + rim - screen.Width);
        bubble.WorldPosition += screen.ToWorld(new Vector2(way, 0)) - screen.ToWorld(Vector2.Zero);
    }
}
