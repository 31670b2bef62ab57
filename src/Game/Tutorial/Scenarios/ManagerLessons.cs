/*
 * Introduces the first manager and later leads the player to buy his next level.
 * TutorialManagerAssign speaks once he is in the inventory; TutorialManagerLevelUp requires that
 * lesson to be completed and the upgrade to be affordable. Both find him through the same
 * ManagerId and start only on the studio screen.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Production.Managers;
using Korvalith.Game.Production.Managers.Cards;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Screens;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The first manager introduces himself.</summary>
public sealed class TutorialManagerAssign(
    SignalBus signals, ManagerSlotService slots, GameScreenManager screens, ManagerInventory managers)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Shared with the level-up lesson, which uses it to find both the model and the card in the
    /// list.
    /// </summary>
    internal const string ManagerId = "m1";

    private const float DelayBetweenSteps = 0.2f;

    // Others may come in the same chest. Who has promoted one knows what they are for.
    public override bool CanExecute => Array.TrueForAll(slots.ActiveManagers, manager => manager.UpgradeNumber <= 1);

    /// <summary>
    /// Owning him is enough here; he needn't be among the active managers, which only CanExecute
    /// looks at. With no active managers that test holds too, as TrueForAll is true for an empty
    /// array.
    /// </summary>
    public override bool CheckPrerequisites() =>
        screens.ActiveScreenType == ScreenType.Studio && managers.ContainsModel(ManagerId);

    /// <summary>
    /// The two texts wait differently. The first Say finds no WaitForRestAction in the lesson and
    /// adds one; the second finds it and blocks taps for a fixed 0.5 seconds instead.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Block(DelayBetweenSteps)
        .Say("tutorial3line1", "Tutorial3Line1", TutorialAssets.Manager1)
        .Step("2")
        .Say("tutorial3line2", "Tutorial3Line2", TutorialAssets.Manager1);
}

/// <summary>The first manager's first level, as soon as the player can afford it.</summary>
public sealed class TutorialManagerLevelUp(SignalBus signals, GameScreenManager screens, ManagerInventory managers, CurrencyService currencies)
    : TutorialScenarioBase(signals)
{
    private const float DelayBetweenSteps = 0.2f;

    // The lesson ends with a level that costs talent. Who has bought the first one alone needs no help with the next.
    public override bool CanExecute => managers.GetModelById(TutorialManagerAssign.ManagerId) is not { UpgradeNumber: > 1 };

    /// <summary>
    /// A missing manager, one that can't be upgraded or one without a price fails the pattern, so
    /// CanPurchaseItem gets a real price. CanExecute, in contrast, stays true for a missing
    /// manager, because null doesn't match the pattern it negates.
    /// </summary>
    public override bool CheckPrerequisites() =>
        IsScenarioCompleted<TutorialManagerAssign>()
        && screens.ActiveScreenType == ScreenType.Studio
        && managers.GetModelById(TutorialManagerAssign.ManagerId) is { CanUpgrade: true, UpgradeManagerPrice: { } price }
        && currencies.CanPurchaseItem(price);

    /// <summary>
    /// The list is scrolled to the top before it is frozen, so the card is looked for in a known
    /// place and stays under the arrow. It is let go only after LevelUpgraded, which means opening
    /// the upgrade window isn't enough to get past step 4. The arrow finds the card by its Id,
    /// whatever its position in the list.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Block(DelayBetweenSteps)
        .Say("tutorial3line3", "Tutorial3Line3", TutorialAssets.Manager1)
        .Step("2")
        .SendTutorialStepEvent("GuideToTheCrewTab")
        .GuideTo(ScreenType.Managers)
        .SendTutorialStepEvent("WaitThePlayerToTap32")
        .Step("3")
        .DelaySeconds(DelayBetweenSteps)
        .FireCallback(() => UIRectProvider.SetScrollVerticalLayout<ManagerWindowPresenter>(Const.TopLayoutPosition))
        .Freeze<ManagerWindowPresenter>()
        .SendTutorialStepEvent("GuideToM1")
        .ShowInteractableAreaWithArrow(UIRectProvider.Create<ManagerView>(view => view.Id == TutorialManagerAssign.ManagerId))
        .WaitForWindowShown<ManagerUpgradeWindowPresenter>()
        .SendTutorialStepEvent("WaitThePlayerToTap34")
        .SendTutorialStepEvent(Const.TutorialStep.WindowOpenedFormat, nameof(ManagerUpgradeWindowPresenter))
        .Step("4")
        .ShowHintAreaWithoutArrow(UIRectProvider.Create<ManagerUpgradeWindowPresenter>())
        .DelaySeconds(DelayBetweenSteps)
        .SendTutorialStepEvent("GuideToLevelUpButton")
        .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<UpgradeManagerButtonCommand>(), UIRectProvider.Create<ManagerUpgradeWindowPresenter>())
        .WaitForSignal<ManagerSignals.LevelUpgraded>()
        .SendTutorialStepEvent("WaitThePlayerToTap36")
        .SendTutorialStepEvent(Const.TutorialStep.ManagerUpgraded)
        .Release<ManagerWindowPresenter>()
        .Step("5")
        .ShowHintAreaWithoutArrow()
        .Say("tutorial3line4", "Tutorial3Line4", TutorialAssets.Manager1);
}
