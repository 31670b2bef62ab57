/*
 * Builds the node tree of one place on the city map and fills the fields that PrestigeView works
 * with. Template lays out the plot with its building and site, a point for effects, and a data
 * layer with name, level and buttons. The parts for different states are all created here, some on
 * the same spot, and InitializeActivities chooses among them later.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Prestige.City;

public sealed partial class PrestigeView
{
    [Template]
    private static Node Template()
    {
        // One command for each button: purchase, upgrade, info and the plot itself. Construct
        // binds all four to opening the window, so the price buttons on the map do not buy
        // anything by themselves.
        CustomActionButtonCommand[] openers = [new(), new(), new(), new()];
        var view = new PrestigeView { _openers = openers };
        // The data layer lies beside the plot and not around it, so a locked place can hide its
        // data and still show its building.
        return new Node("Building") { Components = { view } }.Sized(480, 590).Holding(
            new Node("Plot") { Components = { new TouchArea(), new Button(), openers[3] } }.Sized(400, 418).Top(52).Out(out view._plot).Holding(
                Kit.Icon("Buildings/1").Fill().Out(out view._building),
                Kit.Icon("Buildings/site").Named("Site").Fill().Out(out view._site).Asleep()),
            new Node("Effects").Sized(0, 0).Center(0, 40).Out(out view._effectHolder),
            new Node("Data").Fill().Out(out view._dataHolder).Holding(
                Kit.Text(TextLook.SmallNumber.Sized(38)).AcrossTop(50, 4, 16).Out(out view._name),
                Kit.RoundButton(ButtonLook.Sky, "ui/info", 84).TopRight(14, 60).With(openers[2]),
                Level(view),
                Kit.PriceButton(ButtonLook.Gold, "buildBuilding", out view._purchasePrice, openers[0]).Named("PurchaseButton").Sized(310, 146).Bottom(-4),
                Kit.PriceButton(ButtonLook.Lime, "upgradeBuilding", out view._upgradePrice, openers[1]).Sized(310, 146).Bottom(-4),
                Kit.Text(TextLook.Heading.In(Palette.Gold), "maxLevel").Sized(300, 80).Bottom(24).Out(out view._maxLevel),
                Generator(view)));
    }

    /// <summary>
    /// The arrow is a child of the level badge and vanishes with it while the building is unbought.
    /// </summary>
    private static Node Level(PrestigeView view) => Kit.Picture("ui/round_plum").Named("Level").Sized(92, 94).TopLeft(16, 56).Out(out view._levelHolder).Holding(
        Kit.Value(TextLook.SmallNumber).Fill(8, 8, 8, 6).Out(out view._level),
        Kit.Icon("ui/arrow_up_green", 72).Center(54, -22).With(new IconArrowView()).Out(out view._upgradeArrow));

    private static Node Generator(PrestigeView view)
    {
        view._collect = new CollectPrestigeIncomeButtonCommand();
        var collect = Kit.Button(
            ButtonLook.Teal,
            Kit.Icon(size: 68).Left(16, 4).Out(out view._producedCurrency),
            Kit.Value(TextLook.SmallNumber).Fill(82, 30, 14, 14).Out(out view._storage),
            Kit.PercentBar("gold", out view._generatorProgress).AcrossBottom(22, 16, 18));
        view._collectButton = collect.Need<Button>();
        // The holder is the button's own node, so switching it off hides the amount and the
        // progress bar too.
        return collect.Named("Collect").Sized(236, 118).Bottom(146).With(view._collect).Out(out view._generatorHolder);
    }
}
