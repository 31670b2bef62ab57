using System.Numerics;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Playthrough.Whims;

/// <summary>Something on the screen that a finger could do something to.</summary>
/// <param name="Node">What answers.</param>
/// <param name="Way">How it is moved; none for a tap.</param>
internal sealed record Temptation(Node Node, Vector2 Way)
{
    private static readonly Vector2[] Ways = [default, new(1, 0), new(0, 1)];

    /// <summary>The same for the same button of the same window, whichever row of a list it stands in.</summary>
    public string Name { get; } = $"{(Node.GetInParents<IView>() ?? (object)"-").GetType().Name.Replace("String", "", StringComparison.Ordinal)}/{Node.Parent?.Name}/{Node.Name}{(Way == default ? "" : Way.X == 0 ? " up" : " aside")}";

    /// <summary>All that is running and would listen, seen or not.</summary>
    public static List<Temptation> FindAll(Node root)
    {
        var found = new List<Temptation>();
        Collect(root, found);
        return found;
    }

    /// <summary>Whether a finger put down here would reach it, and not something above.</summary>
    public bool IsReachedAt(Stage stage, Vector2 place)
    {
        var kind = KindOf(Node, Way);
        for (var hit = stage.Pointers.HitAt(place); hit is not null; hit = hit.Parent)
        {
            if (Listens(hit, kind, Way))
            {
                return hit == Node;
            }
        }

        return false;
    }

    /// <summary>Whether a tap would do something here, and not further up.</summary>
    public static bool IsTappable(Node node) => Listens(node, PointerKind.Click, default);

    /// <summary>Whether a tap in its middle would reach it.</summary>
    public static bool IsReached(Stage stage, Node node) => new Temptation(node, default).IsReachedAt(stage, stage.Screen.GetScreenRect(node).Center);

    private static PointerKind KindOf(Node node, Vector2 way) =>
        node.Get<TextField>() is not null ? PointerKind.Down : way == default ? PointerKind.Click : PointerKind.BeginDrag;

    private static void Collect(Node node, List<Temptation> found)
    {
        if (!node.ActiveSelf)
        {
            return;
        }

        foreach (var way in Ways)
        {
            if (Listens(node, KindOf(node, way), way))
            {
                found.Add(new Temptation(node, way));
            }
        }

        foreach (var child in node.Children)
        {
            Collect(child, found);
        }
    }

    private static bool Listens(Node node, PointerKind kind, Vector2 way)
    {
        foreach (var component in node.Components)
        {
            if (component is IPointerTarget handler && component.IsRunning && handler.Takes(new PointerEvent(kind, node, default, way)))
            {
                return true;
            }
        }

        return false;
    }
}
