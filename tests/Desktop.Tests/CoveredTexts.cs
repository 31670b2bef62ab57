using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Desktop.Tests;

/// <summary>
/// Finds texts and buttons that a later panel or button of the same window covers, and texts that stand on the rim of a button that isn't theirs.
/// Whatever scrolls may pass beneath what stands still: lists below the tabs and pinned rows, the road behind its gigs. Managers stand before one another.
/// </summary>
internal static class CoveredTexts
{
    private const float Bearable = 0.25f;
    private const float Inside = 0.9f;

    public static IEnumerable<string> On(Stage stage)
    {
        var parts = stage.Root.AllInChildren<Graphic>().Where(graphic => graphic.IsRunning).Select(Look).Where(part => part.Opacity > 0.5f).ToArray();

        // A shade or backdrop ends what is looked at.
        var screen = AreaOf(stage.Root, stage.Root.Rect).Size * 0.999f;
        var curtain = parts.Where(part => part.Graphic is Image && part.Shown.Width > screen.X && part.Shown.Height > screen.Y).Select(part => part.Rank).DefaultIfEmpty().Max();
        var open = parts.Where(part => part.Rank.CompareTo(curtain) > 0).ToArray();
        var covers = open.Where(part => part.IsButton || part.Graphic is Image { Raycast: true, Sprite: not null }).ToArray();
        return from part in open
               where part.Graphic is Label { Text.Length: > 0 } || (part.IsButton && part.Graphic.Node.GetInParents<InteractableManagerView>() is null)
               from cover in covers
               where cover.Surroundings == part.Surroundings && !part.Graphic.Node.IsWithin(cover.Owner) && !cover.Graphic.Node.IsWithin(part.Graphic.Node) && Hides(cover, part)
               select $"{cover.Graphic.Node.Path} covers {part.Graphic.Node.Path} {(part.Graphic as Label)?.Text}";
    }

    private static bool Hides(Part cover, Part part)
    {
        var whole = AreaOf(part.Graphic.Node, part.Graphic.Bounds);
        var hidden = cover.Shown.Intersect(part.Shown);
        var share = hidden.Width * hidden.Height / (whole.Width * whole.Height);
        return cover.Rank.CompareTo(part.Rank) > 0
            ? share > Bearable || (cover.IsButton && hidden.Contains(whole.Center))
            : part.Graphic is Label && cover.IsButton && cover.Rank.Order == part.Rank.Order && share is > Bearable and < Inside;
    }

    private static Part Look(Graphic graphic, int place)
    {
        var opacity = (graphic.Node.Get<Image>() ?? graphic).Color.A;
        var shown = AreaOf(graphic.Node, graphic.Bounds);
        int? order = null;
        for (var node = graphic.Node; node is not null; node = node.Parent)
        {
            opacity *= node.Get<CanvasGroup>()?.Alpha ?? 1;
            order ??= node.Get<Canvas>() is { OverrideSorting: true } canvas ? canvas.Order : null;
            if (node.Parent is null || (node != graphic.Node && node.Get<ClipRect>() is not null))
            {
                shown = shown.Intersect(AreaOf(node, node.Rect));
            }
        }

        return new Part(graphic, (order ?? 0, place), shown, opacity, (graphic.Node.GetInParents<BaseView>(), graphic.Node.GetInParents<ScrollView>()));
    }

    private static Rect AreaOf(Node node, Rect part)
    {
        var (one, other) = (node.ToWorld(new Vector3(part.Min, 0)), node.ToWorld(new Vector3(part.Max, 0)));
        var (min, max) = (Vector3.Min(one, other), Vector3.Max(one, other));
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private sealed record Part(Graphic Graphic, (int Order, int Place) Rank, Rect Shown, float Opacity, (BaseView? Window, ScrollView? List) Surroundings)
    {
        public bool IsButton { get; } = Graphic.Raycast && Graphic.Node.Get<Button>() is not null;

        /// <summary>A button as large as the card around it is the whole card's.</summary>
        public Node Owner => IsButton && Graphic.Node.Parent is { } card && card.Size == Graphic.Node.Size ? card : Graphic.Node;
    }
}
