/*
 * Shows a node's own child list live and read-only, while additions go through the child's
 * SetParent, which changes that same list and keeps both sides in step.
 */
using System.Collections;

namespace Korvalith.Engine.Scene;

/// <summary>A node's children in drawing order.</summary>
public sealed class NodeList : IReadOnlyList<Node>
{
    private readonly Node _owner;
    private readonly List<Node> _nodes;

    internal NodeList(Node owner, List<Node> nodes)
    {
        _owner = owner;
        _nodes = nodes;
    }

    public int Count => _nodes.Count;

    public Node this[int index] => _nodes[index];

    public void Add(Node child) => child.SetParent(_owner);

    /// <summary>
    /// The source must not be another node's Children: each Add removes from that list, so
    /// enumerating it further throws.
    /// </summary>
    public void Add(IEnumerable<Node> children)
    {
        foreach (var child in children)
        {
            Add(child);
        }
    }

    public List<Node>.Enumerator GetEnumerator() => _nodes.GetEnumerator();

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
