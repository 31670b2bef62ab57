using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;

namespace Korvalith.Game.Tests.Core;

/// <summary>The game's clock on virtual time.</summary>
public sealed class TestClock : IDisposable
{
    public TestClock(double tickTime = 0.05)
    {
        Stage = new Stage(new Vector2(1125, 2436), Problems.Add);
        Signals.Declare<GameSignals.TimeTick>(optional: true);
        Signals.Declare<GameSignals.SecondPassed>(optional: true);
        Time = new TimeService(Signals, new GameConfig { TickTime = tickTime }, Network, Stage.Clock);
        Time.Initialize();
    }

    public List<Exception> Problems { get; } = [];

    public SignalBus Signals { get; } = new();

    public Stage Stage { get; }

    public TimeService Time { get; }

    /// <summary>What the backend answers when it is asked for the time.</summary>
    public DateTime? BackendTime { get; set; }

    private INetworkDataService Network
    {
        get
        {
            var network = DispatchProxy.Create<INetworkDataService, TimeAnswer>();
            ((TimeAnswer)network).Clock = this;
            return network;
        }
    }

    public void Dispose()
    {
        Time.Dispose();
        Stage.Dispose();
    }

    public class TimeAnswer : DispatchProxy
    {
        public TestClock Clock { get; set; } = null!;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Assert.Equal(nameof(INetworkDataService.GetUtcTime), method!.Name);
            ((Action<DateTime?>)arguments![0]!)(Clock.BackendTime);
            return null;
        }
    }
}
