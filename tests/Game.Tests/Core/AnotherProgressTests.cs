using Korvalith.Engine.Settings;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Events.Dice;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Windows;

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
        ];
    }

    private static GameHarness Start(string running, string? chosen = null)
    {
        var game = new GameHarness();
        game.Get<IDocuments>().Write("PlayerData", () => Read(running));
        game.Start();
        game.Play(1.1);
        if (chosen is not null)
        {
            game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(Read(chosen))!, isLocal: true));
        }

        game.Play(1.1);
        return game;
    }
}
