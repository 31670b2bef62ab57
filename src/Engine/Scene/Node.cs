using System.Numerics;

namespace Korvalith.Engine.Scene;

/// <summary>
/// A named place in the tree of the screen: a rectangle anchored in its parent's, with scale and rotation, that carries components.
/// Lengths are canvas units and y grows upwards; the order of siblings is the order in which they are drawn.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private Action<object>? _injector;
    private Stage? _root;
    private bool _active = true;
    private double _cameAt;

    public Node(string name)
    {
        Name = name;
        Children = new NodeList(this, _children);
        Components = new ComponentList(this, _components);
    }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    /// <summary>Also takes new children in an initialiser.</summary>
    public NodeList Children { get; }

    /// <summary>Also takes new components in an initialiser. They come to life in this order.</summary>
    public ComponentList Components { get; }

    public Stage? Stage { get; private set; }

    public bool IsDestroyed { get; private set; }

    public bool ActiveSelf
    {
        get => _active;
        set => SetActive(value);
    }

    public bool ActiveInHierarchy { get; private set; } = true;

    /// <summary>
    /// When it came to lie where it does, in seconds of the frames' clock: by appearing, or because a layout gave it another place. Who
    /// scrolls moves everything, and surprises nobody.
    /// </summary>
    internal double CameAt => Math.Max(_cameAt, Parent?.CameAt ?? 0);

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public void SetActive(bool active)
    {
        if (_active != active)
        {
            _active = active;
            RefreshActivity();
        }
    }

    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (parent == Parent)
        {
            return;
        }

        for (var ancestor = parent; ancestor is not null; ancestor = ancestor.Parent)
        {
            if (ancestor == this)
            {
                throw new InvalidOperationException($"{Name} can't move into its own descendant {parent!.Path}");
            }
        }

        var world = keepWorld ? WorldPosition : default;
        Parent?._children.Remove(this);
        Parent?.ChildrenChanged();
        Parent = parent;
        parent?._children.Add(this);
        parent?.ChildrenChanged();
        Invalidate();
        if (keepWorld)
        {
            WorldPosition = world;
        }

        SetStage(_root ?? parent?.Stage);
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is { } parent)
            {
                parent._children.Remove(this);
                parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
                parent.ChildrenChanged();
            }
        }
    }

    /// <summary>On top of its siblings.</summary>
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    /// <summary>
    /// Who gives collaborators to the components from here down that ask for them. Until one is known such a component sleeps;
    /// a nearer ancestor's injector wins.
    /// </summary>
    public void SetInjector(Action<object> injector)
    {
        _injector = injector;
        Wake();
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    public T Add<T>(T component)
        where T : Component
    {
        Components.Add(component);
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The component that must be there.</summary>
    public T Need<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    public T? GetInChildren<T>(bool inactive = false)
        where T : class => AllInChildren<T>(inactive).FirstOrDefault();

    /// <summary>This node's and its descendants' components, parents first.</summary>
    public IEnumerable<T> AllInChildren<T>(bool inactive = false)
        where T : class => Descendants(inactive).SelectMany(node => node._components).OfType<T>();

    public T? GetInParents<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first node of that name from here down, depth first, sleeping ones included.</summary>
    public Node? Find(string name) => Descendants(inactive: true).FirstOrDefault(node => node.Name == name);

    public IEnumerable<Node> Descendants(bool inactive = false)
    {
        if (!inactive && !ActiveInHierarchy)
        {
            yield break;
        }

        yield return this;
        foreach (var child in _children.ToArray())
        {
            foreach (var node in child.Descendants(inactive))
            {
                yield return node;
            }
        }
    }

    public void Destroy()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        foreach (var child in _children.ToArray())
        {
            child.Destroy();
        }

        foreach (var component in _components.ToArray())
        {
            component.Destroy();
        }

        Parent?._children.Remove(this);
        Parent?.ChildrenChanged();
        Parent = null;
        Stage = null;
    }

    public bool IsWithin(Node? other) => this == other || Parent?.IsWithin(other) == true;

    public override string ToString() => Path;

    internal static Node Root(Stage stage, string name, Vector2 size, float scale)
    {
        var root = new Node(name) { _root = stage, Stage = stage };
        root.SetRoot(size, scale);
        return root;
    }

    internal void SetRoot(Vector2 size, float scale)
    {
        SizeDelta = size;
        LocalScale = new Vector3(scale);
    }

    internal void MarkCome() => _cameAt = Stage?.Clock.Seconds ?? 0;

    internal void Attach(Component component)
    {
        if (component.Node is not null)
        {
            throw new InvalidOperationException($"{component.GetType().Name} belongs to {component.Node.Path} already");
        }

        component.Node = this;
        _components.Add(component);
        Wake(component, Stage is null ? null : FindInjector());
        Stage?.MarkOrder();
    }

    internal void Detach(Component component)
    {
        _components.Remove(component);
        Stage?.MarkOrder();
        Stage?.MarkLayout(this);
    }

    private void SetStage(Stage? stage)
    {
        if (Stage != stage)
        {
            foreach (var node in Descendants(inactive: true))
            {
                node.Stage = stage;
            }

            MarkCome();
            if (stage is not null)
            {
                InjectAll(FindInjector());
            }
        }

        RefreshActivity();
    }

    private Action<object>? FindInjector()
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node._injector is { } injector)
            {
                return injector;
            }
        }

        return null;
    }

    // All of a subtree is injected before any of it is created, so that what is created may use what sits beside it.
    private void InjectAll(Action<object>? injector)
    {
        injector = _injector ?? injector;
        foreach (var component in _components.ToArray())
        {
            InjectOne(component, injector);
        }

        foreach (var child in _children.ToArray())
        {
            child.InjectAll(injector);
        }
    }

    private void InjectOne(Component component, Action<object>? injector)
    {
        if (component.IsInjected || component.IsDestroyed || Stage is null)
        {
            return;
        }

        if (!Composition.MethodInjection.IsWanted(component.GetType()))
        {
            component.IsInjected = true;
        }
        else if (injector is not null)
        {
            component.IsInjected = true;
            injector(component);
        }
    }

    private void Wake()
    {
        if (Stage is not null)
        {
            InjectAll(FindInjector());
            RefreshActivity();
        }
    }

    private void Wake(Component component, Action<object>? injector)
    {
        InjectOne(component, injector);
        component.Refresh();
    }

    private void RefreshActivity()
    {
        var active = _active && Parent?.ActiveInHierarchy != false;
        if (active != ActiveInHierarchy)
        {
            ActiveInHierarchy = active;
            MarkCome();
            Stage?.MarkOrder();
            Parent?.ChildrenChanged();
        }

        for (var i = 0; i < _components.Count; i++)
        {
            _components[i].Refresh();
        }

        for (var i = 0; i < _children.Count; i++)
        {
            _children[i].RefreshActivity();
        }
    }

    private void ChildrenChanged()
    {
        Stage?.MarkOrder();
        Stage?.MarkLayout(this);
    }
}
