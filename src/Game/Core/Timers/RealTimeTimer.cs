using Korvalith.Engine.Composition;

namespace Korvalith.Game.Core.Timers;

/// <summary>Counts on the real time in Unix seconds.</summary>
public sealed class RealTimeTimer(SignalBus signals, TimeService timeService) : BaseTimer(signals, timeService)
{
    public override long CurrentSeconds => TimeService.RealNowTotalSeconds;
}
