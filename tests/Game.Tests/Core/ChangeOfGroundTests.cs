using Korvalith.DevTools;
using Korvalith.Engine.Ui;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Events.Slots;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Progression.MapGifts;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.WelcomeBack;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Contracts;
using Korvalith.Game.Tests.Content;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Windows;
using Korvalith.Playthrough;
using Korvalith.Playthrough.Whims;

namespace Korvalith.Game.Tests.Core;

/// <summary>
/// A career in which everything is under way changes the ground that it stands on. What its screens promised must still be promised
/// then, and be what is paid, once. Whatever else he owned is still his.
/// <para>
/// To add a promise, write a row into <see cref="Promises"/>: how the player comes to it, the amount that his screen names, the way to the
/// button that pays it, and the currency. Each row meets every ground beside all the others. <c>EndsWith</c> names the grounds that end it by right.
/// To add a change of ground, write a row into <see cref="Grounds"/>.
/// </para>
/// </summary>
public sealed class ChangeOfGroundTests
{
    private const string NewLabel = "a new label";
    private const string SeasonOver = "closed until the season is over";
    private const string ClockAhead = "a clock that was ahead for one start";
    private const string ClockBehind = "a clock that was behind for one start";
    private const string City = "longBeach";
    private const string SeasonTask = "winterTickets3";
    private const string GrandChest = "grand";

    // More than everything else brings together.
    private const int GrandGold = 10_000;

    // Some windows open by themselves, once the player is free.
    private const double Patience = 60;

    private static readonly Dictionary<string, Func<GameHarness, GameHarness>> Grounds = new()
    {
        ["nothing"] = game => game,
        [NewLabel] = game =>
        {
            game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
            return game;
        },
        ["the same progress chosen"] = game =>
        {
            var progress = new PlayerData();
            game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
            game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(GameJson.Write(progress))!, isLocal: true));
            return game;
        },
        ["an older progress chosen after everything was collected"] = CollectAndGoBack,
        ["closed and started"] = game => Restart(game, TimeSpan.Zero),
        ["closed for a night"] = game => Restart(game, TimeSpan.FromHours(9)),
        ["minimised for a moment"] = game => Leave(game, TimeSpan.FromSeconds(3)),
        ["minimised for a night"] = game => Leave(game, TimeSpan.FromHours(9)),
        ["the same tables sent anew"] = game =>
        {
            game.Signals.Fire(new ProgressSignals.GameDataLoaded(game.Balance));
            return game;
        },
        [SeasonOver] = game => Restart(game, TimeSpan.FromDays(5.5)),
        [ClockAhead] = game => Restart(Restart(game, TimeSpan.FromDays(5)), TimeSpan.FromDays(-5)),
        [ClockBehind] = game => Restart(Restart(game, TimeSpan.FromDays(-2000)), TimeSpan.FromDays(2000)),
    };

    /// <summary>What may happen while something is being paid.</summary>
    private static readonly Dictionary<string, Func<GameHarness, GameHarness>> Surprises = new()
    {
        ["killed"] = game => game.Restart(),
        ["closed"] = game => Restart(game, TimeSpan.Zero),
        ["pressed again"] = game =>
        {
            game.Stage.Tap(game.Stage.Pointers.Position);
            return game;
        },
    };

    /// <summary>What time, a new label or a new day may change. Everything else that is saved belongs to the player, and stays as it was.</summary>
    private static readonly string[] Moving =
    [
        nameof(PlayerData.Version), nameof(PlayerData.Hash), nameof(PlayerData.TotalGameTime), nameof(PlayerData.Wallet),
        nameof(PlayerData.Income), nameof(PlayerData.TotalIncome), nameof(PlayerData.TotalPrestigeTimes), nameof(PlayerData.KeptPrestigePoints),
        nameof(PlayerData.ConcertLevel), nameof(PlayerData.RemainTimeToConcert), nameof(PlayerData.UnlockedStudiosCount), nameof(PlayerData.Instruments),
        nameof(PlayerData.TemporaryEffects), nameof(PlayerData.FactionChests), nameof(PlayerData.QuestData), nameof(PlayerData.QuestContainerTimers),
        nameof(PlayerData.ConditionDatas), nameof(PlayerData.ZeroOffsetConditions), nameof(PlayerData.DailyMissionCooldownEndTime),
        nameof(PlayerData.OfferStoreSlotData), nameof(PlayerData.ManagerStoreSlotData), nameof(PlayerData.GameEventsData),
        nameof(PlayerData.CasinoFreeAttemptsTimeLeft), nameof(PlayerData.ContractsData), nameof(PlayerData.NewPlayerGiftGained),
    ];

    private static readonly Promise[] Promises =
    [
        new("the quests collected for the day's mission", CurrencyType.Hard)
        {
            Earn = game =>
            {
                foreach (var quest in game.Get<QuestService>().GetActiveQuestIdsInContainer(City))
                {
                    game.Get<QuestService>().CompleteQuest(quest);
                    game.Signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = quest });
                }
            },
            Shown = game => game.Get<DailyMissionChest>().Rewards.Sum(reward => reward.RewardGain.ToDouble()),
            Way = ["Road", "SmallMap/CityImage", "Long Beach", "Open it!"],

            // A new day has begun, whose mission pays them.
            EndsWith = [SeasonOver, ClockAhead, ClockBehind],
        },
        Star("taps", "Golden Finger", game => game.Get<StatisticService>().TapsOnStudio.Value += 1000),
        Star("hype", "Volume Knob at Eleven", game =>
        {
            // An ability lifts it for a while.
            game.Get<StudioService>().UpdateConcertTotalHype(new Currency(2_000_000));
            game.Signals.Fire<StudioSignals.TotalHypeChanged>();
        }),
        new("winnings of the slot machine", CurrencyType.Talent)
        {
            Earn = game => game.Get<SlotMachineService>().AddRewardToStorage<CurrencyType>(nameof(CurrencyType.Talent), 11),
            Shown = game => game.Get<SlotMachineService>().GetCurrentRewardValueFromStorage<CurrencyType>(nameof(CurrencyType.Talent), useSpinSessionList: false),
            Way = ["City", "OpenCasinoButton", "Openslots", "Chest"],
        },
        new("the day's reward of a contract", CurrencyType.Talent)
        {
            Earn = game => game.Get<ContractInventory>().ResolveModelById("talentContract")!
                .SetInitialState(game.Get<TimeService>().RealNowTotalSeconds - (26 * 60 * 60), 0, []),
            Shown = game => game.Get<ContractInventory>().GetModelById("talentContract") is { HasUnclaimedReward: true } contract ? contract.RewardValue.ToDouble() : 0,
            Way = ["Studio", "ContractButtonsGroupView/Button", "Take it!"],
        },
        new("the daily gold of players without ads", CurrencyType.Hard)
        {
            Earn = game => game.Get<NoAdsService>().GrantNoAdsStatus(),
            Shown = game => game.Get<NoAdsService>() is var noAds && noAds.IsEligibleNoAdsCurrencyBonus() ? noAds.NoAdsCurrencyBonusAmount.ToDouble() : 0,
            Way = ["Shop", "No more ads/Take it!"],
        },
        new("the calendar's reward of the day", CurrencyType.Hard)
        {
            Earn = game =>
            {
                game.Get<DailyRewardService>().SetDailyRewardDay(2);
                game.Get<DailyRewardService>().SetDailyRewardEndTime(0);
            },
            Shown = game => game.Get<DailyRewardService>() is { CanCollectReward: true } calendar ? calendar.GetReward(calendar.DailyRewardDay.CurrentValue).Income : 0,
            Way = ["Rewards", "Take it!"],
        },
        new("a full storage of a building", CurrencyType.Talent)
        {
            Earn = game =>
            {
                game.Get<PrestigeCurrencyGeneratorInventory>().CreateModelById("b2")!.SetInitialState(1, 0, 1000);
                game.Signals.Fire(new PrestigeSignals.ItemPurchased { Param = "b2" });
            },
            Shown = game => game.Get<PrestigeCurrencyGeneratorInventory>().GetModelById("b2")!.StorageProgress.CurrentValue,
            Way = ["City", "Radio Midnight/Collect"],
        },
        new("the parcels in the city", CurrencyType.Talent)
        {
            Earn = game => Assert.True(game.Get<MapGiftService>().IsGiftsAvailable.CurrentValue),
            Shown = game => game.Get<MapGiftService>().IsGiftsAvailable.CurrentValue ? 17 : 0,
            Way = ["City", "Parcel", "Take it!"],
        },
        new("the gift of the day after a long absence", CurrencyType.Hard)
        {
            Earn = game => game.Get<WelcomeBackService>().StartGiftSequence(),
            Shown = game => game.Get<WelcomeBackService>().IsEligibleForGift ? 6 : 0,
            Way = ["Studio", "Open it!"],
        },
        new("a task of the season", CurrencyType.Hard)
        {
            Earn = game =>
            {
                game.Get<CurrencyService>().AddWalletCurrency(CurrencyType.Ticket, new Currency(30));
                foreach (var earlier in (string[])["winterTickets1", "winterTickets2"])
                {
                    game.Signals.Fire(new GameEventsSignals.CollectSequenceTaskRewardRequest { Param = earlier, Param1 = Season(game)?.Id });
                }
            },
            Shown = game => Season(game) is { } season && season.CanCollectTaskReward(SeasonTask) && !season.IsTaskComplete(SeasonTask)
                ? game.Get<XMasService>().GetGameEventTaskRewards(season.Id, SeasonTask).Single().RewardGain.ToDouble() : 0,
            Way = ["Studio", "XMasButtonView", "Third Candle/Collect"],
            EndsWith = [SeasonOver],
        },
        new("prestige set aside for the next label", CurrencyType.Prestige)
        {
            Earn = game => game.Get<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(60)),
            Shown = game => game.Get<PrestigeService>().KeptPrestigePoints.CurrentValue.ToDouble(),
            Way = ["City", "New label", "Start over!"],
            EndsWith = [NewLabel],
        },
    ];

    public static TheoryData<string> GroundNames => [.. Grounds.Keys];

    [Theory]
    [MemberData(nameof(GroundNames))]
    public void WhatWasPromisedIsPaid(string ground)
    {
        var game = Begin();
        try
        {
            Array.ForEach(Promises, promise => promise.Earn(game));
            game.Play(2);
            Answer(game);
            var promised = Promises.ToDictionary(promise => promise, promise => promise.Shown(game));
            var before = Save(game);
            game = Grounds[ground](game);
            game.Play(2);
            Answer(game);
            string[] moving = ground == SeasonOver ? [.. Moving, nameof(PlayerData.XMas)] : Moving;
            var lost = SavedProgress.Compare(before, Save(game)).Where(member => !moving.Contains(member.Name)).ToArray();
            var outcomes = Promises.Where(promise => !promise.EndsWith.Contains(ground)).Select(promise => Settle(game, promise, promised[promise]));
            var broken = outcomes.Where(outcome => !outcome.IsKept).ToArray();

            Assert.True(broken.Length == 0, string.Join('\n', (object[])broken));
            ContentLint.AssertNone(lost.Select(member => $"{member} was lost"));
            Assert.Empty(game.Problems);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <param name="surprise">What comes between.</param>
    /// <param name="seconds">How long after the press.</param>
    [Theory]
    [InlineData("killed", 0)]
    [InlineData("killed", 1)]
    [InlineData("closed", 0)]
    [InlineData("closed", 1)]
    [InlineData("pressed again", 0)]
    [InlineData("pressed again", 0.3)]
    [InlineData("pressed again", 1)]
    public void WhatIsBeingPaidIsPaidOnce(string surprise, double seconds)
    {
        var game = Begin();
        try
        {
            foreach (var promise in Promises)
            {
                // Everything before is saved by then.
                promise.Earn(game);
                game.Play(7);
                Answer(game);
                var (promised, before) = (promise.Shown(game), Owned());
                Approach(game, promise);
                Assert.Null(new Hand(game.Stage, game.Play) { Patience = Patience, Look = seconds }.Follow(promise.Way[^1]));
                game = Surprises[surprise](game);
                game.Play(2);
                Answer(game);
                if (promise.Shown(game) > 0)
                {
                    Assert.Null(Collect(game, promise, Patience));
                }

                Assert.Equal((promise.Name, promised), (promise.Name, Owned() - before));

                double Owned() => game.Get<CurrencyService>().GetCurrency(promise.Currency).ToDouble();
            }

            Assert.Empty(game.Problems);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>Nobody pressed its last "Collect", and it has no button any more: the chest has to come by itself.</summary>
    [Theory]
    [InlineData("nothing", true, 0)]
    [InlineData("nothing", false, 0)]
    [InlineData("nothing", false, 2)]
    [InlineData(NewLabel, true, 0)]
    [InlineData(NewLabel, false, 0)]
    [InlineData("the same progress chosen", false, 0)]
    [InlineData("closed and started", false, 2)]
    public void TheLastChestOfAnEventThatEndedWithoutThePlayerIsPaid(string ground, bool wasClosed, int boughtMeanwhile)
    {
        var game = Restart(Begin(), TimeSpan.FromDays(244));
        try
        {
            var festival = game.Get<GameEventBonusInventory>().Models.Single();
            game.Get<CurrencyService>().SetWalletCurrency(CurrencyType.Talent, festival.TargetProgress);
            game.Signals.Fire(new GameEventsSignals.PurchaseBonusGameEventSkipRequest { Param = festival.Id, Param1 = new PricePair(CurrencyType.Talent, festival.TargetProgress) });
            game.Play(2);
            Answer(game);
            game.Device.Pause(true);
            game.Play(0.2);
            game = wasClosed ? game.Restart(TimeSpan.FromDays(14)) : Leave(game, TimeSpan.FromDays(14));
            for (var frames = 0; !game.Get<ChestInventory>().ContainsModel(GrandChest); frames++)
            {
                Assert.True(frames < 100);
                game.Play(0.05);
            }

            for (var bought = 0; bought < boughtMeanwhile; bought++)
            {
                game.Signals.Fire(new ChestSignals.GenerateChestRequest { Param = GrandChest, SourceType = SourceType.LocalShop });
                Assert.True(game.Get<IViewController>().IsViewShowing(typeof(LootboxWindowPresenter)));
            }

            game = Grounds[ground](game);
            for (var second = 0; second < 10; second++)
            {
                game.Play(1);
                Answer(game);
            }

            Assert.Equal(1 + boughtMeanwhile, game.Get<CurrencyService>().GetCurrency(CurrencyType.Hard).ToInteger() / GrandGold);
            Assert.Empty(game.Problems);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>Goes all but the last step, past the windows that open by themselves.</summary>
    private static void Approach(GameHarness game, Promise promise)
    {
        string? obstacle = "";
        for (var tries = 0; obstacle is not null; tries++)
        {
            Assert.True(tries < 3, obstacle);
            Answer(game);
            obstacle = new Hand(game.Stage, game.Play) { Patience = Patience }.Follow(promise.Way[..^1]);
        }
    }

    /// <returns>What kept the player from it.</returns>
    private static string? Collect(GameHarness game, Promise promise, double patience)
    {
        var obstacle = new Hand(game.Stage, game.Play) { Patience = patience }.Follow(promise.Way);
        Answer(game);
        return obstacle;
    }

    private static PlayerData Save(GameHarness game)
    {
        var progress = new PlayerData();
        game.Signals.Fire(new ProgressSignals.SavePlayerData(progress));
        return progress;
    }

    private static Outcome Settle(GameHarness game, Promise promise, double promised)
    {
        var (shown, before) = (promise.Shown(game), Owned());
        var obstacle = Collect(game, promise, Patience);
        Collect(game, promise, patience: 0);
        return new(promise.Name, promised, shown, Owned() - before, obstacle);

        double Owned() => game.Get<CurrencyService>().GetCurrency(promise.Currency).ToDouble();
    }

    /// <summary>Empties the chests, taps the cards away and closes the windows that have opened.</summary>
    private static void Answer(GameHarness game)
    {
        for (var windows = 0; windows < 10 && IsBusy(); windows++)
        {
            game.Get<IViewController>().HideAllByType(ViewType.Window);
            foreach (var card in game.Stage.Root.AllInChildren<FXSingleRewardView>().ToArray())
            {
                card.Node.Need<Button>().Press();
            }

            game.Play(1);
        }

        bool IsBusy() => game.Get<TimeService>().IsGameOnPause.Value || !game.Get<IViewController>().AllViewsAreClosed(ViewType.Window);
    }

    private static XMasModel? Season(GameHarness game) => game.Get<XMasInventory>().Models.FirstOrDefault();

    private static Promise Star(string ladder, string title, Action<GameHarness> earn) => new($"a star for {ladder}", CurrencyType.Hard)
    {
        Earn = earn,
        Shown = game => game.Get<AchievementService>() is var all && all.CanCollectCurrentAchievementReward(ladder) ? all.GetCurrentStep(ladder)!.RewardValue : 0,
        Way = ["Rewards", $"{title}/Collect"],
    };

    private static GameHarness Begin()
    {
        var game = new GameHarness(balance =>
        {
            balance.Startup!.StartChests = [];
            balance.Quest = [new() { Id = "taps", GoalType = GoalTypes.TapOnStudio, GoalAmount = 10, Weight = 1 }];
            balance.QuestRewards = [new() { Id = "hard", ItemId = "Hard", RewardType = RewardTypes.Currency, RewardAmount = 7, Weight = 1 }];
            balance.QuestGeneral!.DailyMissionGoalAmount = balance.QuestGeneral.QuestsPerCity;
            balance.Chests = [.. balance.Chests!, new() { Id = "gift", ChestType = ChestTypes.Lootbox, Groups = ["gift"] }];
            balance.ChestContainers = [.. balance.ChestContainers!, new() { Id = "gift", Chance = 1, DropItemsAmount = 1, ItemIds = ["gift"] }];
            balance.ChestsItems = [.. balance.ChestsItems!, new() { Id = "gift", RewardId = "Hard", RewardType = RewardTypes.Currency, AverageValue = 6, DropWeigth = 1 }];
            balance.MapGift = [.. balance.MapGift!.Select(gift => new MapGiftSettings { Id = gift.Id, GiftBaseValuePrice = 17, GiftCurrencyType = CurrencyType.Talent })];
            balance.WelcomeBack!.GiftChestIds = ["gift", "gift"];
            balance.Chests = [.. balance.Chests, new() { Id = GrandChest, ChestType = ChestTypes.Lootbox, Groups = [GrandChest] }];
            balance.ChestContainers = [.. balance.ChestContainers, new() { Id = GrandChest, Chance = 1, DropItemsAmount = 1, ItemIds = [GrandChest] }];
            balance.ChestsItems = [.. balance.ChestsItems, new() { Id = GrandChest, RewardId = "Hard", RewardType = RewardTypes.Currency, AverageValue = GrandGold, DropWeigth = 1 }];
            balance.GameEventRewards!.Single(reward => reward.Id == "eventGrandChest").RewardId = GrandChest;
        }, composer => composer.InstanceAs(new BackendConnection("", () => throw new InvalidOperationException(), () => true)));
        game.AddLevel();
        game.Start();
        game.Play(2);
        game.Get<InstrumentInventory>().CreateModelById("ins1st1")!.SetInitialState(100);
        foreach (var manager in (string[])["m1", "m2", "m4"])
        {
            game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest(manager, 30, SourceType.Concert));
        }

        game.Get<PrestigeItemInventory>().CreateModelById("b1")!.SetInitialState(3);
        game.Get<CheatService>().AddAvatarItems();
        game.Get<SlotMachineService>().FreeSpinsEnabled.Value = 2;
        game.Get<ConcertService>().AddCompletedConcerts(8);
        game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        game.Play(2);
        return game;
    }

    private static GameHarness Restart(GameHarness game, TimeSpan away)
    {
        game.Device.Pause(true);
        game.Play(0.2);
        game = game.Restart(away);
        game.Play(7);
        return game;
    }

    private static GameHarness CollectAndGoBack(GameHarness game)
    {
        var older = GameJson.Write(Save(game));
        foreach (var promise in Promises)
        {
            Collect(game, promise, Patience);
        }

        game.Signals.Fire(new ProgressSignals.ReplacePlayerData(GameJson.Read<PlayerData>(older)!, isLocal: false));
        return game;
    }

    private static GameHarness Leave(GameHarness game, TimeSpan away)
    {
        game.Leave(away);
        return game;
    }

    private sealed record Promise(string Name, CurrencyType Currency)
    {
        public required Action<GameHarness> Earn { get; init; }

        public required Func<GameHarness, double> Shown { get; init; }

        /// <summary>What the player presses to get it.</summary>
        public required string[] Way { get; init; }

        public string[] EndsWith { get; init; } = [];
    }

    private sealed record Outcome(string Name, double Promised, double ShownThen, double Paid, string? Obstacle)
    {
        public bool IsKept => Promised > 0 && ShownThen == Promised && Paid == Promised && Obstacle is null;

        public override string ToString() => $"{Name}: {Promised} promised, {ShownThen} shown later, {Paid} paid{(Obstacle is null ? "" : $", {Obstacle}")}";
    }
}
