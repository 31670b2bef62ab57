/*
 * Leads the player through the first new label, the first building, a later reminder and the
 * second studio. In each class CheckPrerequisites compares game state to decide whether the moment
 * has come, and Describe queues steps on the lesson; the callbacks and predicates inside them run
 * only when their step is reached. The prestige lessons are kept apart by TotalPrestigeTimes: 0
 * for the new label, exactly 1 for the building, above 0 with a building owned for the reminder.
 * The new label lesson reads the price of TutorialPurchaseBuilding.BuildingId, so both agree on
 * what the points must buy.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using Korvalith.Game.Production.Prestige.City;
using Korvalith.Game.Production.Prestige.NewLabel;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Comics;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The first new label, once its points buy the first building.</summary>
public sealed class TutorialStartNewLabel(
    SignalBus signals,
    InstrumentInventory instruments,
    PrestigeItemInventory buildings,
    GameScreenManager screens,
    CurrencyService currencies,
    IViewController views,
    PrestigeService prestige,
    ConcertService concerts)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Must be owned before the lesson can start, yet together with a building it closes the lesson
    /// in CanExecute.
    /// </summary>
    private const string InstrumentId = "ins7st1";
    /// <summary>
    /// Compared with ConcertLevel by &gt;=, so level 9 itself is enough.
    /// </summary>
    private const int ConcertsPassed = 9;

    /// <summary>
    /// Neither the instrument nor a building closes the lesson alone. Before the first prestige,
    /// only both together do.
    /// </summary>
    public override bool CanExecute =>
        prestige.TotalPrestigeTimes.CurrentValue == 0 && !(instruments.ContainsModel(InstrumentId) && buildings.Any);

    /// <summary>
    /// Kept points and those already in the wallet count together, since both can pay for the
    /// building afterwards. At a price of 50, 30 kept and 20 in the wallet are enough, but 0 kept
    /// and 50 in the wallet are not, because a reset must bring something. As the instrument is
    /// required here, CanExecute comes down to no prestige and no building yet.
    /// </summary>
    public override bool CheckPrerequisites() =>
        instruments.ContainsModel(InstrumentId)
        && prestige.KeptPrestigePoints.CurrentValue is var kept
        && kept > Currency.Zero
        && kept + currencies.GetCurrency(CurrencyType.Prestige) >= new Currency(prestige.GetPrestigeItemPurchasePrice(TutorialPurchaseBuilding.BuildingId))
        && CanExecute
        && screens.ActiveScreenType == ScreenType.Studio
        && concerts.ConcertLevel >= ConcertsPassed;

    protected override void Describe(TutorialActionSequence lesson)
    {
        // Shared by two callbacks. Step 6 fills it before the reset is requested, and step 8 reads
        // it for the closing window. Both the reading and the window's data must stay inside the
        // lambdas: evaluated while the steps are being queued, the window would get zero. Each
        // view is also shown before its WaitForWindowHide, which passes at once if the window
        // isn't showing.
        var earnedPrestige = Currency.Zero;
        lesson
            .Step("1")
            .Block(0.3f)
            .Say("tutorial15line1")
            .Step("2")
            .Say("tutorial15line2")
            .Step("3")
            .GuideTo(ScreenType.City)
            .Step("4")
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<StartNewLabelButtonView>(), UIRectProvider.Create<BuildingsPresenter>())
            .WaitForWindowShown<PrestigeConfirmWindowPresenter>()
            .SendTutorialStepEvent(Const.TutorialStep.StartNewLabelButtonPressed)
            .Step("5")
            .ShowHintAreaWithoutArrow()
            .DelaySeconds(0.2f)
            .Say("tutorial15line3")
            .Step("6")
            .FireCallback(() => earnedPrestige = prestige.KeptPrestigePoints.CurrentValue)
            .ClearText()
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<PrestigeButtonCommand>(), UIRectProvider.Create<PrestigeConfirmWindowPresenter>())
            .WaitForSignal<PrestigeSignals.PrestigeResetRequest>()
            .Step("7")
            .FireCallback(views.ShowView<PrestigeComicsPresenter>)
            .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
            .WaitForWindowHide<PrestigeComicsPresenter>(views)
            .SendTutorialStepEvent(Const.TutorialStep.PrestigeResetApplied)
            .Step("8")
            .FireCallback(() => views.ShowView<PrestigeDoneWindowPresenter, PrestigeDoneWindowPresenter.Data>(new(earnedPrestige)))
            .WaitForWindowHide<PrestigeDoneWindowPresenter>(views)
            .Step("9")
            .ShowHintAreaWithoutArrow()
            .Say("tutorial17line1");
    }
}

/// <summary>Reminds those who have begun a new label before of how much fame waits for the next.</summary>
public sealed class TutorialRemindStartNewLabel(
    SignalBus signals, GameScreenManager screens, PrestigeService prestige, PrestigeItemInventory buildings)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// A strict limit: exactly 1500 kept points bring no reminder, anything above does.
    /// </summary>
    private static readonly Currency TargetPrestigeAmount = new(1500);

    /// <summary>
    /// Asks for an earlier prestige and an owned building, so it can't hold at the same time as the
    /// first new label lesson, which needs a count of 0.
    /// </summary>
    public override bool CheckPrerequisites() =>
        prestige.KeptPrestigePoints.CurrentValue > TargetPrestigeAmount
        && screens.ActiveScreenType == ScreenType.Studio
        && prestige.TotalPrestigeTimes.CurrentValue > 0
        && buildings.Any;

    /// <summary>
    /// Ends as soon as the city screen is requested; starting the new label is left to the player.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Block(0.3f)
        .Say("tutorial35line1")
        .Step("2")
        .GuideTo(ScreenType.City);
}

/// <summary>The first building, right after the first new label.</summary>
public sealed class TutorialPurchaseBuilding(
    SignalBus signals, PrestigeItemInventory buildings, GameScreenManager screens, CurrencyService currencies, PrestigeService prestige, IViewController views)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Internal because TutorialStartNewLabel needs the same price. Changing it moves the threshold
    /// of both lessons.
    /// </summary>
    internal const string BuildingId = "b1";

    /// <summary>
    /// Names a child both of the building on the map and of its info window, so step 2 and step 3
    /// use it on different views.
    /// </summary>
    private const string PurchaseButtonName = "PurchaseButton";
    private const float DelayBetweenSteps = 0.5f;

    public override bool IsExpected => true;

    /// <summary>
    /// One building of any kind closes the lesson, not just BuildingId.
    /// </summary>
    public override bool CanExecute => !buildings.Any;

    // Points that are only set aside buy nothing yet.
    public override bool CheckPrerequisites() =>
        !buildings.Any
        && currencies.GetCurrency(CurrencyType.Prestige) >= new Currency(prestige.GetPrestigeItemPurchasePrice(BuildingId))
        && prestige.TotalPrestigeTimes.CurrentValue == 1
        && screens.ActiveScreenType == ScreenType.City;

    /// <summary>
    /// The map is frozen before it is scrolled to the button and let go once the info window is
    /// open, so the player can't drag the target from under the arrow. After the purchase request,
    /// step 4 waits for the info window to be shown once more and then closed, before the last text
    /// and the way back to the studio.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson)
    {
        // Picks the building by SerialNumber 0, while the price check goes by BuildingId, so the
        // two have to mean the same building. The provider is only a description here; Find looks
        // the button up when the scroll callback runs.
        var button = UIRectProvider.Create<PrestigeView>(PurchaseButtonName, building => building.SerialNumber == 0);
        lesson
            .Step("1")
            .ShowHintAreaWithoutArrow()
            .DelaySeconds(DelayBetweenSteps)
            .PlaySpeech(GameConstants.SPEECH_QUONTO_BUY_ESTATE)
            .Say("tutorial17line2")
            .Step("2")
            .ClearText()
            .Freeze<BuildingsPresenter>()
            .FireCallback(() => lesson.SignalBus.Fire(new SignalsToView.ScrollMapToATarget(button.Find())))
            .DelaySeconds(DelayBetweenSteps)
            .ShowPartiallyInteractableAreaWithArrow(button, UIRectProvider.Create<BuildingsPresenter>("TutorialMapArea"))
            .WaitForWindowShown<PrestigeInfoWindowPresenter>()
            .SendTutorialStepEvent(Const.TutorialStep.WindowOpenedFormat, nameof(PrestigeInfoWindowPresenter))
            .Release<BuildingsPresenter>()
            .Step("3")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<PrestigeInfoWindowPresenter>())
            .DelaySeconds(DelayBetweenSteps)
            .ShowPartiallyInteractableAreaWithArrow(
                UIRectProvider.Create<PrestigeInfoWindowPresenter>(PurchaseButtonName), UIRectProvider.Create<PrestigeInfoWindowPresenter>())
            .WaitForSignal<PrestigeSignals.PurchasePrestigeItemRequest>()
            .SendTutorialStepEvent(Const.TutorialStep.BuildingPurchased)
            .Step("4")
            .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
            .WaitForWindowShown<PrestigeInfoWindowPresenter>()
            .DelaySeconds(DelayBetweenSteps)
            .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
            .WaitForWindowHide<PrestigeInfoWindowPresenter>(views)
            .Step("5")
            .ShowHintAreaWithoutArrow(ActionSequenceExtension.Everything)
            .Say("tutorial19line1")
            .Step("6")
            .GuideTo(ScreenType.Studio);
    }
}

/// <summary>The second studio, when the first one has every instrument.</summary>
public sealed class TutorialPurchaseStudio(
    SignalBus signals, GameScreenManager screens, StudioSettingsRegistry table, CurrencyService currencies, StudioService studios)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Used for both the unlock check and the price lookup, so the lesson can't check one studio
    /// and price another.
    /// </summary>
    private const string StudioId = "st2";
    private const float DelayBetweenSteps = 0.2f;

    /// <summary>
    /// The count includes the first studio: 1 leaves the lesson open, 2 closes it.
    /// </summary>
    public override bool CanExecute => studios.PurchasedStudiosCount < 2;

    /// <summary>
    /// Cheap state checks come first, and the table entry must exist before its price is worked
    /// out; a missing entry just fails the check. The price goes through
    /// CalculateStudioPurchasePrice rather than being taken raw from the table. The index must be 0
    /// because step 2 points to the right-hand button that leads on from the first studio.
    /// </summary>
    public override bool CheckPrerequisites() =>
        CanExecute
        && studios.CurrentStudioIndex == 0
        && studios.IsStudioUnlocked(StudioId)
        && table.GetById(StudioId) is { } studio
        && currencies.CanPurchaseItem(new PricePair(studio.PurchaseCurrencyType, GameDataHelper.CalculateStudioPurchasePrice(studio.PurchasePrice)))
        && screens.ActiveScreenType == ScreenType.Studio;

    /// <summary>
    /// Each step waits for the result, StudioSwitched and then StudioPurchased, not for the tap.
    /// After the purchase the whole screen is touchable until the new studio effect has despawned,
    /// so that the last text doesn't cover it.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .PlaySpeech(GameConstants.SPEECH_QUONTO_TIME_TO_UPGRADE_STUDIO)
        .Say("tutorial28line1")
        .Step("2")
        .ClearText()
        .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<StudioWindowPresenter>("ButtonRight"), UIRectProvider.Create<StudioView>())
        .WaitForSignal<StudioSignals.StudioSwitched>()
        .SendTutorialStepEvent(Const.TutorialStep.StudioSwitched)
        .Step("3")
        .DelaySeconds(DelayBetweenSteps)
        .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<PurchaseStudioButtonCommand>(), UIRectProvider.Create<StudioView>(), UIRectProvider.Create<TopUIPanelView>())
        .WaitForSignal<StudioSignals.StudioPurchased>()
        .SendTutorialStepEvent(Const.TutorialStep.StudioPurchased)
        .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
        .WaitForSignal<FXSignals.EffectDespawned>(effect => effect.FxType == FXType.FXIsNewStudio)
        .Step("4")
        .ShowHintAreaWithoutArrow()
        .Say("tutorial28line2");
}
