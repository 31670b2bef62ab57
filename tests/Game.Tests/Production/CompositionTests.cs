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
}
