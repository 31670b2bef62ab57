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

        // Signed in, and between two saves.
        game.Play(6.1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Play(2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
