/*
 * Teaches the player to put on his first cap, from the avatar button through slot and item to the
 * equip button. CanExecute drops the lesson after ten concerts or once the cap is worn;
 * CheckPrerequisites waits for the studio screen and for the cap to be owned. Each step in
 * Describe then waits for the window, slot or signal that the next one builds on.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Studios.Room;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Profile.Avatar.Wardrobe;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Screens;
using R3;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The first cap, for those who don't wear it yet.</summary>
public sealed class TutorialAvatarCloth(
    SignalBus signals, GameScreenManager screens, AvatarService avatar, AvatarItemInventory clothes, ConcertService concerts)
    : TutorialScenarioBase(signals)
{
    private const string AvatarItemId = "baseballCap_Black";
    /// <summary>
    /// An upper limit, unlike in most lessons: 9 concerts passed still allow it, 10 don't.
    /// </summary>
    private const int Concerts = 10;
    private const float DelayBetweenSteps = 0.3f;

    public override bool CanExecute => concerts.ConcertsPassed < Concerts && !avatar.IsAvatarItemEquipped(AvatarItemId);

    /// <summary>
    /// The cap must be owned, or there would be no item to reveal and select later.
    /// </summary>
    public override bool CheckPrerequisites() => screens.ActiveScreenType == ScreenType.Studio && clothes.ContainsModel(AvatarItemId);

    protected override void Describe(TutorialActionSequence lesson)
    {
        // Used for polling the selected slot and as the lit area around the equip button. Its Find
        // runs anew on every frame of the poll.
        var wardrobe = UIRectProvider.Create<AvatarItemsPresenter>();
        var cap = UIRectProvider.Create<AvatarItemView>(item => item.Id == AvatarItemId);
        // The slot is checked on every frame rather than awaited as a signal, so a head slot that
        // is already selected passes too. While the window can't be found the comparison gives
        // false and the wait goes on. The cap is scrolled into view before the list is frozen,
        // since Reveal needs the list to move. Selecting another item doesn't count, and the list
        // is let go once the cap is selected.
        lesson
            .Step("open avatar window")
            .Block(DelayBetweenSteps)
            .ShowText("tutorial4line2", waitTapIndicator: false)
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<AvatarItemButtonView>(), UIRectProvider.Create<StudioView>())
            .SendTutorialStepEvent("Tutorial4line2ShowArrowToTheCharacterIcon")
            .WaitForWindowShown<AvatarItemsPresenter>()
            .SendTutorialStepEvent("WaitThePlayerToTap40")
            .Step("text")
            .ShowHintAreaWithoutArrow()
            .Say("tutorial4line3", "Tutorial4Line3")
            .Step("select slot")
            .ClearText()
            // The arrow lies on the slot below, which had better be dark.
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<AvatarItemSlotView>(slot => slot.AvatarItemType == AvatarItemType.Head))
            .SendTutorialStepEvent("GuideToTheHeadSlot")
            .WaitForConditionPass(Observable.EveryUpdate().Select(_ => wardrobe.Find()?.Get<AvatarItemsPresenter>()?.SelectedSlot == AvatarItemType.Head), true)
            .SendTutorialStepEvent("WaitThePlayerToTap43")
            .Step("select avatar item")
            .Reveal<AvatarItemsPresenter>(cap)
            .Block(DelayBetweenSteps)
            .Freeze<AvatarItemsPresenter>()
            .ShowPartiallyInteractableAreaWithArrow(cap, UIRectProvider.Create<AvatarItemsPresenter>("AvatarItemsHolder"))
            .SendTutorialStepEvent("GuideToTheBlackCap")
            .WaitForSignal<AvatarSignal.ItemSelected>(selected => selected.Id == AvatarItemId)
            .SendTutorialStepEvent("WaitThePlayerToTap45")
            .Release<AvatarItemsPresenter>()
            .Step("equip avatar item")
            .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<EquipAvatarItemButtonCommand>(), wardrobe)
            .SendTutorialStepEvent("GuideToTheEquipButton")
            .WaitForSignal<AvatarSignal.EquipItemRequest>()
            .SendTutorialStepEvent("WaitThePlayerToTap47")
            .Step("final text")
            .ShowHintAreaWithoutArrow(UIRectProvider.Create<AvatarItemsPresenter>("Mirror"))
            .Say("tutorial4line4", "Tutorial4Line4");
    }
}
