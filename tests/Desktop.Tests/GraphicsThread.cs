using System.Collections.Concurrent;
using Korvalith.Desktop.Host;
using Korvalith.Desktop.Tests;
using Korvalith.Engine.Platform;

[assembly: AssemblyFixture(typeof(GraphicsThread))]

namespace Korvalith.Desktop.Tests;

/// <summary>The graphics library obeys only the thread that first used it, so all tests draw on this one.</summary>
public sealed class GraphicsThread : IDisposable
{
    private readonly BlockingCollection<Action> _work = [];
    private readonly Thread _thread;

    // Kept, as the runtime would clear them up on another thread.
    private readonly List<Offscreen> _offscreens = [];
    private bool _isTaken = true;

    public GraphicsThread()
    {
        // The games of the gallery's pages would bury a failure. A test that wants to read along sets a target of its own.
        PlatformLog.Target = new TextLog();
        _thread = new Thread(() =>
        {
            foreach (var action in _work.GetConsumingEnumerable())
            {
                action();
            }
        });
        _thread.Start();
    }

    public Offscreen Offscreen
    {
        get
        {
            if (_isTaken)
            {
                _offscreens.Add(new Offscreen());
                _isTaken = false;
            }

            return _offscreens[^1];
        }
    }

    /// <summary>A window that opens takes the graphics from whoever drew before it: the next test needs a device of its own.</summary>
    public void GiveGraphicsAway() => _isTaken = true;

    public Task Run(Action action)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        _work.Add(() =>
        {
            try
            {
                action();
                done.SetResult();
            }
            catch (Exception problem)
            {
                done.SetException(problem);
            }
        });
        return done.Task;
    }

    public void Dispose()
    {
        _work.CompleteAdding();
        _thread.Join();
    }
}
