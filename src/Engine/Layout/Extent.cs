/*
 * Turns a node's size and its optional LayoutElement into the three lengths from which LineLayout
 * shares out room along an axis.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>How long a node wants to be along one side.</summary>
internal readonly record struct Extent(float Min, float Preferred, float Flexible)
{
    public static Extent Of(Node node, int axis)
    {
        var own = Layouts.FittedSize(node, axis) ?? node.Size[axis];
        if (node.Get<LayoutElement>() is not { Enabled: true } wish)
        {
            return new Extent(own, own, 0);
        }

        var (min, flexible) = (wish.Min[axis], wish.Flexible[axis]);
        // With a minimum of 30 and no preference this gives 30, even if the node itself is 80
        // long.
        var preferred = wish.Preferred?[axis] ?? (min > 0 || flexible > 0 ? min : own);
        return new Extent(min, Math.Max(min, preferred), flexible);
    }
}
