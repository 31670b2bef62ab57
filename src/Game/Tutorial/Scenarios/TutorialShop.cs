/*
 * Shows the player the shop and has him open its free chest. The lesson is dropped once a free
 * chest has been opened; until then it waits for the studio screen, concert level 6 and a chest
 * that can be opened. Describe leads to the shop, explains it, waits for the chest and its loot
 * window, and then guides the player back to the studio.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Store.Ads;
using Korvalith.Game.Store.Shop;
using Korvalith.Game.Tutorial.Steps;
using Korvalith.Game.Ui.Screens;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Tutorial.Scenarios;

/// <summary>The shop, and the chest in it that costs nothing.</summary>
public sealed class TutorialShop(
    SignalBus signals,
    GameScreenManager screens,
    ChestInventory chests,
    ConcertService concerts,
    GeneralSettings general,
    StatisticService statistics,
    IViewController views)
    : TutorialScenarioBase(signals)
{
    /// <summary>
    /// Compared by &gt;=, so level 6 itself qualifies.
    /// </summary>
    private const int Concerts = 6;
    private const float DelayBetweenSteps = 0.3f;

    // Who has opened one of these has found his way here.
    public override bool CanExecute => statistics.FreeLootBoxes.Value == 0;

    /// <summary>
    /// The chest comes from the settings, not from an id kept here. If no model exists for it, the
    /// pattern fails and the lesson doesn't start.
    /// </summary>
    public override bool CheckPrerequisites() =>
        concerts.ConcertLevel >= Concerts
        && chests.GetModelById(general.ShopFreeChestId) is { CanOpen: true }
        && screens.ActiveScreenType == ScreenType.Studio;

    /// <summary>
    /// The shop is scrolled to the top when it opens and frozen before the arrow appears, so the
    /// chest keeps its place. Once the chest is requested the list is let go and the whole screen
    /// becomes touchable, because the player has to get through the loot window himself. The
    /// closing text comes only when that window isn't showing any more.
    /// </summary>
    protected override void Describe(TutorialActionSequence lesson) => lesson
        .Step("1")
        .Say("tutorial27line1", "Tutorial27Line1")
        .Step("2")
        .SendTutorialStepEvent("ArrowToShopTab")
        .GuideTo(ScreenType.Shop)
        .Step("3")
        .FireCallback(() => UIRectProvider.SetScrollVerticalLayout<ShopWindowPresenter>(Const.TopLayoutPosition))
        .ShowHintAreaWithoutArrow(UIRectProvider.Create<ShopWindowPresenter>())
        .PlaySpeech(GameConstants.SPEECH_QUONTO_WELCOME_SHOP)
        .Say("tutorial27line2", "Tutorial27Line2")
        .Step("4")
        .ShowHintAreaWithoutArrow(UIRectProvider.Create<FreeChestView>())
        .Say("tutorial27line3", "Tutorial27Line3")
        .Step("5")
        .ClearText()
        .Freeze<ShopWindowPresenter>()
        .SendTutorialStepEvent("GuideToFreeChest")
        .ShowPartiallyInteractableAreaWithArrow(UIRectProvider.Create<FreeChestView>(FreeChestView.FreeOpenButtonName), UIRectProvider.Create<FreeChestView>())
        .WaitForSignal<ChestSignals.GenerateChestRequest>()
        .SendTutorialStepEvent("WaitThePlayerToTap28")
        .Step("6")
        .Release<ShopWindowPresenter>()
        .ShowInteractableAreaWithoutArrow(ActionSequenceExtension.Everything)
        .WaitForWindowHide<LootboxWindowPresenter>(views)
        .Step("7")
        .ShowHintAreaWithoutArrow()
        .DelaySeconds(DelayBetweenSteps)
        .Say("tutorial27line4", "Tutorial27Line4")
        .Step("8")
        .GuideTo(ScreenType.Studio);
}
