using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui;

/// <summary>
/// Says in a template where things go: at a corner or edge of the parent, a distance inwards from it. A node keeps its own middle
/// as its pivot, so it pops and turns about itself; give it its size first.
/// </summary>
public static class Placement
{
    public static Node Sized(this Node node, float width, float height)
    {
        node.SizeDelta = new Vector2(width, height);
        return node;
    }

    public static Node Center(this Node node, float right = 0, float up = 0) => node.At(0.5f, 0.5f, right, up);

    public static Node Top(this Node node, float down = 0, float right = 0) => node.At(0.5f, 1, right, down);

    public static Node Bottom(this Node node, float up = 0, float right = 0) => node.At(0.5f, 0, right, up);

    public static Node Left(this Node node, float inwards = 0, float up = 0) => node.At(0, 0.5f, inwards, up);

    public static Node Right(this Node node, float inwards = 0, float up = 0) => node.At(1, 0.5f, inwards, up);

    public static Node TopLeft(this Node node, float right = 0, float down = 0) => node.At(0, 1, right, down);

    public static Node TopRight(this Node node, float left = 0, float down = 0) => node.At(1, 1, left, down);

    public static Node BottomLeft(this Node node, float right = 0, float up = 0) => node.At(0, 0, right, up);

    public static Node BottomRight(this Node node, float left = 0, float up = 0) => node.At(1, 0, left, up);

    /// <summary>Covers the parent but for a rim.</summary>
    public static Node Fill(this Node node, float rim = 0) => node.Fill(rim, rim, rim, rim);

    public static Node Fill(this Node node, float left, float bottom, float right, float top) =>
        node.Span(Vector2.Zero, Vector2.One, new Vector2(left, bottom), new Vector2(right, top));

    /// <summary>Covers the parent with something drawn for the tall phone, whatever the screen's shape.</summary>
    /// <param name="node">Gets the phone's size.</param>
    /// <param name="keep">The height that stays in view, from 0 for the lower end to 1 for the upper.</param>
    public static Node CoverAll(this Node node, float keep = 0.5f) => node.OnPhone(keep, ParentFit.Cover);

    /// <summary>Shows all of something drawn for the tall phone, with room at its sides on wide screens.</summary>
    public static Node FitAll(this Node node) => node.OnPhone(0.5f, ParentFit.Inside);

    /// <summary>A strip along the upper edge.</summary>
    public static Node AcrossTop(this Node node, float height, float down = 0, float rim = 0) =>
        node.Span(new Vector2(0, 1), Vector2.One, new Vector2(rim, -down - height), new Vector2(rim, down));

    /// <summary>A strip along the lower edge.</summary>
    public static Node AcrossBottom(this Node node, float height, float up = 0, float rim = 0) =>
        node.Span(Vector2.Zero, new Vector2(1, 0), new Vector2(rim, up), new Vector2(rim, -up - height));

    /// <summary>A strip through the middle.</summary>
    public static Node AcrossMiddle(this Node node, float height, float up = 0, float rim = 0) =>
        node.Span(new Vector2(0, 0.5f), new Vector2(1, 0.5f), new Vector2(rim, up - (height / 2)), new Vector2(rim, -up - (height / 2)));

    public static Node Holding(this Node node, params ReadOnlySpan<Node> children)
    {
        foreach (var child in children)
        {
            node.Children.Add(child);
        }

        return node;
    }

    public static Node With(this Node node, params ReadOnlySpan<Component> components)
    {
        foreach (var component in components)
        {
            node.Components.Add(component);
        }

        return node;
    }

    public static Node Named(this Node node, string name)
    {
        node.Name = name;
        return node;
    }

    /// <summary>Off until somebody switches it on.</summary>
    public static Node Asleep(this Node node)
    {
        node.SetActive(false);
        return node;
    }

    /// <summary>Is as large as what it holds.</summary>
    public static Node Fitting(this Node node, bool width = false, bool height = false) => node.With(new FitContent { Width = width, Height = height });

    /// <summary>Hands a part of the tree to the fields of the view that stands above it.</summary>
    public static Node Out(this Node node, out Node self) => self = node;

    public static Node Out<T>(this Node node, out T component)
        where T : class
    {
        component = node.Need<T>();
        return node;
    }

    private static Node At(this Node node, float x, float y, float inwards, float inwardsUp)
    {
        var edge = new Vector2(x, y);
        var size = node.SizeDelta;
        node.AnchorMin = node.AnchorMax = edge;
        node.Pivot = new Vector2(0.5f);
        var sign = new Vector2(x > 0.5f ? -1 : 1, y > 0.5f ? -1 : 1);
        node.AnchoredPosition = (new Vector2(inwards, inwardsUp) * sign) + ((new Vector2(0.5f) - edge) * size);
        return node;
    }

    private static Node OnPhone(this Node node, float keep, ParentFit fit)
    {
        node.AnchorMin = node.AnchorMax = node.Pivot = new Vector2(0.5f, keep);
        node.AnchoredPosition = Vector2.Zero;
        node.SizeDelta = CanvasScaler.UsualReference;
        return node.With(new FitParent(fit));
    }

    private static Node Span(this Node node, Vector2 min, Vector2 max, Vector2 lower, Vector2 upper)
    {
        (node.AnchorMin, node.AnchorMax, node.Pivot) = (min, max, new Vector2(0.5f));
        node.SizeDelta = -lower - upper;
        node.AnchoredPosition = (lower - upper) / 2;
        return node;
    }
}
