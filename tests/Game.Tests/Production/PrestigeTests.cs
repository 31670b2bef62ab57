using Korvalith.Engine.Drawing;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tests.Production;

public sealed class PrestigeTests : IDisposable
{
    private const string Generator = "b2";

    private GameHarness _game = new GameHarness(balance =>
    {
        var generator = balance.PrestigeCurrencyGenerators!.First(row => row!.Id == Generator)!;
        generator.ProductionPeriod = 3600;
        generator.UpgradeData =
        [
            new() { Level = 1, Price = 60, Income = 3, StorageCapacity = 10 },
            new() { Level = 2, Price = 80, Income = 3, StorageCapacity = 20 },
        ];
        TemporaryEffectSettings[] boosts = [Boost("early", 5), Boost("middle", 10), Boost("late", 20)];
        (balance.PrestigeItems![0].PurchasePrice, balance.PrestigeItems[0].Bonuses[0].BonusValue) = (30, 1.5);
        balance.BonusEvents = [.. balance.BonusEvents!, .. boosts];
        balance.General!.PrestigeResetBonuses = [.. boosts.Select(boost => boost.Id)];
    }).Start();

    public void Dispose() => _game.Dispose();

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private PrestigeService Prestige => _game.Get<PrestigeService>();

    private PrestigeCurrencyGeneratorModel Station => _game.Get<PrestigeCurrencyGeneratorInventory>().GetModelById(Generator)!;

    [Fact]
    public void EachLevelOfABuildingReadsOtherwiseThanTheOneBefore() => Assert.Empty(
        from building in _game.Balance.PrestigeItems!
        from kind in building.Bonuses.GroupBy(bonus => bonus.BonusType, bonus => (bonus.BonusLevel, Text: bonus.GetBonusPercent(_game.Get<ViewConfig>().DisplayBonusDatas).ToShortNumber()))
        from step in kind.Zip(kind.Skip(1))
        where step.First.Text == step.Second.Text
        select $"{building.Id}: {step.First} >> {step.Second}");

    [Fact]
    public void ANewLabelKeepsWhatLastsAndPaysThePointsOut()
    {
        Wallet.SetWalletCurrency(CurrencyType.Prestige, new Currency(70));
        Buy("b1");
        Buy("b1");
        Wallet.SetWalletCurrency(CurrencyType.Cash, new Currency(5_000_000));
        var studios = _game.Get<StudioService>();
        foreach (var id in studios.GetInstrumentsIdsForStudio("st1"))
        {
            _game.Get<InstrumentInventory>().CreateModelById(id)!.SetInitialState(50);
        }

        _game.Signals.Fire<StudioSignals.StudioUpdated>();
        Assert.NotEmpty(studios.StudiosBonuses["st1"]);
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 1, SourceType.Concert));
        Prestige.KeepPrestigePoints(SourceType.Concert, new Currency(60));
        Prestige.KeepPrestigePoints(SourceType.Instruments, new Currency(40));

        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Play(0.1);

        Assert.Equal(new Currency(140), Wallet.GetCurrency(CurrencyType.Prestige));
        Assert.Equal((new Currency(25_000), new Currency(10)), (Wallet.GetCurrency(CurrencyType.Cash), Wallet.GetCurrency(CurrencyType.Hard)));
        Assert.Equal((Currency.Zero, 1), (Prestige.KeptPrestigePoints.CurrentValue, Prestige.TotalPrestigeTimes.CurrentValue));
        Assert.False(_game.Get<InstrumentInventory>().Any);
        Assert.Empty(studios.StudiosBonuses["st1"]);
        Assert.Equal("m1", Assert.Single(_game.Get<ManagerSlotService>().ActiveManagers).Id);
        Assert.Equal("b2", Prestige.GetVisiblePrestigeBuildingId());
        Assert.Equal(1.5, Assert.Single(_game.Get<CommonBonusesService>().GetPrestigeBonuses(UpgradeCategories.Instruments)).BonusValue);
    }

    [Fact]
    public void ANewLabelIsWorthItForTheNextBuildingOrForALevelOfOneThatStands()
    {
        var next = _game.Get<NextBuilding>();
        Prestige.KeepPrestigePoints(SourceType.Concert, new Currency(29));
        Assert.False(next.CanBuildAfterReset);
        Prestige.KeepPrestigePoints(SourceType.Concert, new Currency(1));
        Assert.True(next.CanBuildAfterReset);

        Wallet.SetWalletCurrency(CurrencyType.Prestige, new Currency(30));
        Buy("b1");

        Assert.True(next.Price > Prestige.KeptPrestigePoints.CurrentValue);
        Assert.True(next.CanBuildAfterReset);
        Prestige.SetKeptPrestigePoints(new Dictionary<SourceType, Currency> { [SourceType.Concert] = new(14) });
        Assert.False(next.CanBuildAfterReset);
    }

    [Fact]
    public void InACityWithoutFreeGroundTheCheapestLevelDecidesUntilNothingCanGrow()
    {
        var next = _game.Get<NextBuilding>();
        var city = _game.Get<PrestigeSettings>().PrestigeItemsSequence;
        Array.ForEach(city, Prestige.PurchasePrestigeBuilding);
        Prestige.KeepPrestigePoints(SourceType.Concert, new Currency(14));
        Assert.Equal((null, new Currency(15)), (next.Price, next.LevelPrice));
        Assert.False(next.CanBuildAfterReset);
        Prestige.KeepPrestigePoints(SourceType.Concert, new Currency(1));
        Assert.True(next.CanBuildAfterReset);

        Prestige.SetKeptPrestigePoints(new Dictionary<SourceType, Currency> { [SourceType.Concert] = new(1) });
        Assert.False(next.CanBuildAfterReset);
        foreach (var building in city.Select(id => Prestige.GetModelById(id)!))
        {
            while (building.IsUpgradeExist)
            {
                building.IncreaseUpgrade();
            }
        }

        Assert.True(next.CanBuildAfterReset);
    }

    [Theory]
    [InlineData(4, "early")]
    [InlineData(5, "middle")]
    [InlineData(19, "late")]
    [InlineData(20, "late")]
    public void TheBoostOfANewLabelFollowsTheConcertsWonAndStartsAfresh(int concertsWon, string boost)
    {
        _game.Get<ConcertService>().AddCompletedConcerts(concertsWon);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Play(60);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        var running = Assert.Single(_game.Get<TemporaryEffectInventory>().Models);
        Assert.Equal((boost, 1800), (running.Id, running.RemainTime.CurrentValue));
    }

    /// <summary>Neither a window that stands open nor the gold for a skip takes anything from what the old hits pay.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOldHitsPayWhetherPlayedOrSkipped(bool areSkipped)
    {
        var (concerts, songs) = (_game.Get<ConcertService>(), _game.Get<SongService>());
        concerts.AddCompletedConcerts(12);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Play(1);
        var expected = Enumerable.Range(0, 12).SelectMany(_game.Get<ConcertPay>().Of).Sum(reward => reward.RewardGain.ToDouble());
        if (areSkipped)
        {
            Wallet.AddWalletCurrency(CurrencyType.Hard, new Currency(100));
            _game.Signals.Fire(new ConcertSignals.SkipAlbumsRequest());
        }
        else
        {
            _game.Get<IViewController>().ShowView<OfflineRoyaltiesPresenter>();
            for (var album = 0; album < 12; album++)
            {
                songs.SetSongLevel(songs.TargetAlbumAmount.CurrentValue.ToInteger());
                _game.Play(0.2);
            }
        }

        Assert.Equal(12, concerts.ConcertLevel);
        Assert.True(expected > 0);
        Assert.Equal(new Currency(expected), Prestige.KeptPrestigePoints.CurrentValue);
    }

    /// <summary>
    /// Thirty concerts pay 90 points without a bonus, and each of them but 2 to 4. Those that are first won with a chest pay theirs only when
    /// they are repeated.
    /// </summary>
    [Theory]
    [InlineData("", 72, 90)]
    [InlineData("chain_White", 73, 91)]
    [InlineData("watch_Red", 75, 94)]
    [InlineData("sunglasses_Gold", 79, 99)]
    public void ASmallBonusAddsUpFromConcertToConcertUntilItPaysWholePoints(string accessory, int firstTime, int repeated)
    {
        if (accessory.Length > 0)
        {
            _game.Signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = accessory });
            _game.Signals.Fire(new AvatarSignal.EquipItemRequest { Param = accessory });
        }

        Assert.Equal(firstTime, Enumerable.Range(0, 30).Where(level => _game.Balance.Concerts![level].ChestId.Length == 0).Sum(Pay));
        _game.Get<ConcertService>().AddCompletedConcerts(30);
        Assert.Equal(repeated, Enumerable.Range(0, 30).Sum(Pay));

        int Pay(int level)
        {
            var points = _game.Get<ConcertPay>().Of(level).Single(reward => reward.RewardId == nameof(CurrencyType.Prestige)).RewardGain.ToInteger();
            Assert.InRange(points, 2 + (level / 10), 3 + (level / 10));
            return points;
        }
    }

    [Fact]
    public void ABuildingPromisesOnlyWhatItsNextLevelRaises()
    {
        Wallet.SetWalletCurrency(CurrencyType.Prestige, new Currency(1000));
        Buy(Generator);
        _game.Get<IViewController>().ShowView<PrestigeInfoWindowPresenter, PrestigeInfoWindowPresenter.Data>(new(Generator, ShowFX: false));
        _game.Play(1);
        var texts = _game.Get<IViewController>().GetActiveView<PrestigeInfoWindowPresenter>()!.Node.AllInChildren<Label>().Select(label => label.Text);
        Assert.Equal("Discovers 3 talent every 1h and keeps up to 10<color=#85b800>\u00A0>>\u00A020</color>", Assert.Single(texts, text => text.Contains(">>", StringComparison.Ordinal)));
    }

    [Fact]
    public void AStorageFillsWhileThePlayerIsAwayAndRestsWhenFull()
    {
        Wallet.SetWalletCurrency(CurrencyType.Prestige, new Currency(140));
        Buy(Generator);
        _game.Leave(TimeSpan.FromHours(2));
        Assert.Equal(6, Station.StorageProgress.CurrentValue);

        _game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        _game.Play(3);
        _game = _game.Restart(TimeSpan.FromHours(4));
        _game.Play(0.1);
        Assert.Equal((10, true), (Station.StorageProgress.CurrentValue, Station.IsStorageFull));

        // Room that comes late doesn't make up for the time at rest.
        _game.Leave(TimeSpan.FromHours(10));
        Upgrade(Generator);
        _game.Play(1);
        Assert.Equal((2, 10), (Station.UpgradeNumber, Station.StorageProgress.CurrentValue));

        Upgrade(Generator);
        Assert.Equal(new Currency(20), Wallet.GetCurrency(CurrencyType.Prestige));
        Collect();
        Collect();
        _game.Play(0.1);
        Assert.Equal((0, new Currency(10)), (Station.StorageProgress.CurrentValue, Wallet.GetCurrency(CurrencyType.Talent)));
    }

    private static TemporaryEffectSettings Boost(string id, int concerts) => new()
    {
        Id = id,
        UpgradeCategory = UpgradeCategories.Song,
        Duration = 1800,
        Bonus = new BonusSettings { BonusLevel = concerts, BonusType = BonusTypes.ChangeDuration, BonusValue = 0.5 },
    };

    private void Buy(string id) => _game.Signals.Fire(new PrestigeSignals.PurchasePrestigeItemRequest { Param = id });

    private void Upgrade(string id) => _game.Signals.Fire(new PrestigeSignals.UpgradePrestigeItemRequest { Param = id });

    private void Collect() => _game.Signals.Fire(new PrestigeSignals.CollectIncomeRequest { Param = Generator });
}
