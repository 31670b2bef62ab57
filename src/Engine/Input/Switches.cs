namespace Korvalith.Engine.Input;

/// <summary>Which of many keys are down, and which changed in this frame.</summary>
internal sealed class Switches<T>
    where T : struct
{
    private readonly HashSet<T> _held = [];
    private readonly HashSet<T> _pressed = [];
    private readonly HashSet<T> _released = [];

    public bool AnyPressed => _pressed.Count > 0;

    public bool IsDown(T key) => _held.Contains(key);

    public bool WasPressed(T key) => _pressed.Contains(key);

    public bool WasReleased(T key) => _released.Contains(key);

    public void NextFrame()
    {
        _pressed.Clear();
        _released.Clear();
    }

    /// <summary>A key that is down already repeats, which is no new press.</summary>
    public void Press(T key)
    {
        if (_held.Add(key))
        {
            _pressed.Add(key);
        }
    }

    public void Release(T key)
    {
        if (_held.Remove(key))
        {
            _released.Add(key);
        }
    }
}
