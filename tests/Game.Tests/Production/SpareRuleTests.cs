using Korvalith.DevTools;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Tests.Production;

/// <summary>What the game has ready for other ways to play it.</summary>
public sealed class SpareRuleTests : IDisposable
{
    private readonly GameHarness _game = new GameHarness(balance =>
    {
        // Nobody has a place of his own.
        Array.ForEach(balance.Studios!, studio => studio!.ManagerIds = []);
    }).Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void InstrumentsPayAtOnceExceptDuringConcerts()
    {
        var instrument = _game.Get<InstrumentInventory>().CreateModelById(_game.Balance.Instruments![0]!.Id)!;
        instrument.SetIncome(new Currency(4_000));
        var rule = _game.Get<CollectInstrumentIncomeRule>();
        rule.GameTick(0.5);
        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        rule.GameTick(0.5);
        Assert.Equal(new Currency(2_000), _game.Get<CurrencyService>().GetAndClearBuffer()[instrument.Settings.IncomeCurrencyType]);
    }

    [Fact]
    public void NewcomersTakeTheFirstFreePlace()
    {
        var (slots, studios, managers) = (_game.Get<ManagerSlotService>(), _game.Balance.Studios!, _game.Balance.Managers!);
        _game.Get<AutoFillStudioSlotsRule>().Initialize();
        slots.SetManagerToSlot(studios[0]!.Id, 0, managers[^1]!.Id);
        _game.Get<ManagerInventory>().CreateModelById(managers[^2]!.Id);
        Assert.Equal((managers[^1]!.Id, managers[^2]!.Id), (slots.GetManagerBySlot(studios[0]!.Id, 0), slots.GetManagerBySlot(studios[0]!.Id, 1)));
    }

    [Fact]
    public void SongsAreMadeDuringConcertsWhenDevelopersWantIt()
    {
        var songs = _game.Get<SongService>();
        Assert.True(songs.CanFillSongProgress);
        _game.Get<ConcertService>().SetCurrentConcertState(ConcertState.Pending);
        Assert.Equal((false, false), (songs.CanFillSongProgress, songs.CanCreateSongAsObservable.CurrentValue));
        songs.GenerateSongsWhenConcert = true;
        Assert.True(songs.CanFillSongProgress);
    }

    [Fact]
    public void KeptPointsAreCountedWithoutSomeOfTheirSources()
    {
        var prestige = _game.Get<PrestigeService>();
        prestige.KeepPrestigePoints(SourceType.Concert, new Currency(5));
        prestige.KeepPrestigePoints(SourceType.Quests, new Currency(7));
        Assert.Equal(new Currency(7), prestige.GetKeptPrestigePointsExcept([SourceType.Concert]));
    }

    [Fact]
    public void BroadcastsReachServicesThatHaveNoPlaceInTheOrder()
    {
        var newcomer = new Newcomer();
        using var game = new GameHarness(install: composer => composer.InstanceAs<IGameService>(newcomer)).Start();
        game.Signals.Fire<PrestigeSignals.PrestigeResetServicesRequest>();
        Assert.Equal((0, 0), (newcomer.NewLabels, newcomer.NewGames));
        game.Get<PrestigeResetServicesTestRule>().Initialize();
        game.Get<ResetServicesProgressTestRule>().Initialize();
        game.Signals.Fire<PrestigeSignals.PrestigeResetServicesRequest>();
        game.Signals.Fire<ProgressSignals.ResetServicesProgressRequest>();
        Assert.Equal((1, 1), (newcomer.NewLabels, newcomer.NewGames));
    }

    [Fact]
    public void ASlotHoldsTheFirstThingUntilItIsCleared()
    {
        var slot = _game.Get<GeneralPool>().Spawn<SlotView>(_game.Stage.Root);
        var (first, second) = (new Node("First"), new Node("Second"));
        slot.Bind(first);
        slot.Bind(second);
        Assert.Equal((first, null), (slot.SlotObject, second.Parent));
        slot.ClearSlot();
        Assert.True(slot.IsEmpty);
        slot.Bind(second);
        Assert.Same(second, slot.SlotObject);
    }

    private sealed class Newcomer : IGameService
    {
        public int NewLabels { get; private set; }

        public int NewGames { get; private set; }

        public void PrestigeReset() => NewLabels++;

        public void ResetProgress() => NewGames++;
    }
}
