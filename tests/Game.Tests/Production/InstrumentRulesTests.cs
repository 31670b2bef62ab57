using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Tests.Production;

public sealed class InstrumentRulesTests : IDisposable
{
    private const string First = "ins1st1";

    private readonly GameHarness _game = new GameHarness().Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AnInstrumentIsBoughtOnceAndThenEarns()
    {
        GiveCash(45);
        Buy(First);
        Buy(First);
        _game.Play(0.1);
        Assert.Equal((25_000, 1000), (Cash, Long(Instrument.IncomePerSecond)));
        Buy("ins2st1");
        Assert.Null(_game.Get<InstrumentInventory>().GetModelById("ins2st1"));
        Assert.Equal(25_000, Cash);
    }

    [Fact]
    public void PressesWithinOneTickPayThePriceOfTheirLevel()
    {
        GiveCash(1000);
        Buy(First);
        Upgrade();
        Upgrade();
        Assert.Equal(3, Instrument.UpgradeNumber);
        Assert.Equal(1000_000 - 20_000 - 26_000 - 30_000, Cash);
    }

    /// <summary>Paying leaves less money, for which the most levels are fewer.</summary>
    [Fact]
    public void AllLevelsThatWerePaidForComeEvenWhenThePriceFollowsTheMoneyAtOnce()
    {
        var paid = new List<PricePair?>();
        _game.Signals.Subscribe<InstrumentSignals.LevelUpgraded>(upgrade => paid.Add(upgrade.Price));
        GiveCash(3000);
        Buy(First);
        _game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = UpgradeInstrumentType.Max });
        _game.Play(0.1);
        using var prices = _game.Get<CurrencyService>().GetCurrencyAsUnitObservable(CurrencyType.Cash)!
            .Subscribe(_ => _game.Get<InstrumentPricing>().Price(Instrument));

        var (levels, price, cash) = (Instrument.MaxLevelForUpgradeOnes, Instrument.UpgradePrice, Cash);
        Upgrade();
        Assert.Equal((1 + levels, cash - Long(price.Amount)), (Instrument.UpgradeNumber, Cash));
        Assert.Equal([price], paid);
    }

    [Fact]
    public void OneLeapOverSeveralMilestonesAnnouncesAndPaysThemTogether()
    {
        var unlocked = new List<InstrumentSignals.BonusUnlocked>();
        var rains = 0;
        _game.Signals.Subscribe<InstrumentSignals.BonusUnlocked>(unlocked.Add);
        _game.Signals.Subscribe<FXSignals.RunEffectRequest>(effect => rains += effect.FxType == FXType.FXCashRain ? 1 : 0);
        GiveCash(1_000_000);
        Buy(First);
        _game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = UpgradeInstrumentType.X50 });
        _game.Play(0.1);
        Upgrade();
        _game.Play(0.1);

        Assert.Equal(1, rains);
        Assert.Equal([10, 10, 25, 25, 50, 50], Assert.Single(unlocked).UnlockedLevelBonuses.Select(bonus => bonus.BonusLevel));
        Assert.Equal(new Currency(1 + 2 + 3), _game.Get<PrestigeService>().GetKeptPrestigePoints(SourceType.Instruments));

        // The studio's only other instruments are missing, so nothing but the three milestones multiplies.
        Assert.Equal(51 * 4 * 1000, Long(Instrument.IncomePerSecond));
        Assert.Equal(15_000, Long(Instrument.TapPower));

        _game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = UpgradeInstrumentType.X1 });
        _game.Play(0.1);
        Upgrade();
        _game.Play(0.1);
        Assert.Equal(new Currency(1 + 2 + 3), _game.Get<PrestigeService>().GetKeptPrestigePoints(SourceType.Instruments));
    }

    [Fact]
    public void TheHighestLevelHasNoPriceAndTakesNoMoney()
    {
        GiveCash(1);
        _game.Get<InstrumentInventory>().CreateModelById(First)!.SetInitialState(499);
        _game.Signals.Fire(new InstrumentSignals.UpgradeTypeChanged { Param = UpgradeInstrumentType.Max });
        _game.Play(0.1);
        Assert.Equal(1, Instrument.MaxLevelForUpgradeOnes);
        _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, Instrument.UpgradePrice.Amount * 2);
        Upgrade();
        var left = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash);
        Upgrade();
        Assert.Equal((500, left), (Instrument.UpgradeNumber, _game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash)));
    }

    [Fact]
    public void TheNextStudioIsForSaleOnceTheFirstIsFullAndLiftsItsInstrumentsTogether()
    {
        GiveCash(1_000_000_000);
        BuyStudio("st2");
        Assert.False(_game.Get<StudioService>().IsStudioPurchased("st2"));

        var instruments = _game.Get<InstrumentInventory>();
        foreach (var id in _game.Get<StudioService>().GetInstrumentsIdsForStudio("st1"))
        {
            instruments.CreateModelById(id)!.SetInitialState(id == First ? 24 : 25);
        }

        _game.Play(0.1);
        Upgrade();
        _game.Play(0.1);
        Assert.Equal(["studioIncome25"], _game.Get<StudioService>().StudiosBonuses["st1"]);
        Assert.Equal((long)(25 * 3 * 1.25) * 1000, Long(Instrument.IncomePerSecond));

        var shows = new List<bool>();
        _game.Signals.Subscribe<FXSignals.StudioPurchased>(show => shows.Add(show.IsFullVersion));
        BuyStudio("st2");
        BuyStudio("st2");
        Assert.Equal([true], shows);
        Assert.Equal(["st1", "st2"], Saved().PurchasedStudios);
        Assert.Equal(2, _game.Get<StudioService>().PurchasedStudiosCount);

        // The show stops the clock, which has to go on after it.
        var clock = _game.Get<TimeService>();
        Assert.True(clock.IsGameOnPause.Value);
        _game.Play(15);
        Assert.False(clock.IsGameOnPause.Value);
        Assert.Empty(_game.Problems);
    }

    private InstrumentModel Instrument => _game.Get<InstrumentInventory>().GetModelById(First)!;

    private long Cash => Long(_game.Get<CurrencyService>().GetCurrency(CurrencyType.Cash));

    private static long Long(Currency amount) => (long)amount.Value;

    private PlayerData Saved()
    {
        var data = new PlayerData();
        _game.Get<StudioService>().SaveToPlayerState(data);
        return data;
    }

    private void GiveCash(int units) => _game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(units) * 1000L);

    private void Buy(string id) => _game.Signals.Fire(new InstrumentSignals.PurchaseInstrumentRequest { Param = id });

    private void BuyStudio(string id) => _game.Signals.Fire(new StudioSignals.PurchaseStudioRequest { Param = id });

    private void Upgrade() => _game.Signals.Fire(new InstrumentSignals.UpgradeRequest { Param = First });
}
