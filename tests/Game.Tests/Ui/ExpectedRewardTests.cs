using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Tests.Ui;

public sealed class ExpectedRewardTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness().Start();
    private readonly Node _list = new("Rewards");

    public ExpectedRewardTests() => _list.SetParent(_game.Stage.Root);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EveryRarityOfWhichEnoughIsExpectedHasItsCard()
    {
        var cards = new List<ManagerChestCardView>();
        _game.Get<GeneralPool>().SpawnEnumViews<RarityTypes, ManagerChestCardView>(rarity => rarity == "Rare" ? 0.2 : 3.5, cards, _list, 1);
        Assert.Equal(Enum.GetValues<RarityTypes>().Except([RarityTypes.Rare]), cards.Select(card => card.RarityType));
        Assert.Contains("x4", Texts());
    }

    [Fact]
    public void ACardThatWasShownWithoutItsRarityNamesItAgain()
    {
        var pool = _game.Get<GeneralPool>();
        var cards = new List<ManagerChestCardView>();
        pool.SpawnEnumViews<RarityTypes, ManagerChestCardView>(_ => 3, cards, _list, 1);
        var texts = Texts().ToArray();
        cards.ForEach(card => card.SetSimplifyView(true));
        pool.DespawnAll(cards);
        pool.SpawnEnumViews<RarityTypes, ManagerChestCardView>(_ => 3, cards, _list, 1);
        Assert.Equal(texts, Texts());
    }

    [Fact]
    public void ClothesArePromisedByRarityOrByName()
    {
        var pool = _game.Get<GeneralPool>();
        var cards = new List<AvatarItemRewardView>();
        pool.SpawnEnumViews<RarityTypes, AvatarItemRewardView>(rarity => rarity == "Epic" ? 2.5 : 0.4, cards, _list);
        Assert.Equal(["x2"], Texts().Where(text => text.StartsWith('x')));
        pool.DespawnAll(cards);

        var item = _game.Get<AvatarItemSettings[]>()[0];
        pool.SpawnAvatarItemViewsFromChest(_ => item.RarityType, [new ChestItemSettings { RewardId = item.Id }], cards, _list);
        Assert.Equal($"AvatarItemsIcons/{item.Id}", Assert.Single(_list.AllInChildren<Image>(), image => image.Sprite?.Path.StartsWith("Avatar", StringComparison.Ordinal) == true).Sprite!.Path);
        Assert.Empty(Texts());
    }

    [Fact]
    public void AListHasARowForEachModelUntilItIsCleared()
    {
        var templates = new Templates();
        templates.Add($"{GeneralPool.Folder}/{nameof(NumberRow)}", () => new Node("Row").With(new NumberRow()));
        using var composition = new Composer().Start();
        var pool = new GeneralPool(composition, templates, _game.Stage, [new PoolSettings(typeof(NumberRow), typeof(NumberRow))]);
        var rows = new ButtonsGroup<NumberRow, int>(_list, pool);
        rows.PopulateItems([3, 1]);
        rows.PopulateItems(null);
        rows.PopulateItems([4]);
        Assert.Equal([3, 1, 4], rows.Items.Select(row => row.Model));
        rows.Clear();
        Assert.Equal((0, 0), (rows.Items.Count, _list.Children.Count));
    }

    private IEnumerable<string> Texts() => _list.AllInChildren<Label>().Select(label => label.Text);

    private sealed class NumberRow : ModelItemPresenter<int>;
}
