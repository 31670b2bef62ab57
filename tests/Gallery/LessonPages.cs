/*
 * Shows the tutorial, either as a single step or as a whole lesson played through. LessonPage
 * builds one step by hand and fires it over the studio. LessonFilmPage instead lets the game start
 * a real scenario: it marks the others as passed, prepares the state that the lesson needs, and
 * then touches the highlighted place at a steady beat. Its subclasses name the scenario as type
 * argument and override Prepare where the starting state has to change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Currencies;
using Korvalith.Game.Data.Progress;
using Korvalith.Game.Data.Types;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.NewPlayerGift;
using Korvalith.Game.Progression.Quests;
using Korvalith.Game.Tutorial;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Gallery;

/// <summary>A step of a lesson in the studio of a label that does well.</summary>
internal abstract class LessonPage(string name) : IGalleryPage
{
    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        // The studio gets two seconds to settle before the lesson is laid over it.
        stage.Play(2);
        var lesson = new TutorialActionSequence(game.Resolve<SignalBus>());
        Describe(lesson);
        // The result is dropped on purpose: Build does not wait for the lesson to end, so the step
        // is still on screen when the picture is taken.
        _ = lesson.Fire();
    }

    /// <summary>
    /// Only adds steps to the sequence; Build fires it afterwards.
    /// </summary>
    protected abstract void Describe(TutorialActionSequence lesson);
}

internal sealed class LessonTalkPage() : LessonPage("lesson-talk")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowHintAreaWithoutArrow().Say("tutorial15line2");
}

internal sealed class LessonManagerPage() : LessonPage("lesson-manager")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowHintAreaWithoutArrow().Say("tutorial3line2", speaker: TutorialAssets.Manager1);
}

internal sealed class LessonArrowPage() : LessonPage("lesson-arrow")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowText("tutorial1text4a", waitTapIndicator: false)
        .ShowPartiallyInteractableAreaWithArrow(
            UIRectProvider.Create<UpgradeInstrumentButtonCommand>(), UIRectProvider.Create<InstrumentView>());
}

internal sealed class LessonTabPage() : LessonPage("lesson-tab")
{
    protected override void Describe(TutorialActionSequence lesson) => lesson.GuideTo(ScreenType.City);
}

internal sealed class LessonFingerPage() : LessonPage("lesson-finger")
{
    /// <summary>
    /// Finger and arrow pages find their targets by component type, so the studio must show these
    /// views when the step runs.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson.ShowText("tutorial1text2", waitTapIndicator: false)
        .ShowInteractableAreaWithFinger(0.5f, UIRectProvider.Create<BottomUIPanelView>(), UIRectProvider.Create<SelectScreenCommand>());
}

/// <summary>A whole lesson, taken by a player who touches what it points at every few seconds; <c>--after</c> chooses the moment.</summary>
internal abstract class LessonFilmPage<T>(string name) : IGalleryPage
    where T : ITutorialScenario
{
    /// <summary>
    /// Seconds between two touches. With --after 13 the beats at 2.5, 5, 7.5, 10 and 12.5 have
    /// passed.
    /// </summary>
    private const double Reading = 2.5;

    public string Name => name;

    public void Build(Stage stage)
    {
        var game = StudioPage.Show(stage);
        var tutorials = game.Resolve<TutorialService>();
        // KitStage turns all lessons off when it composes a game, so a film has to allow them
        // again.
        tutorials.SkipAll = false;

        // The gift for the first lessons would come between.
        game.Resolve<NewPlayerGiftRule>().LoadFromPlayerState(new PlayerData { NewPlayerGiftGained = true });
        // With all other scenarios passed, only T is left to start, and no other lesson mixes into
        // the film.
        foreach (var other in game.Resolve<ITutorialProvider>().ResolveScenarios().Where(lesson => lesson is not T))
        {
            tutorials.PassTutorial(TutorialIds.Of(other.GetType()));
        }

        Node? target = null;
        // Each new hint replaces the target, and one without areas clears it. The subscription
        // stands before Prepare, so that a hint shown as early as that is not missed.
        game.Resolve<SignalBus>().Subscribe<TutorialSignals.ShowHintArea>(hint => target = hint.InteractableAreas.FirstOrDefault());
        // Prepare may open windows or change the concert, so KeepFree comes after it and clears
        // the way.
        Prepare(game);
        KeepFree(game);
        Observable.Interval(TimeSpan.FromSeconds(Reading)).Subscribe(_ =>
        {
            // Between lessons nothing is touched; the screen is only kept free, again at each
            // beat, until the lesson starts.
            if (tutorials.ActiveTutorialId is null)
            {
                KeepFree(game);
                return;
            }

            // With the whole screen to choose from, he leaves the window that stands open.
            var wayOut = target?.Get<BlockRaycastView>() is null ? null : stage.Persistent.AllInChildren<WayOut>().LastOrDefault(button => button.Node.ActiveInHierarchy);
            // The way out goes first, then the target, then the middle of the canvas. The way out
            // is looked for only when the target carries a BlockRaycastView, and the last active
            // one is taken.
            var place = (wayOut?.Node ?? target) is { } button ? stage.Screen.GetScreenRect(button).Center : stage.CanvasSize / 2;
            stage.Pointers.Press(place);
            stage.Pointers.Release(place);
        });
    }

    /// <summary>
    /// The concerts are added after the reset, so that they count for the new label.
    /// </summary>
    protected static void BeginNewLabel(IContainer game, int concerts)
    {
        game.Resolve<SignalBus>().Fire<PrestigeSignals.PrestigeResetRequest>();
        game.Resolve<ConcertService>().AddCompletedConcerts(concerts);
        game.Resolve<ConcertService>().SetCurrentConcertState(ConcertState.Confirmed);
    }

    /// <summary>Neither a season's window nor a concert comes before the lesson.</summary>
    private static void KeepFree(IContainer game)
    {
        game.Resolve<IViewController>().HideAll();
        // The countdown is set back to 600 seconds at each call, far longer than the beat, so it
        // does not run out while calls keep coming.
        game.Resolve<ConcertService>().SetRemainTimeToConcert(600);
    }

    /// <summary>
    /// Runs once, before the first beat. Empty by default for lessons that start from the plain
    /// studio, such as the quests.
    /// </summary>
    protected virtual void Prepare(IContainer game)
    {
    }
}

internal sealed class QuestsFilmPage() : LessonFilmPage<TutorialQuests>("film-quests");

internal sealed class ConcertFilmPage() : LessonFilmPage<TutorialStartConcert1>("film-concert")
{
    protected override void Prepare(IContainer game)
    {
        game.Resolve<ConcertService>().SetCompletedConcerts(1, ["concert0"]);
        // The concert's settings are refreshed after the count has changed and before the start is
        // requested, so that the request meets the concert that follows concert0.
        game.Resolve<ConcertService>().UpdateCurrentConcertSettings();
        game.Resolve<SignalBus>().Fire<ConcertSignals.StartConcertRequest>();
    }
}

internal sealed class ManagerFilmPage() : LessonFilmPage<TutorialManagerLevelUp>("film-manager")
{
    protected override void Prepare(IContainer game) => game.Resolve<SignalBus>().Fire(new ManagerSignals.PurchaseManagerRequest("m1", 50, SourceType.Shop));
}

internal sealed class BuildingFilmPage() : LessonFilmPage<TutorialPurchaseBuilding>("film-building")
{
    protected override void Prepare(IContainer game)
    {
        // The prestige is given after the reset, so the new label begins with 200 to spend; the
        // city is opened last.
        BeginNewLabel(game, concerts: 0);
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Prestige, new Currency(200));
        game.Resolve<SignalBus>().Fire(new SignalsToView.SelectScreenRequest(ScreenType.City));
    }
}

internal sealed class SecondStudioFilmPage() : LessonFilmPage<TutorialPurchaseStudio>("film-second-studio")
{
    protected override void Prepare(IContainer game)
    {
        game.Resolve<CurrencyService>().SetWalletCurrency(CurrencyType.Cash, new Currency(900_000_000_000L));
        // Creates ins6st1 and ins7st1, both ends included.
        for (var i = 6; i <= 7; i++)
        {
            game.Resolve<InstrumentInventory>().CreateModelById($"ins{i}st1");
        }
    }
}

/// <summary>Ends with a new label; about 13 seconds in, the question whether to begin it stands there.</summary>
internal sealed class NewLabelFilmPage() : LessonFilmPage<TutorialStartNewLabel>("film-new-label")
{
    protected override void Prepare(IContainer game)
    {
        game.Resolve<InstrumentInventory>().CreateModelById("ins7st1");
        game.Resolve<ConcertService>().AddCompletedConcerts(9);
        game.Resolve<PrestigeService>().KeepPrestigePoints(SourceType.Concert, new Currency(500));
    }
}

internal sealed class RoadFilmPage() : LessonFilmPage<TutorialRoadToGlory2>("film-road")
{
    protected override void Prepare(IContainer game) => BeginNewLabel(game, concerts: 30);
}

internal sealed class CapFilmPage() : LessonFilmPage<TutorialAvatarCloth>("film-cap")
{
    protected override void Prepare(IContainer game) => game.Resolve<SignalBus>().Fire(new AvatarSignal.ApplyAvatarItemRequest { Param = "baseballCap_Black" });
}

internal sealed class ShopFilmPage() : LessonFilmPage<TutorialShop>("film-shop")
{
    protected override void Prepare(IContainer game) => game.Resolve<ConcertService>().AddCompletedConcerts(6);
}

internal sealed class WheelFilmPage() : LessonFilmPage<TutorialWheelOfFortune>("film-wheel")
{
    protected override void Prepare(IContainer game)
    {
        game.Resolve<InstrumentInventory>().CreateModelById("ins6st1");
        game.Resolve<ConcertService>().AddCompletedConcerts(7);
    }
}

internal sealed class CasinoFilmPage() : LessonFilmPage<TutorialCasino>("film-casino")
{
    protected override void Prepare(IContainer game) => BeginNewLabel(game, concerts: 12);
}

internal sealed class RewardFilmPage() : LessonFilmPage<TutorialClaimQuestReward>("film-quest-reward")
{
    protected override void Prepare(IContainer game)
    {
        game.Resolve<SignalBus>().Fire<ConcertSignals.ConcertUpdated>();

        // The first day's quests come a moment after the game.
        Observable.Timer(TimeSpan.FromSeconds(2)).Subscribe(_ =>
        {
            var quests = game.Resolve<QuestService>();
            // Takes the last active quest of the container, which must hold at least one by then;
            // that is why the list is read inside the callback.
            quests.CompleteQuest(quests.GetActiveQuestIdsInContainer("longBeach")[^1]);
        });
    }
}
