using R3;

namespace Korvalith.Engine.Time;

/// <summary>Feeds the streams' per-frame operators from the frame loop. Work that is registered during a frame starts with the next.</summary>
public sealed class StageFrames : FrameProvider
{
    private readonly LiveList<IFrameRunnerWorkItem> _items = new();
    private readonly Action<IFrameRunnerWorkItem, Action<Exception>> _run;
    private long _frame;

    public StageFrames() => _run = Run;

    public override long GetFrameCount() => _frame;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (_items)
        {
            _items.Add(callback);
        }
    }

    internal void Advance(Action<Exception> report)
    {
        _frame++;

        // Workers hand their results to the main thread by registering; the lock is re-entrant for the main thread itself.
        lock (_items)
        {
            _items.Walk(report, _run);
        }
    }

    private void Run(IFrameRunnerWorkItem item, Action<Exception> report)
    {
        try
        {
            if (!item.MoveNext(_frame))
            {
                _items.Remove(item);
            }
        }
        catch (Exception problem)
        {
            _items.Remove(item);
            report(problem);
        }
    }
}
