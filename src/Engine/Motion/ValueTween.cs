/*
 * Carries one value from start to end through a getter and a setter, with the arithmetic supplied
 * by TBlend. Begin runs once, at the first Apply or, for a speed, at the first look at Length; it
 * reads the start and settles a relative end and the duration. Restarts and later loops reuse that
 * start.
 */
namespace Korvalith.Engine.Motion;

/// <summary>Moves one value to an end; where it starts from is read when it begins to move.</summary>
public abstract class ValueTween : Tween
{
    /// <summary>The duration given is a speed in units per second.</summary>
    public abstract ValueTween SpeedBased();

    /// <summary>The end given is a distance from the start.</summary>
    public abstract ValueTween Relative();
}

internal sealed class ValueTween<T, TBlend>(Func<T> get, Action<T> set, T end, float duration) : ValueTween
    where TBlend : struct, IBlend<T>
{
    /// <summary>
    /// Holds a speed until Begin turns it into seconds.
    /// </summary>
    private float _duration = duration;
    private T _start = default!;
    private T _end = end;
    private bool _hasStarted;
    private bool _isRelative;
    private bool _isSpeed;

    internal override float Length
    {
        get
        {
            if (_isSpeed)
            {
                // The length of a speed depends on the distance, so adding such a tween to a
                // sequence already reads its start.
                Begin();
            }

            return _duration;
        }
    }

    public override ValueTween SpeedBased()
    {
        _isSpeed = true;
        return this;
    }

    public override ValueTween Relative()
    {
        _isRelative = true;
        return this;
    }

    internal override void Apply(float time, bool silent)
    {
        Begin();
        set(_duration <= 0 ? _end : TBlend.Mix(_start, _end, time / _duration));
    }

    internal override void BeginLoop()
    {
        // Before Begin there is no start, and a rewind would write the default value.
        if (_hasStarted)
        {
            set(_start);
        }
    }

    internal override void Shift(int loops)
    {
        // Mixing from the default value scales the distance. From 0 to 10, one loop gives 10 to
        // 20, and -1 takes that back.
        var distance = TBlend.Mix(default!, TBlend.Subtract(_end, _start), loops);
        _start = TBlend.Add(_start, distance);
        _end = TBlend.Add(_end, distance);
    }

    private void Begin()
    {
        if (_hasStarted)
        {
            return;
        }

        _hasStarted = true;
        _start = get();
        if (_isRelative)
        {
            // Must come before the speed, which needs the true end.
            _end = TBlend.Add(_start, _end);
        }

        if (_isSpeed)
        {
            _isSpeed = false;
            // A distance of 10 at speed 5 lasts 2 seconds; a speed of 0 or less jumps to the end.
            _duration = _duration <= 0 ? 0 : TBlend.Length(TBlend.Subtract(_end, _start)) / _duration;
        }
    }
}
