using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Tests.Core;

public sealed class BaseTimerTests : IDisposable
{
    private readonly TestClock _clock = new();
    private readonly List<long> _told = [];
    private readonly GameTimeTimer _timer;

    public BaseTimerTests()
    {
        _clock.Time.SetTotalGameTime(100);
        _timer = new GameTimeTimer(_clock.Signals, _clock.Time);
        _timer.TimeChanged += _told.Add;
    }

    public void Dispose() => _clock.Dispose();

    [Fact]
    public void ItCountsDownAndThenRepeatsZero()
    {
        _timer.Initialize(103);
        Pass(2);
        Assert.Equal((1f, false), (_timer.TimeLeft, _timer.IsTimeEnded));
        Pass(3);
        Assert.Equal([3, 2, 1, 0, 0, 0], _told);
        Assert.Equal((0f, true), (_timer.TimeLeft, _timer.IsTimeEnded));
    }

    [Fact]
    public void ANewEndIsToldAtOnceButOneThatIsNowIsNot()
    {
        _timer.Initialize(100);
        Assert.Empty(_told);
        _timer.Initialize(110);
        _timer.Initialize(90);
        Assert.Equal([10, 0], _told);
    }

    [Fact]
    public void StoppedAndDisposedTimersTellNothing()
    {
        _timer.Initialize(110);
        _timer.IsStopped.Value = true;
        Pass(1);
        _timer.IsStopped.Value = false;
        Pass(1);
        Assert.Equal([10, 8], _told);
        _timer.Dispose();
        Pass(1);
        Assert.False(_timer.IsInitialized);
        _timer.Initialize(120);
        Assert.Equal((2, 17f), (_told.Count, _timer.TimeLeft));
    }

    private void Pass(int seconds)
    {
        for (var second = 0; second < seconds; second++)
        {
            _clock.Signals.Fire(new TimeSignals.SkipTimeRequest(1));
        }
    }
}
