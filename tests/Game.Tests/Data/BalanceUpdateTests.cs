using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Tests.Data;

[Collection(nameof(CurrencyExtensions))]
public sealed class BalanceUpdateTests : IDisposable
{
    private static readonly GameData Shipped = new()
    {
        Song = new SongSettings { SongMaxSeconds = 10, BaseIncome = 1 },
        General = new GeneralSettings { TapCooldown = 1, TickTime = 2 },
        Quest = [new QuestSettings { Id = "shipped" }],
        Abilities = [new AbilitySettings { Id = "shipped" }],
        Rarity = [new RarityUpgradeSettings { RarityType = RarityTypes.Epic }],
    };

    private readonly string _folder = Directory.CreateTempSubdirectory("korvalith").FullName;
    private readonly ProgressWorld _world;

    public BalanceUpdateTests() => _world = new ProgressWorld(_folder, Shipped, composer =>
    {
        composer.Single<Broken>();
        composer.Single<Holder>();
    });

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void EveryTableHasItsRegistry()
    {
        var registries = _world.Container.ResolveAll<IGameDataSettings>();
        var everything = new GameData();
        foreach (var table in typeof(GameData).GetProperties())
        {
            table.SetValue(everything, table.PropertyType.IsArray
                ? Array.CreateInstance(table.PropertyType.GetElementType()!, 0)
                : Activator.CreateInstance(table.PropertyType));
        }

        Assert.Equal(84, registries.Count);
        Assert.All(registries, registry => Assert.True(registry.UpdateData(everything)));
        Assert.All(registries, registry => Assert.False(registry.UpdateData(new GameData())));
    }

    [Fact]
    public void ASharedRecordTakesItsBalanceAndKeepsWhatOnlyTheBuildSets()
    {
        var song = _world.Container.Resolve<SongSettings>();
        var general = _world.Container.Resolve<GeneralSettings>();

        Update(new GameData
        {
            Song = new SongSettings { SongMaxSeconds = 20, BaseIncome = 5, SongIncomeModifier = 3 },
            General = new GeneralSettings { TapCooldown = 7, TickTime = 7 },
        });

        Assert.Equal((20, 3, 1), (song.SongMaxSeconds, song.SongIncomeModifier, song.BaseIncome));
        Assert.Equal((7, 2), (general.TapCooldown, general.TickTime));
        Assert.Equal(5, _world.Container.Resolve<Holder>().Song!.BaseIncome);
    }

    [Fact]
    public void AListTakesUsableRowsAndNeverBecomesEmpty()
    {
        var quests = _world.Container.Resolve<QuestSettingsRegistry>();
        var injected = _world.Container.Resolve<QuestSettings[]>();

        Update(new GameData { Quest = [new QuestSettings { Id = "b" }, new QuestSettings(), new QuestSettings { Id = "a" }], Abilities = [] });
        Update(new GameData());

        Assert.Equal(["b", "a"], quests.GetItems().Select(quest => quest.Id));
        Assert.Null(quests.GetById("A"));
        Assert.Equal("shipped", Assert.Single(injected).Id);
        Assert.Equal(1, _world.Container.Resolve<AbilitySettingsRegistry>().Length);
        Assert.NotNull(_world.Container.Resolve<RarityUpgradeSettingsRegistry>().GetById("Epic"));
    }

    [Fact]
    public void SomebodyWhoCannotTakeTheDataStopsNobodyAndTheStoredCopyGoes()
    {
        _world.Storage.SaveLocalGameData(new GameData { Prestige = new PrestigeSettings() });

        Update(new GameData { Prestige = new PrestigeSettings(), Song = new SongSettings { BaseIncome = 9 } });

        Assert.Equal(9, _world.Container.Resolve<Holder>().Song!.BaseIncome);
        Assert.Null(_world.Storage.LoadLocalGameData());
    }

    private void Update(GameData data) => _world.Signals.Fire(new ProgressSignals.GameDataLoaded(data));

    private sealed class Broken : IGameDataInitialize
    {
        public void UpdateGameData(GameData gameData)
        {
            if (gameData.Prestige is not null)
            {
                throw new InvalidOperationException("no use");
            }
        }
    }

    private sealed class Holder : IGameDataInitialize
    {
        public SongSettings? Song { get; private set; }

        public void UpdateGameData(GameData gameData) => Song = gameData.Song ?? Song;
    }
}
