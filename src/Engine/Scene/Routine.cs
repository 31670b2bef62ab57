/*
 * Drives an iterator of waits: Begin runs it to its first wait, and Advance resumes it once the
 * current wait's moment, time and condition are met. It is bound to the owner's activation at
 * creation and stops when that has passed.
 */
namespace Korvalith.Engine.Scene;

/// <summary>Steps that resume on later frames.</summary>
public sealed class Routine
{
    private readonly Component _owner;
    private readonly int _activation;
    private readonly IEnumerator<Wait> _steps;
    private Wait _current;
    private float _left;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        _owner = owner;
        _activation = owner.Activations;
        _steps = steps;
    }

    public bool IsDone { get; private set; }

    public void Stop()
    {
        if (!IsDone)
        {
            IsDone = true;
            _steps.Dispose();
        }
    }

    /// <summary>Runs the first step up to its first wait.</summary>
    internal void Begin()
    {
        if (!StopIfOrphaned())
        {
            Next();
        }
    }

    internal void Advance(WaitKind moment, float seconds)
    {
        if (IsDone || StopIfOrphaned() || _current.Kind != moment)
        {
            return;
        }

        // A wait of 0.05 in steps of 0.02 leaves 0.03, 0.01, then -0.01 and resumes on the third;
        // without a condition the null result counts as met.
        _left -= seconds;
        if (_left <= 0 && _current.Condition?.Invoke() != false)
        {
            Next();
        }
    }

    private bool StopIfOrphaned()
    {
        if (!_owner.IsRunning || _owner.Activations != _activation)
        {
            Stop();
        }

        return IsDone;
    }

    private void Next()
    {
        try
        {
            if (_steps.MoveNext())
            {
                _current = _steps.Current;
                _left = _current.Duration;
            }
            else
            {
                Stop();
            }
        }
        catch
        {
            // Marked done before rethrowing, so that Stage reports the error and drops the
            // routine.
            IsDone = true;
            throw;
        }
    }
}
