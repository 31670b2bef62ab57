using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Json;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Marketing;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Overlay;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tests.Tutorial;

/// <summary>The lessons in the real game, taken by all kinds of players with real touches.</summary>
public sealed class LessonTests : IDisposable
{
    private const double PlayBetweenLessons = 31;

    private readonly Random _chance = new(7);
    private GameHarness _game = new(teaches: true);
    private Node[] _places = [];
    private int _nextFlight = 4;
    private int _firstSongs;

    public enum Pupil
    {
        /// <summary>Touches only what the lesson points at.</summary>
        Obedient,

        /// <summary>Touches everything else as well.</summary>
        Wild,

        /// <summary>Closes the game in the middle of everything.</summary>
        Fleeing,

        /// <summary>Pulls at the window's edge all the time.</summary>
        Pulling,
    }

    private TutorialService Tutorials => _game.Get<TutorialService>();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void ANewcomerGetsFromTheFirstComicToTheFirstSongAndTheSecondConcert(Pupil pupil)
    {
        Begin();
        Learn<TutorialStartGame1>(pupil);
        Assert.Equal(1, _game.Get<ConcertService>().ConcertsPassed);
        Learn<TutorialStartGame2>(pupil);
        Assert.True(_game.Get<InstrumentInventory>().ContainsModel("ins1st1"));
        Assert.True(_firstSongs == 1 || pupil == Pupil.Fleeing, $"The first song was asked for {_firstSongs} times");

        // The second song has a record of its own on its way.
        _game.Play(1.5);
        Assert.Single(_game.Stage.Root.AllInChildren<FXRollingDiskView>());
        Learn<TutorialStartConcert1>(pupil);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheFirstManagerIntroducesHerselfAndIsTrained(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m2", 1, SourceType.Shop));
        Give(CurrencyType.Talent, 1000);
        Learn<TutorialManagerAssign>(pupil);
        Learn<TutorialManagerLevelUp>(pupil);
        Assert.True(_game.Get<ManagerInventory>().GetModelById("m1")!.UpgradeNumber > 1);
    }

    [Fact]
    public void WhoHasPromotedTheFirstManagerAloneIsSparedTheLessonAboutItAndItsPriceButNotTheNext()
    {
        Begin("ins1st1");
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
        Give(CurrencyType.Talent, 1000);
        Learn<TutorialManagerAssign>(Pupil.Obedient);
        _game.Signals.Fire(new ManagerSignals.UpgradeManagerRequest { Param = "m1" });
        var talent = _game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent);
        Assert.True(talent < new Currency(1000));
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Learn<TutorialQuests>(Pupil.Obedient);
        Assert.Equal(
            (true, false, talent),
            (Tutorials.IsTutorialPassed<TutorialManagerLevelUp>(), Tutorials.HasCompleted<TutorialManagerLevelUp>(), _game.Get<CurrencyService>().GetCurrency(CurrencyType.Talent)));
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheSecondStudioIsBoughtWithHelp(Pupil pupil)
    {
        Begin(_game.Balance.Studios![0]!.InstrumentIds);
        Give(CurrencyType.Cash, 1_000_000_000_000);
        Learn<TutorialPurchaseStudio>(pupil);
        Assert.Equal(2, _game.Get<StudioService>().PurchasedStudiosCount);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheFirstNewLabelAndItsFirstBuildingAreExplained(Pupil pupil)
    {
        Begin(_game.Balance.Studios![0]!.InstrumentIds);
        _game.Get<ConcertService>().AddCompletedConcerts(9);
        _game.Get<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(500));
        Learn<TutorialStartNewLabel>(pupil);
        Assert.Equal(1, _game.Get<PrestigeService>().TotalPrestigeTimes.CurrentValue);
        Learn<TutorialPurchaseBuilding>(pupil, ScreenType.City);
        Assert.True(_game.Get<PrestigeItemInventory>().ContainsModel("b1"));
    }

    /// <summary>One who never pauses has had time to read.</summary>
    [Fact]
    public void TheFirstWordsStayUntilTheTappingPauses()
    {
        Begin();
        Assert.InRange(Read(taps: 6), 6, 6);
        Assert.InRange(Read(taps: 100), 10, 15);

        int Read(int taps)
        {
            var run = new TutorialActionSequence(_game.Signals).ShowHintAreaWithoutArrow().Say("tutorial15line1").Fire(TestContext.Current.CancellationToken);
            var done = 0;
            for (; done < taps && !run.IsCompleted; done++)
            {
                _game.Stage.Tap(Vector2.One);
                _game.Play(0.3);
            }

            _game.Play(1);
            _game.Stage.Tap(Vector2.One);
            Assert.True(run.IsCompleted);
            return done;
        }
    }

    [Fact]
    public void TheWayOutOfAWindowIsGreyWhileALessonHoldsIt()
    {
        Begin(_game.Balance.Studios![0]!.InstrumentIds);
        _game.Get<ConcertService>().AddCompletedConcerts(9);
        _game.Get<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(500));
        LearnUntilShown<PrestigeConfirmWindowPresenter>();
        _game.Play(1);
        var cross = _game.Stage.Root.GetInChildren<PrestigeConfirmWindowPresenter>()!.Node.GetInChildren<WayOut>()!.Node.Need<Button>();
        Assert.False(cross.IsInteractable);
        Tutorials.FailCurrentTutorial();
        _game.Play(0.1);
        Assert.True(cross.IsInteractable);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheFirstCityShowsItsQuests(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Learn<TutorialQuests>(pupil);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheFirstCapIsPutOn(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Signals.Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = "baseballCap_Black" });
        Learn<TutorialAvatarCloth>(pupil);
        Assert.True(_game.Get<AvatarService>().IsAvatarItemEquipped("baseballCap_Black"));
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheShopGivesItsFirstChestAway(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        Learn<TutorialShop>(pupil);
        Assert.False(_game.Get<ChestInventory>().GetModelById("FreeChest")!.CanOpen);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void WhoPaidForAGameWithoutAdsIsTaughtAllTheSame(Pupil pupil)
    {
        Begin("ins1st1", "ins6st1");
        _game.Get<NoAdsService>().GrantNoAdsStatus();
        _game.Get<ConcertService>().AddCompletedConcerts(7);
        Learn<TutorialShop>(pupil);
        Learn<TutorialWheelOfFortune>(pupil);
        Assert.Equal((1, 1), (_game.Get<StatisticService>().FreeLootBoxes.Value, _game.Get<StatisticService>().Spin.Value));
    }

    [Fact]
    public void WhoseGameIsKilledBeforeTheFirstFreeChestIsTaughtAboutTheShopAgain()
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(6);
        LearnUntilShown<LootboxWindowPresenter>();
        _game.Play(2);
        _game = _game.Restart();
        _places = [];
        Watch();
        Learn<TutorialShop>(Pupil.Obedient);
        Assert.Equal(1, _game.Get<StatisticService>().FreeLootBoxes.Value);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void AWholeCoastSaysThankYou(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<PrestigeItemInventory>().CreateModelById("b1");
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Get<ConcertService>().AddCompletedConcerts(30);
        Learn<TutorialRoadToGlory2>(pupil);
        Assert.True(_game.Get<RoadToGloryService>().IsRouteRewardCollected("westCoast"));
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheFirstQuestIsPaid(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Learn<TutorialQuests>(pupil);
        _game.Play(PlayBetweenLessons);
        var quest = _game.Get<QuestService>().GetActiveQuestIdsInContainer("longBeach")[^1];
        _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = quest });
        Learn<TutorialClaimQuestReward>(pupil);
    }

    [Fact]
    public void TheWindowOfAFinishedQuestIsLitAsItOpens()
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Learn<TutorialQuests>(Pupil.Obedient);
        _game.Play(PlayBetweenLessons);
        var quest = _game.Get<QuestService>().GetActiveQuestIdsInContainer("longBeach")[^1];
        _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = quest });
        IReadOnlyList<Node> lit = [];
        _game.Signals.Subscribe<TutorialSignals.ShowHintArea>(hint => lit = hint.Hints);
        LearnUntilShown<QuestGoToMapPresenter>();
        Assert.Contains(_game.Stage.Persistent.AllInChildren<QuestGoToMapPresenter>().Single().Node, lit);
    }

    [Fact]
    public void WhoIsQuickerThanTheLessonAboutQuestsIsSparedIt()
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        Learn<TutorialQuests>(Pupil.Obedient);
        Idle(ScreenType.Studio);
        var quest = _game.Get<QuestService>().GetActiveQuestIdsInContainer("longBeach")[^1];
        _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = quest });
        _game.Play(1);
        Assert.Null(Tutorials.ActiveTutorialId);

        _game.Stage.Root.AllInChildren<QuestButtonPresenter>().Single().Node.Need<Button>().Press();
        _game.Play(1);
        Assert.False(Tutorials.HasCompleted<TutorialClaimQuestReward>());
        _game.Signals.Fire(new QuestSignals.CollectQuestRewardRequest { Param = quest });
        Assert.True(Tutorials.HasCompleted<TutorialClaimQuestReward>());
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheWheelTurnsForFreeOnce(Pupil pupil)
    {
        Begin("ins1st1", "ins6st1");
        _game.Get<ConcertService>().AddCompletedConcerts(7);
        Learn<TutorialWheelOfFortune>(pupil);
        Assert.Equal(1, _game.Get<StatisticService>().Spin.Value);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void TheCasinoIsFound(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<PrestigeItemInventory>().CreateModelById("b1");
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Get<ConcertService>().AddCompletedConcerts(12);
        Learn<TutorialCasino>(pupil);
    }

    [Fact]
    public void TheWaysToTheFirstRewardAndToTheCasinoReportOnlyTheStepsThatAreStudied()
    {
        TheFirstCityShowsItsQuests(Pupil.Obedient);
        var steps = new List<(string? Lesson, string? Step)>();
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(request =>
            steps.AddRange(request.Event is TutorialStepEvent step ? [(Tutorials.ActiveTutorialId, step.StepId)] : []));
        _game.Signals.Fire(new QuestSignals.PurchaseQuestCompletionRequest { Param = _game.Get<QuestService>().GetActiveQuestIdsInContainer("longBeach")[^1] });
        Learn<TutorialClaimQuestReward>(Pupil.Obedient);
        _game.Get<PrestigeItemInventory>().CreateModelById("b1");
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Get<ConcertService>().AddCompletedConcerts(12);
        Learn<TutorialCasino>(Pupil.Obedient);
        Assert.Equal(
            ["Tutorial33Line2GuideToQuestIcon", "WaitThePlayerToTap19", "WindowQuestGoToMapPresenterOpened", "ScreenQuestsSelected", "Tutorial33Line3GuideToClaimReward"],
            StepsOf<TutorialClaimQuestReward>());
        Assert.Equal(["TextSkipped"], StepsOf<TutorialCasino>());

        IEnumerable<string?> StepsOf<T>()
            where T : ITutorialScenario => steps.Where(step => step.Lesson == TutorialIds.Of<T>()).Select(step => step.Step);
    }

    [Theory]
    [InlineData(Pupil.Obedient)]
    [InlineData(Pupil.Wild)]
    [InlineData(Pupil.Fleeing)]
    [InlineData(Pupil.Pulling)]
    public void FameThatLiesIdleIsRememberedOnce(Pupil pupil)
    {
        Begin("ins1st1");
        _game.Get<PrestigeItemInventory>().CreateModelById("b1");
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Get<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(1501));
        Learn<TutorialRemindStartNewLabel>(pupil);
    }

    [Fact]
    public void TheSpareLessonsCanBeTaught()
    {
        _game.Dispose();
        _game = new GameHarness(install: composer => composer.SingleAs<ITutorialProvider, SpareLessons>(), teaches: true);
        Begin("ins1st1");
        _game.Get<PrestigeItemInventory>().CreateModelById("b1");
        _game.Signals.Fire<PrestigeSignals.PrestigeResetRequest>();
        _game.Get<ConcertService>().AddCompletedConcerts(32);
        _game.Signals.Fire<StudioSignals.StudioUpdated>();
        Learn<TutorialMassUpgrade>(Pupil.Obedient);
        Assert.NotEqual(UpgradeInstrumentType.X1, _game.Get<StudioService>().UpgradeInstrumentTypeAsObservable.CurrentValue);
        Tutorials.PassTutorial<TutorialQuests>();
        Learn<TutorialRoadToGlory>(Pupil.Obedient);
        var glow = _game.Stage.Root.GetInChildren<LeaderboardGlowHint>(inactive: true)!.Node.Find("Glow")!;
        var glowed = false;
        _game.Signals.GetStream<FXSignals.EnableGlowEffectOnComponent>().Subscribe(signal => glowed |= signal.Enable && glow.ActiveSelf);
        Learn<TutorialLeaderboard>(Pupil.Obedient);
        Assert.Equal((true, false), (glowed, glow.ActiveSelf));
    }

    [Fact]
    public void AnIdlePlayerIsRemindedUntilHeActs()
    {
        Begin("ins1st1");
        var texts = 0;
        _game.Signals.Subscribe<FXSignals.Message>(message => texts += message.Text == "Tap!" ? 1 : 0);
        var lesson = new TutorialActionSequence(_game.Signals).ShowHintTillSignal<TutorialSignals.TapAnywhere>(ActionSequenceExtension.Everything, "Tap!", delay: 2, count: 2);
        var run = lesson.Fire(TestContext.Current.CancellationToken);
        _game.Play(1.5);
        _game.Stage.Tap(Vector2.One);
        _game.Play(1.5);
        Assert.Equal(0, texts);
        _game.Play(1);
        Assert.Equal(1, texts);
        _game.Play(2.5);
        Assert.Equal(1, texts);
        _game.Play(1);
        Assert.Equal(2, texts);
        _game.Signals.Fire<TutorialSignals.TapAnywhere>();
        Assert.False(run.IsCompleted);
        _game.Signals.Fire<TutorialSignals.TapAnywhere>();
        _game.Play(9);
        Assert.Equal((true, 2), (run.IsCompleted, texts));
    }

    [Fact]
    public void WhoseGameIsKilledInTheFirstComicBeginsAnewAndIsReportedOnce()
    {
        Begin();
        TapUntil(() => _game.Get<IViewController>().IsViewShowing(typeof(IntroComicsPresenter)));
        _game = _game.Restart();
        var told = new List<string>();
        _game.Signals.Subscribe<AnalyticsSignals.SendEventRequest>(request => told.Add(request.Event!.GetType().Name));
        _game.Play(1);
        Assert.True(_game.Get<IViewController>().IsViewShowing(typeof(AvatarChooseWindowPresenter)));
        Assert.Equal(TutorialIds.Of<TutorialStartGame1>(), Tutorials.ActiveTutorialId);
        Assert.DoesNotContain(nameof(TutorialStartEvent), told);
    }

    [Fact]
    public void TheFirstConcertHearsOnlyTapsOnItsStageAndAFingerShowsAnIdlePlayerWhere()
    {
        Begin();
        TapUntil(() => _places.Length == 2);
        var hand = _game.Stage.Persistent.GetInChildren<TutorialFingerTapView>(inactive: true)!.Node.Need<CanvasGroup>();
        for (var time = 0; time < 2; time++)
        {
            _game.Play(1.8);
            Assert.Equal(0, hand.Alpha);
            _game.Play(0.6);
            Assert.Equal(1, hand.Alpha);
            _game.Stage.Tap(_places[0]);
        }

        var concert = _game.Get<ConcertService>();
        var hype = concert.CurrentConcertProgress;
        Assert.NotEqual(Currency.Zero, hype);
        var stages = Array.ConvertAll(_places, _game.Stage.Screen.GetScreenRect);
        for (var x = 20; x < _game.Stage.CanvasSize.X; x += 200)
        {
            Vector2[] outside = [new(x, 20), new(x, _game.Stage.CanvasSize.Y - 20)];
            Assert.DoesNotContain(outside, point => Array.Exists(stages, stage => stage.Contains(point)));
            Array.ForEach(outside, _game.Stage.Tap);
        }

        Assert.Equal(hype, concert.CurrentConcertProgress);
    }

    [Fact]
    public void AConcertThatIsDueWaitsForTheEndOfTheLesson()
    {
        Begin("ins1st1");
        var concerts = _game.Get<ConcertService>();
        concerts.AddCompletedConcerts(3);
        _game.Signals.Fire<ConcertSignals.ConcertUpdated>();
        _game.Play(PlayBetweenLessons);
        Assert.Equal(TutorialIds.Of<TutorialQuests>(), Tutorials.ActiveTutorialId);

        concerts.FastForwardTimer();
        _game.Play(0.2);
        Assert.False(concerts.IsConcertActive);
        Learn<TutorialQuests>(Pupil.Obedient);
        _game.Signals.Fire(new SignalsToView.SelectScreenRequest(ScreenType.Studio));
        _game.Play(0.2);
        Assert.True(concerts.IsConcertActive);
    }

    [Fact]
    public void WhoHasLeftIsTaughtWhenHeIsBack()
    {
        Begin("ins1st1");
        _game.Get<ConcertService>().SetRemainTimeToConcert(600);
        _game.Play(PlayBetweenLessons);
        _game.Stage.Tap(Vector2.One);
        _game.Play(11);
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
        _game.Play(PlayBetweenLessons + 10);
        Assert.Null(Tutorials.ActiveTutorialId);

        // The touch with which he comes back is heard.
        var guitar = _game.Get<InstrumentInventory>().GetModelById("ins1st1")!;
        var level = guitar.UpgradeNumber;
        Give(CurrencyType.Cash, 1_000_000);
        _game.Signals.Fire(new InstrumentSignals.InstrumentPurchased(guitar.Id));
        _game.Play(0.1);
        _game.Stage.Press(_game.Stage.Root.AllInChildren<InstrumentView>().First().Node.Find("Upgrade")!);
        _game.Play(0.2);
        Assert.Equal((true, TutorialIds.Of<TutorialManagerAssign>()), (guitar.UpgradeNumber > level, Tutorials.ActiveTutorialId));
    }

    /// <summary>Many only watch until the next concert, and are there for sure when they come from one.</summary>
    [Fact]
    public void WhoComesFromAConcertIsTaughtBeforeThePhoneRings()
    {
        Begin("ins1st1");
        var concerts = _game.Get<ConcertService>();
        _game.Play(PlayBetweenLessons);
        concerts.AddCompletedConcerts(5);
        concerts.FastForwardTimer();
        _game.Play(3);
        _game.Get<PhoneMarketingEventService>().StartNextEventCheat();
        concerts.AddHypeToConcertProgress(concerts.TargetConcertProgress);
        _game.Stage.Tap(Vector2.One);
        _game.Play(7);
        Assert.Equal(TutorialIds.Of<TutorialQuests>(), Tutorials.ActiveTutorialId);
    }

    [Fact]
    public void WhatAnEarlierLessonPointedAtDoesntHurryASlowReader()
    {
        Begin("ins1st1");
        var button = new Node("Button").Sized(100, 100);
        _game.Stage.Root.Children.Add(button);
        _game.Signals.Fire(new TutorialSignals.ShowHintArea(-1, -1, [button]));
        _game.Play(1);
        _game.Signals.Fire<TutorialSignals.HideAll>();
        button.Destroy();
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
        _game.Play(PlayBetweenLessons);
        _game.Stage.Tap(Vector2.One);
        _game.Play(10);
        Assert.Equal(TutorialIds.Of<TutorialManagerAssign>(), Tutorials.ActiveTutorialId);
    }

    [Fact]
    public void AnotherProgressLetsGoOfWhatTheLessonHeld()
    {
        Begin("ins1st1");
        _game.Signals.Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
        Give(CurrencyType.Talent, 1000);
        Learn<TutorialManagerAssign>(Pupil.Obedient);
        _game.Play(PlayBetweenLessons);
        var list = _game.Stage.Root.AllInChildren<ManagerWindowPresenter>(inactive: true).Single().Node.Find("Scroll")!.Need<ScrollView>();
        for (var taps = 0; list.Enabled && taps < 1000; taps++)
        {
            _game.Stage.Tap(_places.Length > 0 ? _places[0] : _game.Stage.Root);
        }

        Assert.False(list.Enabled);
        _game.Signals.Fire(new ProgressSignals.LoadPlayerData(new PlayerData { ConcertsPassed = 3 }));
        Assert.True(list.Enabled);
        Assert.False(Tutorials.IsTutorialPassed<TutorialManagerLevelUp>());
        Assert.False(_game.Get<TimeService>().IsGameOnPause.Value);
    }

    [Fact]
    public void WhatIsSaidInALessonIsWrittenAndSpoken()
    {
        var scripts = _game.Get<ITutorialProvider>().ResolveScenarios().Concat(new SpareLessons(_game.Get<IContainer>()).ResolveScenarios()).OfType<TutorialScenarioBase>().Select(lesson =>
        {
            lesson.Initialize(new HashSet<int>());
            return lesson.Script!;
        });
        var said = scripts.SelectMany(script => script.Actions).SelectMany(step => step is TutorialActionSequence steps ? steps.Actions : [step])
            .SelectMany(action => action.Args).Where(arg => arg.Value.Length > 0).ToLookup(arg => arg.Key, arg => arg.Value);
        var english = GameJson.Read<Dictionary<string, string>>(File.ReadAllText(Path.Combine(ShippedContent.Folder, "text", "en", "tutorial.json")))!;
        Assert.NotEmpty(said[ShowTextAction.TextArg]);
        Assert.All(said[ShowTextAction.TextArg], key => Assert.Contains(key, english.Keys));
        Assert.All(said[PlaySpeechAction.SpeechArg], clip => Assert.True(File.Exists(Path.Combine(ShippedContent.Folder, "audio", "Speech", $"{clip}.json")), clip));
    }

    private void Begin(params string[] instruments)
    {
        _game.AddLevel();
        _game.Start();
        Array.ForEach(instruments, id => _game.Get<InstrumentInventory>().CreateModelById(id));
        Watch();
        _game.Play(0.2);
    }

    private void Give(CurrencyType currency, long amount) => _game.Get<CurrencyService>().AddWalletCurrency(currency, new Currency(amount));

    private void TapUntil(Func<bool> isThere)
    {
        for (var taps = 0; !isThere(); taps++)
        {
            Assert.True(taps < 1000, Tutorials.ActiveTutorialId);
            _game.Stage.Tap(Anywhere());
        }
    }

    private void LearnUntilShown<TWindow>()
    {
        for (var taps = 0; !_game.Get<IViewController>().IsViewShowing(typeof(TWindow)); taps++)
        {
            Assert.True(taps < 3000, Tutorials.ActiveTutorialId);
            if (Tutorials.ActiveTutorialId is null)
            {
                Idle(ScreenType.Studio);
            }
            else
            {
                _game.Stage.Tap(_places.Length > 0 ? _places[0] : _game.Stage.Root);
            }
        }
    }

    private void Watch()
    {
        _game.Signals.Subscribe<TutorialSignals.ShowHintArea>(hint => _places = hint.InteractableAreas);
        _game.Signals.Subscribe<TutorialSignals.HideAll>(() => _places = []);
        _game.Signals.Subscribe<StudioSignals.CreateSongRequest>(_ => _firstSongs += Tutorials.ActiveTutorialId == TutorialIds.Of<TutorialStartGame2>() ? 1 : 0);
    }

    private void Learn<T>(Pupil pupil, ScreenType screen = ScreenType.Studio, double patience = 900)
        where T : ITutorialScenario
    {
        var played = 0.0;
        for (var taps = 0; !Tutorials.IsTutorialPassed<T>(); taps++, played += 0.2)
        {
            Assert.True(played < patience, $"{typeof(T).Name} doesn't end, {Tutorials.ActiveTutorialId} runs:\n{string.Join("\n", _game.Logged.TakeLast(30))}");
            Behave(pupil, taps);
            if (Tutorials.ActiveTutorialId is null)
            {
                Idle(screen);
                continue;
            }

            _game.Stage.Tap(_places.Length > 0 && (pupil != Pupil.Wild || taps % 3 == 0) ? In(_game.Stage.Screen.GetScreenRect(_places[0])) : Anywhere());
            _game.Play(0.1);
        }

        // Who leaves at the last word has seen enough.
        Assert.True(Tutorials.HasCompleted<T>() || pupil == Pupil.Fleeing, $"{typeof(T).Name} failed:\n{string.Join("\n", _game.Logged.TakeLast(30))}");
        Assert.True(Tutorials.ActiveTutorialId is not null || !_game.Get<TimeService>().IsGameOnPause.Value);
        Assert.Empty(_game.Problems);
        TestContext.Current.TestOutputHelper?.WriteLine($"{typeof(T).Name}: {played:0} s");
    }

    private void Idle(ScreenType screen)
    {
        if (!_game.Get<ConcertService>().IsConcertActive && _game.Get<GameScreenManager>().ActiveScreenType != screen)
        {
            _game.Signals.Fire(new SignalsToView.SelectScreenRequest(screen));
        }

        _game.Get<IViewController>().HideAll();
        if (_game.Get<ConcertService>().ConcertsFailedCounter > 0)
        {
            _game.Signals.Fire<ConcertSignals.RestartConcertRequest>();
        }

        // Nor does a concert come between two lessons.
        if (_game.Get<ConcertService>().ConcertsPassed > 2)
        {
            _game.Get<ConcertService>().SetRemainTimeToConcert(600);
        }

        _game.Stage.Tap(Vector2.One);
        _game.Play(0.1);
    }

    private sealed class SpareLessons(IContainer container) : ITutorialProvider
    {
        private readonly ITutorialScenario[] _lessons =
            [container.Instantiate<TutorialMassUpgrade>(), container.Instantiate<TutorialRoadToGlory>(), container.Instantiate<TutorialLeaderboard>()];

        public IEnumerable<ITutorialScenario> ResolveScenarios() => _lessons;
    }

    private Vector2 Anywhere() => In(new Rect(Vector2.Zero, _game.Stage.CanvasSize));

    private Vector2 In(Rect place) => place.Min + (new Vector2(0.1f + (_chance.NextSingle() * 0.8f), 0.1f + (_chance.NextSingle() * 0.8f)) * place.Size);

    private void Behave(Pupil pupil, int taps)
    {
        if (pupil == Pupil.Pulling && taps % 5 == 0)
        {
            _game.Stage.Resize(new Vector2(1125 + (_chance.NextSingle() * 1500), 2436));
        }

        // A visit longer than the last one each time, so that every moment is fled from once.
        if (pupil == Pupil.Fleeing && taps == _nextFlight)
        {
            _nextFlight = (taps * 3 / 2) + 3;
            _game.Device.Pause(true);
            _game.Play(0.1);
            _game = _game.Restart();
            _places = [];
            Watch();
        }
    }
}
