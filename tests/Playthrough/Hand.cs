using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;
using Korvalith.Playthrough.Whims;

namespace Korvalith.Playthrough;

/// <summary>
/// Goes the way to a button as a player does: looks for each thing on the screen, scrolls to it, and presses it if a finger would reach it.
/// <para>
/// A step of the way is a text to be read, or the name of a node or of what it is. "Golden Finger/Collect" is the one of several that stands nearest to another text.
/// </para>
/// </summary>
/// <param name="stage">What the player sees.</param>
/// <param name="wait">Lets so many seconds pass.</param>
internal sealed class Hand(Stage stage, Action<double> wait)
{
    private const double Touch = 0.1;
    private const double Moment = 0.5;
    private const double LongestRest = 2;
    private const float Tremble = 20;

    /// <summary>How long the player looks at what a press has brought, before he presses on. A window that opens has to outlast it.</summary>
    public double Look { get; init; } = 2;

    /// <summary>The same where no window has opened; as long as for a window if it isn't set.</summary>
    public double? Glance { get; init; }

    /// <summary>How long the player waits for something to appear.</summary>
    public double Patience { get; init; }

    /// <summary>The last press opened a window that went without the player.</summary>
    public bool HasLostWindow { get; private set; }

    /// <summary>Skips what isn't there if something further on is: a map may still lie open from the last time.</summary>
    /// <returns>What stood in the way, or nothing if all steps were gone.</returns>
    public string? Follow(params string[] way)
    {
        for (var i = 0; i < way.Length; i++)
        {
            for (var waited = 0.0; waited < Patience && !way[i..].Any(IsThere); waited += Moment)
            {
                wait(Moment);
            }

            if ((IsThere(way[i]) || !way[i..].Any(IsThere)) && Press(way[i]) is { } obstacle)
            {
                return obstacle;
            }
        }

        return null;
    }

    /// <inheritdoc cref="Follow"/>
    public string? Press(string step)
    {
        var obstacle = "is nowhere to be seen";
        foreach (var target in Find(step))
        {
            obstacle = Aim(target);
            if (obstacle is null)
            {
                return Press(target) is { } gone ? $"{gone} closed by itself after \"{step}\"" : null;
            }
        }

        return $"\"{step}\" {obstacle}";
    }

    private bool IsThere(string step) => Find(step).Any();

    /// <returns>A window that came with the press and went without the player.</returns>
    private string? Press(Node target)
    {
        var before = Windows();
        var place = PlaceOf(target);
        stage.Pointers.Press(place);
        wait(Touch);
        stage.Pointers.Release(place);
        wait(Touch);
        var opened = Windows().Except(before).FirstOrDefault();
        wait(opened is null ? Glance ?? Look : Look);
        HasLostWindow = opened is not null && !Windows().Except(before).Any();
        return HasLostWindow ? opened!.GetType().Name : null;
    }

    private IEnumerable<Node> Find(string step) => step.Split('/', 2) is [var near, var name]
        ? stage.Root.Descendants().Where(node => IsCalled(node, near)).SelectMany(node => Find(Surroundings(node, name), name))
        : Find(stage.Root, step);

    /// <summary>Also what is hidden now counts, or a neighbour's button would be taken for the missing one.</summary>
    private static Node? Surroundings(Node node, string name) =>
        Parents(node).FirstOrDefault(around => around.Descendants(inactive: true).Any(other => IsCalled(other, name)));

    private static IEnumerable<Node> Find(Node? root, string name) => (root?.Descendants() ?? []).Where(node => IsCalled(node, name))
        .Select(node => Parents(node).FirstOrDefault(Temptation.IsTappable)).OfType<Node>().Distinct();

    private static IEnumerable<Node> Parents(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            yield return node;
        }
    }

    private static bool IsCalled(Node node, string name)
    {
        foreach (var component in node.Components)
        {
            if (component.GetType().Name == name || (component as Label)?.Text == name)
            {
                return true;
            }
        }

        return node.Name == name;
    }

    /// <summary>Waits until it stands still and takes clicks: a map may be travelling, and a price may have just come.</summary>
    private string? Aim(Node target)
    {
        for (var waited = 0.0; ; waited += Touch)
        {
            foreach (var list in Parents(target).Select(node => node.Get<ScrollView>()).OfType<ScrollView>().Where(list => list.IsRunning))
            {
                list.Reveal(target);
            }

            var place = PlaceOf(target);
            wait(Touch);
            if (target.IsDestroyed || !target.ActiveInHierarchy)
            {
                return "is gone";
            }

            if (Vector2.Distance(place, PlaceOf(target)) < Tremble)
            {
                if (ObstacleTo(target) is { } obstacle)
                {
                    return obstacle;
                }

                if (target.Get<Button>() is not { IsFresh: true })
                {
                    return null;
                }
            }

            if (waited > Math.Max(Patience, LongestRest))
            {
                return "doesn't come to rest";
            }
        }
    }

    private string? ObstacleTo(Node target) =>
        !Temptation.IsReached(stage, target) ? $"lies under {stage.Pointers.HitAt(PlaceOf(target))?.Path ?? "the edge of the screen"}"
        : target.Get<Button>() is { IsInteractable: false } ? "is switched off"
        : !CanvasGroup.Hears(target) ? "is on its way out"
        : null;

    private Vector2 PlaceOf(Node target) => stage.Screen.GetScreenRect(target).Center;

    private BaseView[] Windows() =>
        [.. stage.Root.AllInChildren<BaseView>().Where(view => IsOpen(view) && view.GetType().GetCustomAttribute<AttributeViewType>()?.ViewType == ViewType.Window)];

    private static bool IsOpen(BaseView view) => view is { IsShown: true, Node.IsDestroyed: false } && CanvasGroup.Hears(view.Node);
}
