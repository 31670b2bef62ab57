using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Tests.Core;

public sealed class GameContextTests
{
    [Fact]
    public void TheGameHearsOfEveryPauseAndOfTheEnd()
    {
        var heard = "";
        var signals = new SignalBus();
        signals.Subscribe<GameSignals.GamePause>(signal => heard += signal.Pause ? "p" : "r");
        signals.Subscribe<GameSignals.GameQuit>(() => heard += "q");
        var device = new Device("en", _ => { });
        using var context = new GameContext(signals, device);
        device.Pause(true);
        device.Pause(true);
        device.Pause(false);
        device.Quit();
        Assert.Equal("pprq", heard);
    }

    [Fact]
    public void AllTipsButNoOtherComeUp()
    {
        SharedRandom.Seed(1);
        var tips = Enumerable.Range(0, 2000).Select(_ =>
        {
            using var context = new GameContext(new SignalBus(), new Device("en", _ => { }));
            return context.GeneratedTooltipKey;
        });
        Assert.Equal(Enumerable.Range(0, 26).Select(tip => $"loadingTooltip{tip}").Order(), tips.Distinct().Order());
    }
}
