using System.Numerics;
using System.Reflection;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Tests.Production.Concerts;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Windows;
using Korvalith.Playthrough;

namespace Korvalith.Game.Tests.Core;

/// <summary>A progress that the player chooses while another one runs goes on as if the game had started with it.</summary>
public sealed class AnotherProgressTests
{
    private const string Poor = "1_3_158";
    private const string Rich = "1.34";

    [Theory]
    [InlineData(Rich, Poor)]
    [InlineData(Poor, Rich)]
    public void TheTimeSinceItsSaveIsPaidAsAtAStart(string running, string chosen)
    {
        using var expected = Start(chosen);
        using var actual = Start(running, chosen);

        Assert.InRange(Earned(actual) / Earned(expected), 0.99, 1.01);
        Assert.InRange(actual.Get<TimeService>().GameNowTotalSeconds - expected.Get<TimeService>().GameNowTotalSeconds, -2, 2);
        Assert.Equal(expected.Get<QuestService>().ActiveContainerIds, actual.Get<QuestService>().ActiveContainerIds);
    }

    [Theory]
    [InlineData(Rich, Poor)]
    [InlineData(Poor, Rich)]
    public void ItsInstrumentsEarnByItsOwnBonuses(string running, string chosen)
    {
        using var expected = Start(chosen);
        using var actual = Start(running, chosen);

        Assert.Equal(Incomes(expected), Incomes(actual));
    }

    [Fact]
    public void ItsManagersLiftTheSongsByTheirLevels()
    {
        using var game = new GameHarness().Start();
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(1);
        game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, new Currency(100));
        game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 10, SourceType.Quests));
        game.Play(1);
        var paidToBeginner = game.Get<SongService>().SongIncome;
        game.Signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = "m1" });
        game.Play(1);
        var paid = game.Get<SongService>().SongIncome;
        Assert.True(paid > paidToBeginner);

        Choose(game, Save(game));
        Assert.Equal(paid, game.Get<SongService>().SongIncome);
    }

    [Theory]
    [InlineData(Rich, Poor)]
    [InlineData(Poor, Rich)]
    public void TheFormerOneLeavesNothingBehind(string running, string chosen)
    {
        using var expected = Start(chosen);
        using var actual = Start(running, chosen);

        Assert.Equal(Traces(expected), Traces(actual));
    }

    /// <summary>Neither the greeting of the former progress nor its gifts for a long absence wait for the player.</summary>
    [Fact]
    public void AnAbsenceIsNotHandedOn()
    {
        using var game = Start(Poor, Rich);

        Assert.Equal((0, Currency.Zero), (game.Get<OfflineService>().OfflineSeconds, game.Get<OfflineService>().LastOfflineIncome));
        Assert.False(game.Get<WelcomeBackService>().WelcomeBackSequenceStarted);
        game.Play(60);
        Assert.False(game.Get<IViewController>().IsViewShowing(typeof(OfflineRoyaltiesPresenter)));
    }

    [Fact]
    public void AChestThatStandsOpenPaysTheFormerOne()
    {
        using var game = Start(Rich);
        game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = "legendaryChest", SourceType = SourceType.Shop });
        Assert.True(game.Get<IViewController>().IsViewShowing(typeof(LootboxWindowPresenter)));
        var told = new List<object>();
        game.Signals.Subscribe<RewardSignals.ApplyRewardRequest>(told.Add);
        game.Signals.Subscribe<ProgressSignals.LoadPlayerData>(told.Add);
        game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(Read(Poor))!, isLocal: true));
        game.Get<IViewController>().HideAll();

        Assert.Equal([typeof(RewardSignals.ApplyRewardRequest), typeof(ProgressSignals.LoadPlayerData)], told.Select(signal => signal.GetType()));
    }

    [Fact]
    public void TheFirstLessonDoesntGoOnInIt()
    {
        using var game = new GameHarness(teaches: true);
        game.AddLevel();
        game.Start().Play(5);
        Assert.True(game.Get<IViewController>().IsViewShowing(typeof(AvatarChooseWindowPresenter)));
        game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(Read(Rich))!, isLocal: true));
        game.Play(0.5);

        Assert.False(game.Get<ITutorials>().IsTutorialRunning.CurrentValue);
        Assert.False(game.Get<IViewController>().IsViewShowing(typeof(IntroComicsPresenter)));
    }

    [Fact]
    public void WhatWaitedInItIsHandedOver()
    {
        using var game = Start(Poor);
        var chosen = GameJson.Read<PlayerData>(Read(Poor))!;
        chosen.FactionChests = [new ChestData { Id = "commonChest", RewardItemData = [new() { RewardId = "Hard", RewardType = RewardTypes.Currency, RewardGain = "5" }] }];
        chosen.DiceShooterRewardItems = [new() { RewardId = "Hard", RewardType = RewardTypes.Currency, RewardGain = 5 }];
        game.Signals.Fire(new ProgressSignals.ReplacePlayerData(chosen, isLocal: true));
        game.Play(1.1);

        Assert.True(game.Get<IViewController>().IsViewShowing(typeof(LootboxWindowPresenter)));
        Assert.Empty(game.Get<DiceShooterService>().AccumulatedRewards);
    }

    /// <param name="isBehind">Whether the running one has yet to reach what the chosen one has, or has it all.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EachStepOfItsEventIsPaidOnceAndItsBonusStays(bool isBehind)
    {
        using var game = new GameHarness().Start();
        var wallet = game.Get<CurrencyService>();
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(1);
        game.Play(1);
        game.Leave(TimeSpan.FromDays(247));
        game.Play(2);
        var early = Save(game);
        var festival = game.Get<GameEventBonusInventory>().Models.Single();
        wallet.SetWalletCurrency(CurrencyType.Talent, festival.TargetProgress);
        game.Signals.Fire(new GameEventsSignals.PurchaseBonusGameEventSkipRequest { Param = festival.Id, Param1 = new PricePair(CurrencyType.Talent, festival.TargetProgress) });
        game.Play(2);
        Assert.Equal(2, festival.RewardedTaskIds.Count);

        // The last step, which pays gold like the second, opens after the save.
        var chosen = Save(game);
        game.Leave(TimeSpan.FromDays(7));
        game.Play(2);
        var owned = Owned();
        Assert.Equal(4, festival.RewardedTaskIds.Count);
        if (isBehind)
        {
            Choose(game, early);
        }

        Choose(game, chosen);
        Assert.Equal(owned, Owned());
        Choose(game, Save(game));
        Assert.Equal(owned, Owned());

        (Currency Gold, Currency Income) Owned() => (wallet.GetCurrency(CurrencyType.Hard), game.Get<InstrumentInventory>().Models.Single().IncomePerSecond);
    }

    [Fact]
    public void ATourChestThatWaitsInBothCanBeTaken()
    {
        using var world = new ConcertStage(balance => balance.Concerts![1]!.ChestId = "concertChest1");
        var game = world.Game;
        game.AddLevel();
        world.Win();
        world.Play(ConcertStage.End + ConcertStage.Fade + 0.1);
        game.Get<IViewController>().HideAll();
        world.Win();
        world.Play(8);

        Choose(game, Save(game));
        game.Get<IViewController>().HideAll();
        game.Play(4);
        Assert.Null(new Hand(game.Stage, game.Play).Follow("TakeChest"));
        game.Get<IViewController>().HideView<LootboxWindowPresenter>();
        game.Play(1);

        Assert.Equal((ConcertState.Confirmed, 2), (world.Concerts.CurrentConcertState, world.Concerts.ConcertLevel));
        Assert.True(game.Get<ManagerInventory>().ContainsModel("m1"));
    }

    [Fact]
    public void TheWaitForItsConcertGoesOn()
    {
        using var world = new ConcertStage();
        world.Play(6);
        var left = world.Concerts.RemainTimeToConcert.CurrentValue;
        Assert.InRange(left, 1, ConcertStage.Wait - 1);
        Choose(world.Game, Save(world.Game), seconds: 0);
        Assert.Equal(left, world.Concerts.RemainTimeToConcert.CurrentValue);
    }

    /// <summary>The first touch asks the backend for the time, and the choice may be made before it answers.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AChoiceThatWaitedForAnHourPaysThatHourOnce(bool isQuick)
    {
        var clock = (SlowClock)(object)DispatchProxy.Create<INetworkDataService, SlowClock>();
        using var game = new GameHarness(install: composer => composer.InstanceAs((INetworkDataService)(object)clock));
        game.Get<IDocuments>().Write("PlayerData", () => Read(Rich));
        game.Start().Play(3);
        var chosen = Save(game);
        Choose(game, chosen);
        var (before, owed) = (Earned(game), game.Get<OfflineService>().GetOfflineCash(3600).ToDouble());
        game.Signals.Fire<TimeSignals.PauseTimeRequest>();
        game.Stage.Play(3600, 0.25f);

        clock.IsSlow = isQuick;
        game.Stage.Tap(Vector2.Zero);
        Choose(game, chosen, seconds: 0);
        game.Signals.Fire<TimeSignals.UnpauseTimeRequest>();
        game.Play(0.1);
        clock.Answer?.Invoke(null);
        game.Play(0.2);

        Assert.InRange((Earned(game) - before) / owed, 0.99, 1.01);
    }

    private static string Save(GameHarness game)
    {
        var progress = new PlayerData();
        game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        return GameJson.Write(progress);
    }

    private static void Choose(GameHarness game, string progress, double seconds = 2)
    {
        game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(progress)!, isLocal: true));
        game.Play(seconds);
    }

    private static double Earned(GameHarness game) => game.Get<CurrencyService>().TotalIncome.ToDouble();

    private static IEnumerable<(string, Currency)> Incomes(GameHarness game) =>
        game.Get<InstrumentInventory>().Models.Select(instrument => (instrument.Id, instrument.IncomePerSecond));

    private static string Read(string version) => File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Saves", $"{version}.json"));

    private static string[] Traces(GameHarness game)
    {
        var saved = new PlayerData();
        game.Signals.Fire(new ProgressSignals.SavePlayerData(saved));
        return
        [
            .. saved.Managers.Select(manager => $"{manager.Id} recharges: {manager.AbilityRechargeTime > 0}"),
            .. saved.AvatarItemNotifState.Select(slot => $"something new to wear in slot {slot}"),
            $"{saved.CasinoFreeAttemptsLeft} free games",
            .. game.Stage.Root.AllInChildren<UnknownManagerView>(inactive: true).Select(missing => $"{missing.ManagerId} is still out there"),
            .. game.Stage.Root.AllInChildren<Image>().Where(image => image.Sprite?.Path == "ui/bar_glow").Select(_ => "the song glows"),
        ];
    }

    private static GameHarness Start(string running, string? chosen = null)
    {
        var game = new GameHarness();
        game.Get<IDocuments>().Write("PlayerData", () => Read(running));
        game.AddLevel();
        game.Start();
        game.Play(1.1);
        if (chosen is not null)
        {
            game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(Read(chosen))!, isLocal: true));
        }

        game.Play(1.1);
        return game;
    }

    public class SlowClock : GameHarness.Silence
    {
        public bool IsSlow { get; set; }

        public Action<DateTime?>? Answer { get; private set; }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            if (!IsSlow || method!.Name != nameof(INetworkDataService.GetUtcTime))
            {
                return base.Invoke(method, arguments);
            }

            Answer += (Action<DateTime?>)arguments![0]!;
            return null;
        }
    }
}
