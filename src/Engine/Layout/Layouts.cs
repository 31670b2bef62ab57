using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>
/// Lays out in two passes over a subtree, widths before heights, so that wrapped texts know their width when asked for their height.
/// </summary>
public static class Layouts
{
    /// <summary>Lays out a node, all below it, and the layouts around it that depend on its size, without waiting for the frame's end.</summary>
    public static void RebuildNow(Node node)
    {
        var top = Top(node);
        Arrange(top, 0);
        Arrange(top, 1);
    }

    /// <summary>The outermost node whose layout the node's size may change.</summary>
    internal static Node Top(Node node)
    {
        while (node.Parent is { } parent && parent.Get<LayoutGroup>() is { Enabled: true })
        {
            node = parent;
        }

        return node;
    }

    internal static float? FittedSize(Node node, int axis) =>
        node.Get<FitContent>()?.Fits(axis) == true ? Content(node)?.ContentSize(axis) : null;

    private static IContentSize? Content(Node node) => node.Get<LayoutGroup>() ?? node.Get<IContentSize>();

    private static void Arrange(Node node, int axis)
    {
        if (FittedSize(node, axis) is { } length)
        {
            // An empty row asks for less than nothing, which takes back the gap that a row around it leaves.
            var size = node.Size;
            size[axis] = Math.Max(0, length);
            node.Size = size;
        }

        if (node.Get<LayoutGroup>() is { Enabled: true } group)
        {
            group.Place(axis);
        }

        if (axis == 1)
        {
            node.Get<FitParent>()?.Fit();
        }

        foreach (var child in node.Children)
        {
            if (child.ActiveSelf)
            {
                Arrange(child, axis);
            }
        }
    }
}
