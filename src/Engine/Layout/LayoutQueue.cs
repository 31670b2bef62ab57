/*
 * Collects changed nodes until Settle, which climbs from each to the outermost node that its size
 * may affect and rebuilds from there. Nodes added while it runs are ignored, and both sets are
 * empty again afterwards.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Layout;

/// <summary>Remembers which nodes changed and lays out each part of the tree that depends on them once.</summary>
internal sealed class LayoutQueue
{
    private readonly HashSet<Node> _changed = [];
    private readonly HashSet<Node> _tops = [];
    private bool _isSettling;

    // What the layout itself moves needs no second round.
    public void Add(Node node)
    {
        if (!_isSettling)
        {
            _changed.Add(node);
        }
    }

    public void Settle()
    {
        if (_isSettling || _changed.Count == 0)
        {
            return;
        }

        _isSettling = true;
        try
        {
            foreach (var node in _changed)
            {
                // A node may have left the stage or become inactive since it was added.
                if (node.Stage is not null && node.ActiveInHierarchy)
                {
                    _tops.Add(Layouts.Top(node));
                }
            }

            foreach (var top in _tops)
            {
                // A rebuild goes down the tree, so a top below another would be laid out twice.
                if (!HasTopAbove(top))
                {
                    Layouts.RebuildNow(top);
                }
            }
        }
        finally
        {
            // Needed after an exception too: with the flag still set, Add and Settle would do
            // nothing from then on.
            _changed.Clear();
            _tops.Clear();
            _isSettling = false;
        }
    }

    private bool HasTopAbove(Node node)
    {
        for (var above = node.Parent; above is not null; above = above.Parent)
        {
            if (_tops.Contains(above))
            {
                return true;
            }
        }

        return false;
    }
}
