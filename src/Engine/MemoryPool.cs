namespace Korvalith.Engine;

/// <summary>Keeps objects for their next use; the one returned last is the next to go out.</summary>
public sealed class MemoryPool<T>
    where T : class
{
    private readonly Func<T> _make;
    private readonly Action<T>? _reset;
    private readonly Action<T>? _discard;
    private readonly int _maxIdle;
    private readonly Stack<T> _idle = new();

    /// <param name="make">Makes an object when none is idle.</param>
    /// <param name="initial">How many are made at once.</param>
    /// <param name="maxIdle">How many may wait; what comes back beyond that is let go.</param>
    /// <param name="reset">Prepares an object for each new use.</param>
    /// <param name="discard">Ends the life of an object that is let go.</param>
    public MemoryPool(Func<T> make, int initial = 0, int maxIdle = int.MaxValue, Action<T>? reset = null, Action<T>? discard = null)
    {
        (_make, _maxIdle, _reset, _discard) = (make, maxIdle, reset, discard);
        for (var i = 0; i < initial; i++)
        {
            _idle.Push(make());
        }
    }

    public T Spawn()
    {
        var item = _idle.TryPop(out var idle) ? idle : _make();
        _reset?.Invoke(item);
        return item;
    }

    public void Despawn(T item)
    {
        if (IsIdle(item))
        {
            throw new InvalidOperationException($"{item} came back to its pool twice");
        }

        if (_idle.Count < _maxIdle)
        {
            _idle.Push(item);
        }
        else
        {
            _discard?.Invoke(item);
        }
    }

    public bool IsIdle(T item) => _idle.Contains(item);
}
