/*
 * Tests AbstractInventory through the smallest possible model, inventory and adapter, nested at
 * the end. The adapter supplies settings and translates between PlayerData and models, the factory
 * builds a model from its settings, and the inventory ties both together and announces each step.
 * The constructor turns these announcements into short texts, + for added, = for initialized and -
 * for removed, each with id and, except on removal, level, so a test can compare the order of
 * events as a list.
 */
using Korvalith.Game.Data.Inventories;
using R3;

namespace Korvalith.Game.Tests.Data;

public class InventoryTests
{
    private readonly Adapter _adapter = new([new AvatarItemSettings { Id = "a" }, new AvatarItemSettings { Id = "b" }]);
    private readonly Inventory _inventory;
    private readonly List<string> _events = [];
    /// <summary>
    /// The id for which the factory throws. With null, the settings that have an id all build
    /// normally.
    /// </summary>
    private string? _spoiled;

    public InventoryTests()
    {
        _inventory = new Inventory(settings => settings.Id == _spoiled ? throw new InvalidOperationException("no use") : new Model(settings), _adapter);
        _inventory.ModelAdded.Subscribe(model => _events.Add($"+{model.Id}{model.Level}"));
        _inventory.ModelInitialized.Subscribe(model => _events.Add($"={model.Id}{model.Level}"));
        // An exclamation mark is added if the model is still undisposed or still findable at this
        // moment. An expected "-a" therefore proves that removal and disposal come before the
        // announcement.
        _inventory.ModelRemoved.Subscribe(model => _events.Add($"-{model.Id}{(model.IsDisposed && !_inventory.ContainsModel(model.Id) ? "" : "!")}"));
    }

    [Fact]
    public void ALoadReplacesEveryModelAndSkipsRecordsWithoutSettings()
    {
        var changes = 0;
        var old = _inventory.CreateModelById("a");
        _inventory.InventoryChanged.Subscribe(_ => changes++);

        _inventory.LoadFromPlayerState(new PlayerData { AvatarItems = [Saved("b", 2), Saved("gone", 3), Saved("a", 4)] });

        // Old models leave first. Each new one is announced as added while still at level 0 and as
        // initialized after its saved level is applied, so a subscriber to ModelAdded can't rely
        // on the level.
        Assert.Equal(["+a0", "-a", "+b0", "=b2", "+a0", "=a4"], _events);
        Assert.Equal(3, changes);
        Assert.NotSame(old, _inventory.GetModelById("a"));
        Assert.Equal("Inventory: b, a, ", _inventory.ToString());
    }

    [Fact]
    public void WhatTheTablesLackForATimeIsntLost()
    {
        _inventory.LoadFromPlayerState(new PlayerData { AvatarItems = [Saved("b", 2), Saved("gone", 3)] });
        var saved = new PlayerData();
        _inventory.SaveToPlayerState(saved);
        // The record without settings is written back behind the live models. Once the tables know
        // its id again, the next load turns it into a model with its old level.
        Assert.Equal([("b", 2), ("gone", 3)], saved.AvatarItems.Select(item => (item.Id, item.Level)));

        _adapter.UpdateGameData(new GameData { AvatarItems = [new AvatarItemSettings { Id = "gone" }] });
        _inventory.LoadFromPlayerState(saved);
        Assert.Equal(3, _inventory.GetModelById("gone")?.Level);
    }

    /// <summary>
    /// The record of "a" fails in two places: with "a" spoiled the factory throws, and with level
    /// -1 the adapter's SaveDataToModel does. Either way "b" loads, and the failed record is saved
    /// with its own level.
    /// </summary>
    [Theory]
    [InlineData("a", 1)]
    [InlineData(null, -1)]
    public void ARecordThatFailsCostsNoOtherAnythingAndIsSavedAsItWasUntilAReset(string? spoiled, int level)
    {
        _spoiled = spoiled;
        _inventory.LoadFromPlayerState(new PlayerData { AvatarItems = [Saved("a", level), Saved("b", 2)] });
        Assert.Equal("Inventory: b, ", _inventory.ToString());
        Assert.Equal([("b", 2), ("a", level)], SavedNow());

        // The reset also discards the records set aside, otherwise they would return with the next
        // save.
        _inventory.ResetInventory();
        Assert.Empty(SavedNow());
    }

    [Fact]
    public void ALoadWithoutRecordsChangesNothing()
    {
        var model = _inventory.CreateModelById("a");
        // An empty list leaves the live models alone; it isn't taken as an order to remove them.
        _inventory.LoadFromPlayerState(new PlayerData());
        Assert.Same(model, Assert.Single(_inventory.Models));
    }

    [Fact]
    public void AnIdHasAtMostOneModelAndNeedsSettings()
    {
        var model = _inventory.CreateModelById("a");

        Assert.Same(model, _inventory.CreateModelById("a"));
        Assert.Same(model, _inventory.ResolveModelById("a"));
        // Ids are case-sensitive, so "A" has no settings and no model is made. Removing an id that
        // has no model does nothing.
        Assert.Null(_inventory.CreateModelById("A"));
        Assert.Null(_inventory.ResolveModelById(null));
        _inventory.RemoveModel("b");
        Assert.Single(_inventory.Models);
    }

    [Fact]
    public void NewBalanceDataServesNewModelsAndLeavesLiveOnes()
    {
        var model = _inventory.CreateModelById("a");
        // Settings without an id don't disturb the others. The second update brings no avatar
        // items at all and must leave the table in place, or "c" couldn't be created below.
        _adapter.UpdateGameData(new GameData { AvatarItems = [new AvatarItemSettings { Id = "c" }, new AvatarItemSettings()] });
        _adapter.UpdateGameData(new GameData());

        Assert.Same(model, _inventory.GetModelById("a"));
        Assert.False(_inventory.ContainsSettings("a"));
        Assert.NotNull(_inventory.CreateModelById("c"));
    }

    [Fact]
    public void AnEmptiedInventorySavesAnEmptyList()
    {
        _inventory.CreateModelById("a");
        _inventory.CreateModelById("b");
        _inventory.ResetInventory();
        // The target already holds a record, which shows that saving replaces the list even when
        // there is nothing to write.
        var data = new PlayerData { AvatarItems = [Saved("a", 1)] };
        _inventory.SaveToPlayerState(data);

        Assert.Empty(data.AvatarItems);
        Assert.Equal(["+a0", "+b0", "-a", "-b"], _events);
    }

    /// <summary>
    /// Saves into a fresh PlayerData, so the result holds just what the inventory itself writes.
    /// </summary>
    private IEnumerable<(string?, int)> SavedNow()
    {
        var saved = new PlayerData();
        _inventory.SaveToPlayerState(saved);
        return saved.AvatarItems.Select(item => (item.Id, item.Level));
    }

    private static AvatarItemData Saved(string id, int level) => new() { Id = id, Level = level };

    private sealed class Model(AvatarItemSettings settings) : IModel
    {
        public string Id => settings.Id;

        public int Level { get; set; }

        public bool IsDisposed { get; private set; }

        public void Dispose() => IsDisposed = true;
    }

    private sealed class Inventory(Func<AvatarItemSettings, Model> factory, IInventoryAdapter<Model, AvatarItemSettings, AvatarItemData> adapter)
        : AbstractInventory<Model, AvatarItemSettings, AvatarItemData>(factory, adapter);

    private sealed class Adapter(AvatarItemSettings[] settings)
        : DataAdapter<Model, AvatarItemSettings, AvatarItemData>(settings, data => data.AvatarItems)
    {
        public override IEnumerable<AvatarItemData> GetSaveDataFromPlayerData(PlayerData data) => data.AvatarItems;

        public override void SaveToPlayerData(PlayerData data, AvatarItemData[] saveData) => data.AvatarItems = saveData;

        public override AvatarItemData ModelToSaveData(Model model) => new() { Id = model.Id, Level = model.Level };

        /// <summary>
        /// A negative level stands for a record that can't be applied: it throws after the model
        /// has been built, later than a spoiled factory would.
        /// </summary>
        public override void SaveDataToModel(Model model, AvatarItemData saveData) =>
            model.Level = saveData.Level >= 0 ? saveData.Level : throw new InvalidOperationException("no use");
    }
}
