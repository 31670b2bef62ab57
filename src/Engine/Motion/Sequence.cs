/*
 * Plays child tweens and calls off one clock: steps are kept sorted by start time, and Apply gives
 * each step the time counted from its own start. The base class turns elapsed time into loops and
 * easing, then calls Apply, BeginLoop and Shift here. Going forward runs the steps first to last,
 * going back moves the tweens last to first, and BeginLoop resets them all. Children leave the
 * runner when they are added, so only the sequence moves them.
 */
namespace Korvalith.Engine.Motion;

/// <summary>Tweens, waits and actions along one line of time.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Step> _steps = [];
    private float _length;
    private float _lastStart;
    private float _time;
    /// <summary>
    /// Counts resets, so that a walk over the steps stops when one of them restarts the sequence.
    /// </summary>
    private int _run;

    /// <summary>From its start to the end of what was added so far.</summary>
    public float Duration => _length;

    internal override float Length => _length;

    public Sequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Beside the step added last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        Tweens.TakeOver(tween);
        Add(new Step(at, tween, null));
        // The child's length is read now, so its delay, loops and speed must be set before it is
        // added.
        _length = Math.Max(_length, at + tween.FullLength);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        // A join after a wait starts with the wait: at length 2, Wait(1) puts the next join at 2
        // and the next append at 3.
        _lastStart = _length;
        _length += seconds;
        return this;
    }

    public Sequence Call(Action action) => InsertCall(_length, action);

    public Sequence JoinCall(Action action) => InsertCall(_lastStart, action);

    public Sequence InsertCall(float at, Action action)
    {
        Add(new Step(at, null, action));
        _length = Math.Max(_length, at);
        return this;
    }

    internal override void Apply(float time, bool silent)
    {
        // An ease such as InBack can ask for a moment before the start or past the end.
        time = Math.Clamp(time, 0, _length);
        var run = _run;
        if (time >= _time)
        {
            _time = time;
            for (var i = 0; i < _steps.Count && _steps[i].At <= time && run == _run && !IsOver; i++)
            {
                _steps[i].Forward(time, silent);
            }
        }
        else
        {
            _time = time;
            for (var i = _steps.Count - 1; i >= 0 && run == _run && !IsOver; i--)
            {
                _steps[i].Back(time);
            }
        }
    }

    internal override void BeginLoop()
    {
        _run++;
        _time = 0;
        // Last to first, so that the earliest step has the final word on a shared value: moves 0
        // to 5 and 5 to 10 write 5, then 0.
        for (var i = _steps.Count - 1; i >= 0; i--)
        {
            _steps[i].ToStart();
        }
    }

    internal override void Shift(int loops) => _steps.ForEach(step => step.Tween?.Shift(loops));

    private void Add(Step step)
    {
        _lastStart = step.At;
        // Steps with equal times keep the order in which they were added.
        var index = _steps.FindIndex(other => other.At > step.At);
        _steps.Insert(index < 0 ? _steps.Count : index, step);
    }

    private sealed class Step(float at, Tween? tween, Action? action)
    {
        private bool _isDone;
        private bool _hasBegun;

        public float At => at;

        public Tween? Tween => tween;

        public void Forward(float time, bool silent)
        {
            if (_isDone)
            {
                return;
            }

            _hasBegun = true;
            // Set before the action runs, so that an action that moves the sequence again is not
            // called twice.
            _isDone = tween is null || time - at >= tween.FullLength;
            if (tween is not null)
            {
                // Without this the child would be over at its end, and running back or looping
                // could not move it again.
                tween.Keep();
                tween.MoveTo(time - at, silent);
            }
            else if (!silent)
            {
                action!();
            }
        }

        public void Back(float time)
        {
            // Actions stay done on the way back, so a yoyo does not repeat them until ToStart.
            if (_hasBegun && tween is not null && time - at < tween.FullLength)
            {
                _isDone = false;
                tween.Reopen();
                tween.MoveTo(Math.Max(0, time - at), silent: true);
            }
        }

        public void ToStart()
        {
            if (_hasBegun)
            {
                tween?.ToStart();
            }

            _isDone = false;
            _hasBegun = false;
        }
    }
}
