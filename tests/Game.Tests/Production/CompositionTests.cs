using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Instruments;

namespace Korvalith.Game.Tests.Production;

public sealed class CompositionTests
{
    [Fact]
    public void TheWholeGameStartsAndRunsWithoutAWord()
    {
        using var game = new GameHarness().Start();
        game.Play(60);
        Assert.Empty(game.Problems);
        Assert.Empty(game.LoggedErrors);
    }

    [Fact]
    public void ASteadyTickAllocatesNothing()
    {
        using var game = new GameHarness().Start();
        foreach (var instrument in game.Balance.Instruments!)
        {
            game.Get<InstrumentInventory>().CreateModelById(instrument.Id)!.SetInitialState(100);
        }

        game.Play(1);
        var tick = new GameSignals.TimeTick(0.05);
        Assert.Equal(0, Allocations.Steady(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                game.Signals.Fire(tick);
            }
        }));
    }
}
