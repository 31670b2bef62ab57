using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Motion;

/// <summary>
/// A change over time. It plays by itself from the frame in which it is made, also while its node sleeps or game time is paused,
/// and is over after its last loop unless it is kept. When its target is destroyed it ends quietly.
/// </summary>
public abstract class Tween
{
    private Ease _ease = Ease.Linear;
    private float _overshoot = 1.70158f;
    private float _delay;

    // After days a float would count in steps longer than a frame.
    private double _elapsed;
    private int _loops = 1;
    private int _loop;
    private LoopKind _loopKind;
    private bool _isKept;
    private Action? _whenComplete;

    public float TimeScale { get; set; } = 1;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Killed, or complete and not kept: it will never move again.</summary>
    public bool IsOver { get; private set; }

    public bool IsComplete { get; private set; }

    internal object? Target { get; private set; }

    /// <summary>Delay and all loops together; an endless tween counts one loop.</summary>
    internal float FullLength => _delay + (Length * Math.Max(1, _loops));

    /// <summary>How long one loop lasts.</summary>
    internal abstract float Length { get; }

    public Tween SetEase(Ease ease, float overshoot = 1.70158f)
    {
        _ease = ease;
        _overshoot = overshoot;
        return this;
    }

    /// <param name="count">Less than one loops for ever.</param>
    /// <param name="kind">How a loop goes on from the one before.</param>
    public Tween SetLoops(int count, LoopKind kind = LoopKind.Restart)
    {
        _loops = count;
        _loopKind = kind;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Stays usable after its end, to be restarted or rewound.</summary>
    public Tween Keep()
    {
        _isKept = true;
        return this;
    }

    /// <summary>One action at its end; a new one replaces it.</summary>
    public Tween OnComplete(Action? action)
    {
        _whenComplete = action;
        return this;
    }

    /// <summary>Whose tween this is: it dies with that object and with <see cref="Tweens.KillTarget"/>.</summary>
    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween Play()
    {
        IsPlaying = !IsOver && !IsComplete;
        return this;
    }

    public Tween Pause()
    {
        IsPlaying = false;
        return this;
    }

    public void Restart(bool withDelay = true)
    {
        Rewind();
        _elapsed = withDelay ? 0 : _delay;
        Play();
    }

    /// <summary>Back to the start values, and waiting there.</summary>
    public void Rewind()
    {
        ToStart();
        IsPlaying = false;
    }

    /// <summary>Stops where it is and runs no action.</summary>
    public void Kill()
    {
        IsOver = true;
        IsPlaying = false;
    }

    /// <summary>Jumps to the end; actions inside a sequence that were still to come are left out, the completion action runs.</summary>
    public void Complete()
    {
        if (!IsOver && !IsComplete)
        {
            _elapsed = FullLength;
            Show(_elapsed, silent: true);
            Finish(silent: false);
        }
    }

    internal void Advance(float seconds)
    {
        if (!IsPlaying)
        {
            return;
        }

        if (Target is Node { IsDestroyed: true } or Component { IsDestroyed: true })
        {
            Kill();
            return;
        }

        _elapsed += seconds * TimeScale;
        MoveTo(_elapsed, silent: false);
    }

    /// <summary>Shows the state at a moment counted from its start, delay included, and finishes once that lies past the end.</summary>
    internal void MoveTo(double elapsed, bool silent)
    {
        _elapsed = elapsed;
        Show(elapsed, silent);
        if (_loops >= 1 && elapsed >= FullLength && !IsOver && !IsComplete && _elapsed >= FullLength)
        {
            Finish(silent);
        }
    }

    /// <summary>Back to the first moment with the start values shown, ready to run again.</summary>
    internal void ToStart()
    {
        while (_loop > 0)
        {
            _loop--;
            if (_loopKind == LoopKind.Incremental)
            {
                Shift(-1);
            }
        }

        IsComplete = false;
        _elapsed = 0;
        BeginLoop();
    }

    /// <summary>A sequence that runs backwards comes into this tween again from its end.</summary>
    internal void Reopen() => IsComplete = false;

    /// <summary>Shows one loop's state at an eased moment.</summary>
    internal abstract void Apply(float time, bool silent);

    /// <summary>Shows the start values, if it ever left them.</summary>
    internal abstract void BeginLoop();

    /// <summary>Moves start and end on by whole distances, for loops that go on from the last end.</summary>
    internal abstract void Shift(int loops);

    private void Show(double elapsed, bool silent)
    {
        var time = elapsed - _delay;
        if (time < 0 || IsOver)
        {
            return;
        }

        var loop = Length <= 0 ? Math.Max(1, _loops) - 1 : (int)(time / Length);
        loop = _loops >= 1 ? Math.Min(loop, _loops - 1) : loop;
        while (_loop < loop && !IsOver)
        {
            ApplyEased(Length, silent);
            _loop++;
            if (_loopKind == LoopKind.Incremental)
            {
                Shift(1);
            }

            if (_loopKind != LoopKind.Yoyo)
            {
                BeginLoop();
            }
        }

        if (!IsOver && _loop == loop)
        {
            ApplyEased((float)Math.Min(time - ((double)loop * Length), Length), silent);
        }
    }

    private void ApplyEased(float time, bool silent)
    {
        if (_loopKind == LoopKind.Yoyo && _loop % 2 == 1)
        {
            time = Length - time;
        }

        Apply(Length <= 0 ? 0 : Easing.At(_ease, time / Length, _overshoot) * Length, silent);
    }

    private void Finish(bool silent)
    {
        IsComplete = true;
        IsPlaying = false;
        IsOver = !_isKept;
        if (!silent)
        {
            _whenComplete?.Invoke();
        }
    }
}
