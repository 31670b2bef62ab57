using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;

namespace Korvalith.Game.Tutorial.Steps;

/// <summary>
/// A place of the screen that a lesson points at. Lessons are written long before the place exists, so it is looked for when it is needed.
/// </summary>
public sealed class UIRectProvider
{
    private readonly Func<Node?> _find;

    private UIRectProvider(Func<Node?> find) => _find = find;

    /// <summary>The first active object that carries the component.</summary>
    public static UIRectProvider Create<TComponent>(Func<TComponent, bool>? filterPredicate = null)
        where TComponent : Component => new(() =>
    {
        var found = Stage.Current?.Root.AllInChildren<TComponent>().FirstOrDefault(component => filterPredicate?.Invoke(component) != false)?.Node;
        if (found is null)
        {
            PlatformLog.Info($"[UIRectProvider] can't find object of type {typeof(TComponent).Name}");
        }

        return found;
    });

    /// <summary>A part that the component chooses.</summary>
    public static UIRectProvider Part<TComponent>(Func<TComponent, Node?> choose)
        where TComponent : Component
    {
        var whole = Create<TComponent>();
        return new UIRectProvider(() => whole.Find()?.Get<TComponent>() is { } component ? choose(component) : null);
    }

    /// <summary>What has that name inside of it.</summary>
    public static UIRectProvider Create<TComponent>(string childName, Func<TComponent, bool>? filterPredicate = null)
        where TComponent : Component
    {
        var parent = Create(filterPredicate);
        return new UIRectProvider(() =>
        {
            var whole = parent.Find();
            var child = whole?.Find(childName);
            if (whole is not null && child is null)
            {
                PlatformLog.Warning($"[UIRectProvider] can't find child in {typeof(TComponent).Name} with path {childName}");
            }

            return child;
        });
    }

    /// <summary>Scrolls a view's list to a place; 1 is its top.</summary>
    public static void SetScrollVerticalLayout<TComponent>(float normalizedPosition, string name = "Scroll")
        where TComponent : Component
    {
        if (Create<TComponent>(name).Find()?.Get<ScrollView>() is { } scroll)
        {
            scroll.VerticalPosition = normalizedPosition;
        }
    }

    public Node? Find() => _find();
}
