using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Tests.Production;

public sealed class ManagerTests : IDisposable
{
    private GameHarness _game = new GameHarness(balance =>
    {
        foreach (var ability in balance.Abilities!)
        {
            (ability.EffectDuration, ability.RechargeSeconds, ability.SkipTimePrice) = (20.9, 300, 5);
        }

        balance.Managers![0].BaseIncomeOverPeriod = 60;
        balance.Managers[1].AbilityId = balance.Managers[0].AbilityId;
        balance.General!.AbilityIdsPausedOnStudio = [];
        Array.ForEach(balance.Concerts!, concert => concert!.TimeToStartConcert = 100_000);
        balance.General.AbilityIdsPausedOnConcert = [balance.Managers[0].AbilityId];
    }).Start();

    public void Dispose() => _game.Dispose();

    private CurrencyService Wallet => _game.Get<CurrencyService>();

    private ManagerSlotService Slots => _game.Get<ManagerSlotService>();

    [Fact]
    public void TheFirstCardHiresAndLevelsCostCardsAndTalent()
    {
        var manager = Give("m1", 5);
        Assert.Equal((1, 4, 2), (manager.UpgradeNumber, manager.ExperienceNumber, manager.MaxExperienceNumber));
        Assert.Equal("m1", Slots.GetManagerBySlot("st1", 0));

        Wallet.SetWalletCurrency(CurrencyType.Talent, new Currency(7));
        Upgrade("m1");
        Assert.Equal((2, 2, new Currency(2)), (manager.UpgradeNumber, manager.ExperienceNumber, Wallet.GetCurrency(CurrencyType.Talent)));

        // Neither the cards nor the Talent alone will do.
        Wallet.SetWalletCurrency(CurrencyType.Talent, new Currency(1000));
        Upgrade("m1");
        Assert.Equal((2, new Currency(1000)), (manager.UpgradeNumber, Wallet.GetCurrency(CurrencyType.Talent)));
    }

    [Fact]
    public void NoCardIsLostToABackendWhoseTableIsEmpty()
    {
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { Managers = [] }));
        Give("m1", 5);
        _game.Signals.Fire(new ProgressSignals.GameDataLoaded(new GameData { Managers = [new ManagerSettings()] }));
        Give("m2", 1);
        Assert.Equal([("m1", 4), ("m2", 0)], _game.Get<ManagerInventory>().Models.Select(manager => (manager.Id, manager.ExperienceNumber)));
    }

    [Fact]
    public void CardsOfAManagerAtTheTopTurnIntoTalentOncePerReward()
    {
        var manager = Give("m2", 1);
        manager.SetInitialState(manager.MaxUpgradeNumber, 0, 0, 0, 0);
        Assert.Equal((10, false, 1f), (manager.MaxUpgradeNumber, manager.CanUpgrade, manager.ExperienceProgress));
        Give("m2", 5);
        _game.Play(0.1);
        Assert.Equal((0, new Currency(3)), (manager.ExperienceNumber, Wallet.GetCurrency(CurrencyType.Talent)));
    }

    [Fact]
    public void ANewcomerSwapsPlacesOrTurnsTheOtherOut()
    {
        Give("m1", 1);
        Give("m6", 1);
        Assign("m1", "st2", 1);
        Assert.Equal(("m6", "m1"), (Slots.GetManagerBySlot("st1", 0), Slots.GetManagerBySlot("st2", 1)));

        Give("m2", 1);
        _game.Signals.Fire(new ManagerSignals.RemoveManagerFromStudioRequest("m2"));
        Assign("m2", "st2", 1);
        Assert.Equal(["m6", "m2"], Slots.ActiveManagers.Select(manager => manager.Id));
        Assert.True(Slots.CanAssignAnyManager());
    }

    [Fact]
    public void AnAbilityRunsRechargesAndIsReadyAgain()
    {
        var heard = new List<string?>();
        var manager = Give("m1", 1);
        var idle = Give("m2", 1);
        _game.Play(2);
        _game.Signals.Subscribe<ManagerSignals.AbilityStateChanged>(change => heard.Add(change.ManagerId));
        Use("m1");
        Use("m1");
        Assert.Equal((20, 1), (manager.AbilityUsingSeconds.CurrentValue, heard.Count));
        _game.Play(10);
        Use("m1");
        Assert.True(manager.AbilityUsingSeconds.CurrentValue < 12);

        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        _game.Play(60);
        Assert.True(manager is { IsRunning: true, IsTimerOnPause.CurrentValue: true });

        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Confirmed);
        _game.Play(15);
        Assert.True(manager is { IsRunning: false, IsRecharging: true });
        Assert.DoesNotContain(UpgradeCategories.AllManagers, manager.ManagerBonusesByCategory.Keys);
        _game.Play(300);
        Assert.False(manager.IsRecharging);
        Assert.False(idle.IsRecharging);
        Assert.Equal(["m1", "m1", "m1", "m1"], heard);
    }

    [Fact]
    public void AnAbilityRestsAlsoWhenTheGameIsClosedInTheSecondInWhichItsEffectEnds()
    {
        var manager = Give("m1", 1);
        _game.Play(2);
        Use("m1");
        while (manager.IsRunning)
        {
            _game.Play(0.05);
        }

        Assert.False(manager.IsRecharging);
        _game.Device.Pause(true);
        _game.Play(0.1);
        _game = _game.Restart();
        Assert.InRange(_game.Get<ManagerInventory>().GetModelById("m1")!.AbilityRechargeRemainTime.CurrentValue, 290, 300);
    }

    [Fact]
    public void OnlyARechargeCanBeSkippedAndItsEndIsToldAfterARestartToo()
    {
        _game.Play(3);
        Give("m1", 1).SetAbilityRecharging();
        Wallet.SetWalletCurrency(CurrencyType.Hard, new Currency(20));
        _game.Signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        _game.Play(3);
        _game = _game.Restart();
        var heard = 0;
        _game.Signals.Subscribe<ManagerSignals.AbilityStateChanged>(() => heard++);
        var manager = _game.Get<ManagerInventory>().GetModelById("m1")!;
        Assert.InRange(manager.AbilityRechargeRemainTime.CurrentValue, 200, 299);
        _game.Play(302);
        Assert.Equal((false, 1), (manager.IsRecharging, heard));

        Skip("m1");
        Assert.Equal(new Currency(20), Wallet.GetCurrency(CurrencyType.Hard));
        manager.SetAbilityRecharging();
        Skip("m1");
        Skip("m1");
        Assert.Equal((false, new Currency(15)), (manager.IsRecharging, Wallet.GetCurrency(CurrencyType.Hard)));
    }

    [Fact]
    public void ManagersRaiseHypeAtConcertsAndSomeEarnBetweenThem()
    {
        Give("m1", 1);
        _game.Play(0.1);
        Assert.Equal(new Currency(60_000), _game.Get<StudioService>().ConcertTotalHype);
        var inspired = Currency.Zero;
        using var subscription = Wallet.LastEarnedInspiration.Subscribe(amount => inspired += amount);
        _game.Play(1);
        Assert.Equal(Currency.Zero, inspired);
        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        _game.Play(2);
        Assert.InRange(inspired.ToInteger(), 114_000, 120_000);

        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Confirmed);
        Give("m6", 1);
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000));
        _game.Play(0.1);
        var before = Wallet.GetCurrency(CurrencyType.Cash);
        _game.Play(10);
        Assert.Equal(before + new Currency(50_000), Wallet.GetCurrency(CurrencyType.Cash));
    }

    [Fact]
    public void TheCrowdAddsTheShareThatItPromisesAndTheShownHypeIsWhatComesIn()
    {
        Give("m10", 1).SetInitialState(10, 0, 0, 0, 0);
        Assign("m10", "st1", 1);
        var manager = Give("m1", 3);
        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        _game.Play(5);
        Wallet.SetWalletCurrency(CurrencyType.Talent, new Currency(5));
        Upgrade("m1");
        _game.Play(2);

        var (own, inspired) = (Own(), Currency.Zero);
        using var subscription = Wallet.LastEarnedInspiration.Skip(1).Subscribe(amount => inspired += amount);
        _game.Play(10);
        Assert.Equal((2, 2), (manager.UpgradeNumber, Slots.ActiveManagers.Length));
        Assert.Equal(own * 1.25, Shown(), 1.0);
        Assert.Equal(own * 12.5, inspired.ToDouble(), own * 0.01);

        _game.Signals.Fire(new ManagerSignals.RemoveManagerFromStudioRequest("m1"));
        _game.Play(1);
        Assert.Single(Slots.ActiveManagers);
        Assert.Equal(Own() * 1.25, Shown(), 1.0);

        double Own() => Slots.ActiveManagers.Sum(active => active.IncomePerSecond.ToDouble());
        double Shown() => _game.Get<StudioService>().ConcertTotalHype.ToDouble();
    }

    [Fact]
    public void ANewLabelIsNotPaidForTheSongsOfTheOldOne()
    {
        Give("m6", 1);
        _game.Get<SongService>().SetLastSongIncome(new Currency(1_000_000_000));
        _game.Play(0.1);
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Signals.Fire<GameSignals.SecondPassed>();
        _game.Play(0.1);
        Assert.Equal(new Currency(25_000), Wallet.GetCurrency(CurrencyType.Cash));
    }

    [Fact]
    public void AManagerLiftsTheInstrumentsOfHisStudioOrTheOnesHeCaresFor()
    {
        var instruments = _game.Get<InstrumentInventory>();
        var here = instruments.CreateModelById("ins2st1")!;
        var there = instruments.CreateModelById("ins1st2")!;
        here.SetInitialState(5);
        there.SetInitialState(5);
        _game.Play(0.1);
        var (aloneHere, aloneThere) = (here.IncomePerSecond, there.IncomePerSecond);
        Give("m2", 1);
        Give("m11", 1);
        _game.Play(0.1);
        Assert.Equal((aloneHere * 1.15, aloneThere * 1.5), (here.IncomePerSecond, there.IncomePerSecond));
    }

    private ManagerModel Give(string id, int cards)
    {
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(id, cards, SourceType.Quests));
        return _game.Get<ManagerInventory>().GetModelById(id)!;
    }

    private void Upgrade(string id) => _game.Signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = id });

    private void Use(string id) => _game.Signals.Fire(new ManagerSignals.UseAbilityRequest { Param = id });

    private void Skip(string id) => _game.Signals.Fire(new ManagerSignals.SkipAbilityTimeRequest { Param = id });

    private void Assign(string id, string studio, int slot) => _game.Signals.Fire(new ManagerSignals.AssignManagerSlotRequest(id, studio, slot));
}
