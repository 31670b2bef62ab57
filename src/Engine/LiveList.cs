/*
 * Keeps items in order and lets a visitor add, remove or clear during a walk. While _walks is
 * above zero, removal leaves a null so that no index shifts, and the outermost walk sweeps the
 * nulls out when it ends. Count is kept apart because the list may hold such gaps.
 */
using System.Runtime.InteropServices;

namespace Korvalith.Engine;

/// <summary>
/// A list that may change while it is walked: what is removed is skipped at once, what is added waits for the next walk.
/// Walking allocates nothing.
/// </summary>
public sealed class LiveList<T>
    where T : class
{
    private readonly List<T?> _items = [];
    private int _walks;
    private bool _hasGaps;

    public int Count { get; private set; }

    public void Add(T item)
    {
        _items.Add(item);
        Count++;
    }

    public bool Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index < 0)
        {
            return false;
        }

        Count--;
        if (_walks == 0)
        {
            _items.RemoveAt(index);
        }
        else
        {
            _items[index] = null;
            _hasGaps = true;
        }

        return true;
    }

    public void Clear()
    {
        Count = 0;
        if (_walks == 0)
        {
            _items.Clear();
        }
        else
        {
            // Nulls the slots but keeps the list's length, up to which running walks still index.
            CollectionsMarshal.AsSpan(_items).Clear();
            _hasGaps = true;
        }
    }

    public void Walk<TArgument>(TArgument argument, Action<T, TArgument> visit)
    {
        // Taken before the first visit, so items added by a visitor lie beyond this walk.
        var count = _items.Count;
        _walks++;
        try
        {
            for (var i = 0; i < count; i++)
            {
                if (_items[i] is { } item)
                {
                    visit(item, argument);
                }
            }
        }
        finally
        {
            _walks--;
            // An outer walk may still be indexing, so only the last one to end compacts.
            if (_walks == 0 && _hasGaps)
            {
                _items.RemoveAll(item => item is null);
                _hasGaps = false;
            }
        }
    }
}
