using R3;

namespace Korvalith.Engine.Time;

/// <summary>
/// Feeds the streams' per-frame operators from the frame loop. Work that is registered during a frame starts with the next.
/// Workers hand their results to the main thread by registering, and may do so at any time: a frame that kept them waiting
/// could itself be waiting for one of them.
/// </summary>
public sealed class StageFrames : FrameProvider
{
    private readonly LiveList<IFrameRunnerWorkItem> _items = new();
    private readonly List<IFrameRunnerWorkItem> _newcomers = [];
    private readonly Action<IFrameRunnerWorkItem, Action<Exception>> _run;
    private long _frame;

    public StageFrames() => _run = Run;

    public override long GetFrameCount() => _frame;

    public override void Register(IFrameRunnerWorkItem callback)
    {
        lock (_newcomers)
        {
            _newcomers.Add(callback);
        }
    }

    // What a touch starts must not see that same touch in its first frame.
    internal void Begin()
    {
        lock (_newcomers)
        {
            foreach (var item in _newcomers)
            {
                _items.Add(item);
            }

            _newcomers.Clear();
        }
    }

    internal void Advance(Action<Exception> report)
    {
        _frame++;
        _items.Walk(report, _run);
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
