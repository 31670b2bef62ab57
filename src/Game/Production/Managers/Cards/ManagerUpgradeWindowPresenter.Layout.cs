/*
 * Builds the node tree of the upgrade window and stores the nodes and components that the
 * presenter updates while it is shown. Template puts together the title, the portrait, the
 * progress bar, the column of income, bonuses and ability, and the button area. Its helpers write
 * straight into the view passed to them, so the fields are set by the time the pop-up is returned.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Prices;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

public sealed partial class ManagerUpgradeWindowPresenter
{
    [Template]
    private static Node Template()
    {
        var view = new ManagerUpgradeWindowPresenter();
        // Built ahead of the frame because the portrait takes it as an argument, while the view
        // keeps it to set the level.
        var level = Kit.Text(TextLook.Title.Left.In(Palette.Gold)).AcrossBottom(90, 10).Out(out view._level);
        var frame = Kit.Frame(
            Kit.WindowTitle().Out(out view._name),
            ManagerPortraitView.Build(out view._portrait, level),
            Progress(view),
            Kit.Column(16).AcrossTop(820, 684).Holding(Income(view), Kit.Column(16).Fitting(height: true).Out(out view._bonusContainer), ManagerAbilityView.Build(out view._ability)),
            Buttons(view));
        return Kit.PopUp(frame.Sized(1010, 1790).Center(0, 30).Holding(Kit.CloseButton())).With(view);
    }

    private static Node Progress(ManagerUpgradeWindowPresenter view)
    {
        var bar = Kit.PercentBar("sky", out view._progress).AcrossTop(78, 586, 30);
        // The fill is found by its node name because its sprite changes with CanUpgrade. The name
        // has to match the one Kit.PercentBar gives.
        view._progressImage = bar.Find("Fill")!.Need<Image>();
        // The count and the max level text share the bar, and UpdateProgress shows one of the two.
        return bar.Holding(
            Kit.Picture("ui/glow", Palette.Lime).Sized(220, 220).Left(-80).With(new PulsingView()).Out(out view._progressEffect),
            Kit.Value(TextLook.Number).Fill(80, 4, 20, 4).Out(out view._progressText),
            Kit.Text(TextLook.Number, "maxLevel").Fill(20, 4, 20, 4).Out(out view._progressMaxLevel),
            Kit.Icon("ui/arrow_up_blue", 100).Left(-20, 4).With(new IconArrowView()).Out(out view._arrow).Out(out view._arrowAnimation));
    }

    private static Node Income(ManagerUpgradeWindowPresenter view) => Kit.ListRow(100, Surface.Inset).Out(out view._incomeBlock).Holding(
        Kit.Icon(CurrencyType.Hype, 76).Left(22),
        Kit.Text(TextLook.Name.Left.Sized(38)).Fill(116, 10, 24, 10).Out(out view._income));

    private static Node Buttons(ManagerUpgradeWindowPresenter view)
    {
        // Created before the button that takes it as its command; Show binds it to a manager
        // later.
        view._upgrade = new UpgradeManagerButtonCommand();
        var upgrade = Kit.PriceButton(ButtonLook.Lime, "upgradeManager", out view._price, view._upgrade).Sized(560, 170).Center();
        view._price.GreysOut = true;
        // The three share one space. UpdateButtons shows the price when CanUpgrade holds and the
        // stub when no further level exists, and the get-more button is bound to _lacksCards for
        // the case between.
        return new Node("Buttons").AcrossBottom(170).Holding(
            upgrade,
            Kit.Button(ButtonLook.Gold, "findMoreCards").Sized(560, 150).Center().With(new ShowGetMoreWindowButton()).Out(out view._notEnoughCards),
            Kit.Text(TextLook.Heading.In(Palette.Gold), "maxLevelReached").Fill().Out(out view._maxLevelStub));
    }
}
