/*
 * Keeps items in a dictionary by slot number and tells listeners which slot was touched. Add and
 * Remove each send the slot number on two streams, the general one for changes and the specific
 * one. MaxCount is a separate observable number: Add doesn't compare a slot with it, so callers
 * keep to the limit themselves. Dispose ends the streams and MaxCount but leaves the items alone.
 */
using System.Collections;
using R3;

namespace Korvalith.Game.Data.Utils;

/// <summary>Items kept by slot number, with streams of the slots that change.</summary>
public sealed class ReactiveSlotCollection<TData>(int slots) : IEnumerable<TData>, IDisposable
{
    private readonly Dictionary<int, TData> _items = [];
    private readonly Subject<int> _changed = new();
    private readonly Subject<int> _added = new();
    private readonly Subject<int> _removed = new();

    public ReactiveProperty<int> MaxCount { get; } = new(slots);
    public IEnumerable<TData> Values => _items.Values;
    public IEnumerable<int> Keys => _items.Keys;

    /// <summary>
    /// An empty slot gives the type's default rather than an exception; for a value type such as
    /// int that is 0, which looks like a stored 0.
    /// </summary>
    public TData? this[int slotIdx] => _items.GetValueOrDefault(slotIdx);

    public void Add(TData item, int slotIdx)
    {
        // Stored before the streams fire, so listeners already find the new item. An occupied slot
        // is overwritten without a signal of removal.
        _items[slotIdx] = item;
        _changed.OnNext(slotIdx);
        _added.OnNext(slotIdx);
    }

    /// <summary>Listeners of removals still find the item in its slot.</summary>
    public void Remove(int slotIdx)
    {
        _removed.OnNext(slotIdx);
        _items.Remove(slotIdx);
        // Sent after the item is gone, so listeners to changes see the slot empty. An already
        // empty slot sends both signals too.
        _changed.OnNext(slotIdx);
    }

    public Observable<int> ObserveChanged() => _changed;
    public Observable<int> ObserveAdded() => _added;
    public Observable<int> ObserveRemoved() => _removed;

    public void AddSlot() => MaxCount.Value++;
    public void SetCount(int count) => MaxCount.Value = count;

    /// <summary>
    /// Returns the live dictionary, not a copy, so later changes show through it.
    /// </summary>
    public IReadOnlyDictionary<int, TData> ToDictionary() => _items;

    public IEnumerator<TData> GetEnumerator() => _items.Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Dispose()
    {
        _changed.Dispose();
        _added.Dispose();
        _removed.Dispose();
        MaxCount.Dispose();
    }
}
