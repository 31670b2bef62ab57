using Korvalith.Engine.Composition;

namespace Korvalith.Game.Core.Timers;

/// <summary>Counts on the time played, which stands still during a pause and takes in the time away.</summary>
public sealed class GameTimeTimer(SignalBus signals, TimeService timeService) : BaseTimer(signals, timeService)
{
    public long TimerEndSeconds => EndTime;

    public override long CurrentSeconds => TimeService.GameNowTotalSeconds;
}
