/*
 * Gives a read-only view of the very list that it is handed, so later changes show at once, while
 * `Add` goes through the node's `Attach`.
 */
using System.Collections;

namespace Korvalith.Engine.Scene;

/// <summary>A node's components in the order in which they come to life.</summary>
public sealed class ComponentList : IReadOnlyList<Component>
{
    private readonly Node _owner;
    private readonly List<Component> _components;

    internal ComponentList(Node owner, List<Component> components)
    {
        _owner = owner;
        _components = components;
    }

    public int Count => _components.Count;

    public Component this[int index] => _components[index];

    public void Add(Component component) => _owner.Attach(component);

    /// <summary>
    /// The list's own struct enumerator spares `foreach` an allocation; changing the list meanwhile
    /// makes it throw.
    /// </summary>
    public List<Component>.Enumerator GetEnumerator() => _components.GetEnumerator();

    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
