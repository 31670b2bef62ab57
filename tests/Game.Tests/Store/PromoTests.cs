using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Promo;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Tests.Store;

public sealed class PromoTests : IDisposable
{
    private readonly List<string> _answers = [];
    private readonly List<SourceType> _chests = [];
    private readonly GameHarness _game = new GameHarness(balance => balance.Promo =
    [
        new() { Id = "tour", Key = "TOUR", LootboxId = "commonChest" },
        new() { Id = "tour", Key = "TOURBUS", LootboxId = "commonChest" },
    ]).Start();

    public PromoTests()
    {
        _game.Signals.Subscribe<FXSignals.Message>(message => _answers.Add(message.Text));
        _game.Signals.Subscribe<ChestSignals.GenerateChestRequest>(request => _chests.Add(request.SourceType));
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ACodeBringsItsChestOnce()
    {
        foreach (var code in new[] { "tour", "TOUR ", "TOUR", "TOUR", "TOURBUS" })
        {
            _game.Signals.Fire(new PromoSignals.ActivatePromoRequest { Param1 = code });
        }

        Assert.Equal([SourceType.Promo], _chests.Where(source => source == SourceType.Promo));
        Assert.Equal(4, _answers.Count);
        Assert.Equal(2, _answers.Distinct().Count());
    }
}
