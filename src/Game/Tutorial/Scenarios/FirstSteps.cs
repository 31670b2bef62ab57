/*
 * Describes the first three lessons: avatar, comics and an opening concert; the first instrument
 * and song; then the concert with the id "concert1". Each class says when it may run and lists its
 * steps in Describe, which builds the sequence without playing it. ConcertsPassed hands over from
 * the first to the second, 0 for one and 1 for the other. Time is handed over as well: the first
 * two end after a PauseTime, and the UnpauseTime that answers it stands in the lesson that
 * follows.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Instruments.Cards;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Profile.Avatar.Choice;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>How it all began, and the first concert at once.</summary>
public sealed class TutorialStartGame1(
    SignalBus signals, InstrumentInventory instruments, PrestigeService prestige, IViewController views, ConcertService concerts, GameScreenManager screens)
    : TutorialScenarioBase(signals)
{
    private const float FingerDelay = 2;

    private const float CurtainTime = 0.4f;

    // Then he makes room for the show, which takes longer than this.
    private const float ReadingTime = 4;

    public override bool IsExpected => true;

    /// <summary>
    /// Any instrument, prestige or passed concert marks a player who is past the beginning.
    /// CheckPrerequisites adds the studio screen, so the lesson can be due and still have to wait
    /// for it.
    /// </summary>
    public override bool CanExecute => !instruments.Any && prestige.TotalPrestigeTimes.CurrentValue <= 0 && concerts.ConcertsPassed == 0;

    public override bool CheckPrerequisites() => screens.ActiveScreenType == ScreenType.Studio && CanExecute;

    /// <summary>
    /// Time stands still for the avatar and the comics and must run again before the concert is
    /// requested. The finger's areas belong to ConcertView, so they come after the wait for the
    /// concert screen and the short block. The wait for EndConcertRequest stands behind
    /// ReadingTime: raise that above the length of the show and the signal would come before anyone
    /// waits for it. The two talks at the end follow the second comics, with everything but the
    /// talk left without interactable areas.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("choose avatar")
        .SendTutorialStepEvent("ChooseAvatar")
        .PauseTime()
        .FireCallback(views.ShowView<AvatarChooseWindowPresenter>)
        .SendTutorialStepEvent("Tutorial1StartChooseAvatar")
        .WaitForWindowHide<AvatarChooseWindowPresenter>(views)
        .SendTutorialStepEvent("Tutorial1EndChooseAvatar")
        .Step("comics")
        .SendTutorialStepEvent("Comic1")
        .SendTutorialStepEvent("Comic2")
        .FireCallback(views.ShowView<IntroComicsPresenter>)
        .WaitForWindowHide<IntroComicsPresenter>(views)
        .SendTutorialStepEvent(Const.TutorialStep.VideoSkipped)
        .Step("0 concert")
        .FireSignal<SignalsToView.BlockScreenUI>()
        .UnpauseTime()
        .FireSignal<ConcertSignals.StartConcertRequest>()
        .WaitForConditionPass(screens.ActiveScreenTypeAsObservable, ScreenType.Concert)
        .Block(CurtainTime)
        .ShowInteractableAreaWithFinger(FingerDelay, UIRectProvider.Create<ConcertView>(ConcertView.TapToRapName), UIRectProvider.Create<ConcertView>(ConcertView.ConcertTapInteractionName))
        .SendTutorialStepEvent("Tutorial1Text2Concert1")
        .ShowText("tutorial1text2", waitTapIndicator: false)
        .SendTutorialStepEvent("Concert1")
        .DelaySeconds(ReadingTime)
        .ClearText()
        .WaitForSignal<ConcertSignals.EndConcertRequest>()
        .SendTutorialStepEvent(Const.TutorialStep.ConcertEnded)
        .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
        .WaitForConditionPass(screens.ActiveScreenTypeAsObservable, ScreenType.Studio)
        .Step("concert video")
        .PauseTime()
        .SendTutorialStepEvent("Comic3")
        .FireCallback(views.ShowView<AfterConcertComicsPresenter>)
        .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
        .WaitForWindowHide<AfterConcertComicsPresenter>(views)
        .SendTutorialStepEvent(Const.TutorialStep.VideoSkipped)
        .Step("info1")
        .SendTutorialStepEvent("CongratsAnimationOfStudio1Open")
        .ShowHintAreaWithoutArrow()
        .PlaySpeech(GameConstants.SPEECH_QUONTO_FIRST_DIALOG)
        .Say("tutorial1text1", "Tutorial1Text1")
        .StopSpeechAction()
        .Step("info2")
        .PlaySpeech(GameConstants.SPEECH_QUONTO_BUY_INSTRUMENTS)
        .Say("tutorial1text4", "Tutorial1Text4")
        .StopSpeechAction();
}

/// <summary>The first instrument, for which there is always enough money, and the first song.</summary>
public sealed class TutorialStartGame2(
    SignalBus signals, InstrumentInventory instruments, CurrencyService currencies, PrestigeService prestige, ConcertService concerts, GameScreenManager screens)
    : TutorialScenarioBase(signals)
{
    private const string InstrumentId = "ins1st1";
    private const float CashAnimationDuration = 1.2f;

    private bool IsNewcomer => !instruments.Any && prestige.TotalPrestigeTimes.CurrentValue <= 0;

    public override bool IsExpected => true;

    /// <summary>
    /// Wider than CheckPrerequisites on purpose of order: with 0 concerts passed the lesson can
    /// still come but doesn't start, with 1 it starts in the studio, and with 2 its time is over.
    /// </summary>
    public override bool CanExecute => IsNewcomer && concerts.ConcertsPassed < 2;

    public override bool CheckPrerequisites() => screens.ActiveScreenType == ScreenType.Studio && IsNewcomer && concerts.ConcertsPassed == 1;

    /// <summary>
    /// The window is frozen before it is scrolled to the top, so the card stays where the arrow
    /// points. The money comes before the arrow, because the next wait ends only with a purchase.
    /// After the song time is paused again, and the window stays frozen for the 1.2 s of the
    /// currency animation. Freeze and Release are a pair: a step that leaves the sequence between
    /// them must see to the release.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson)
    {
        // Found by its id, as the purchase button is below, so both belong to the same instrument.
        var card = UIRectProvider.Create<InstrumentView>(view => view.Id == InstrumentId);
        lesson
            .Step("purchase instrument")
            .Freeze<StudioWindowPresenter>()
            .FireCallback(() => UIRectProvider.SetScrollVerticalLayout<StudioWindowPresenter>(Const.TopLayoutPosition))
            .FireCallback(EnsureEnoughMoney)
            .UnpauseTime()
            .SendTutorialStepEvent("GuideToBuyIns1St1")
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<PurchaseInstrumentButtonCommand>(button => button.Data == InstrumentId), card)
            .SendTutorialStepEvent("WaitThePlayerToBuyTheInst")
            .WaitForSignal<InstrumentSignals.PurchaseInstrumentRequest>()
            .SendTutorialStepEvent(Const.TutorialStep.InstrumentPurchased)
            .Step("create song")
            .SendTutorialStepEvent("Tutorial1Text4AwaitAsongToComplete")
            .ShowText("tutorial1text4a", waitTapIndicator: false)
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<StudioView>(), UIRectProvider.Create<TopUIPanelView>())
            .WaitForSignal<StudioSignals.CreateSongRequest>()
            .SendTutorialStepEvent(Const.TutorialStep.SongCreated)
            .PauseTime()
            .FireCallback(lesson.SignalBus.RunTutorialIconCurrency)
            .DelaySeconds(CashAnimationDuration)
            .Release<StudioWindowPresenter>();
    }

    /// <summary>
    /// Without settings for the instrument nothing is added.
    /// </summary>
    private void EnsureEnoughMoney()
    {
        if (instruments.GetSettings(InstrumentId) is { } settings)
        {
            var price = GameDataHelper.CalculateInstrumentPurchasePrice(settings.PurchasePrice);
            if (currencies.GetCurrency(settings.PurchasePriceCurrencyType) < price)
            {
                // Adds the whole price and not just what is missing: with a price of 100, a player
                // who has 30 ends up with 130, and one who has exactly 100 gets nothing.
                currencies.AddWalletCurrency(settings.PurchasePriceCurrencyType, price);
            }
        }
    }
}

/// <summary>The second concert, the first one with a label behind it.</summary>
public sealed class TutorialStartConcert1(SignalBus signals, ConcertService concerts, GameScreenManager screens, PrestigeService prestige, GeneralConcertSettings settings)
    : TutorialScenarioBase(signals)
{
    private const string ConcertId = "concert1";
    private const float FingerDelay = 2;

    public override bool IsExpected => true;

    public override bool IsAboutConcert => true;

    /// <summary>
    /// Asks for this one concert and not for a count, so other concerts don't use up the lesson.
    /// The first prestige does.
    /// </summary>
    public override bool CanExecute => !concerts.IsConcertComplete(ConcertId) && prestige.TotalPrestigeTimes.CurrentValue == 0;

    /// <summary>
    /// The "or" belongs to the pattern after "is", so it joins the two screens only and the other
    /// conditions hold for both. Without current settings the id compares as null and the lesson
    /// doesn't start. Pending matters because the lesson wants to speak before the concert runs.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.CurrentConcertState == ConcertState.Pending
        && concerts.CurrentConcertSettings?.Id == ConcertId
        && screens.ActiveScreenType is ScreenType.Concert or ScreenType.Studio
        && CanExecute;

    /// <summary>
    /// The block lasts as long as the concert's fade, taken from the settings so that the two stay
    /// in step. Both lines are spoken before UnpauseTime, so the concert doesn't run on while the
    /// player reads. The text is cleared before the finger shows where to tap, and the lesson ends
    /// with the concert.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("info on studio")
        .Block(settings.ConcertFadeDuration)
        .PlaySpeech(GameConstants.SPEECH_QUONTO_ITS_SHOWTIME)
        .Say("tutorial2line1", "Tutorial2Line1")
        .Step("info on concert")
        .ShowHintAreaWithoutArrow(UIRectProvider.Create<ConcertView>(ConcertView.ConcertTapInteractionName))
        .Say("tutoria2line2", "Tutorial2Line2")
        .Step("concert")
        .UnpauseTime()
        .ClearText()
        .ShowInteractableAreaWithFinger(FingerDelay, UIRectProvider.Create<ConcertView>(ConcertView.TapToRapName), UIRectProvider.Create<ConcertView>(ConcertView.ConcertTapInteractionName))
        .WaitForSignal<ConcertSignals.EndConcertRequest>()
        .SendTutorialStepEvent(Const.TutorialStep.ConcertEnded);
}
