/*
 * Builds the window's node tree and, while doing so, fills the presenter's fields that the other
 * half works with. The presenter is therefore created first, and its commands are attached to the
 * buttons as these are made. The winnings panel and the dice table share the canvas group, the
 * amount and the Collect button, so the panel comes before DiceAnimationView.Build.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Money;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Dice;

public sealed partial class DiceShooterWindowPresenter
{
    /// <summary>
    /// Sets the number of bet buttons; their commands are made in the same number.
    /// </summary>
    private const int Faces = 6;

    [Template]
    private static Node Template()
    {
        var view = new DiceShooterWindowPresenter();
        var icon = Kit.Icon(CurrencyType.Hard, 110).Left(40, 4);
        var amount = new AnimatedModeyTagView { Icon = icon.Need<Image>() };
        var collected = new CanvasGroup();
        var collect = Kit.Button(ButtonLook.Gold, "diceCollect").Sized(380, 120).Right(24).With(view._collect).Named("Collect");
        var winnings = Kit.Panel(Surface.CardGold).Named("Winnings").AcrossTop(150, 650).With(collected).Holding(
            icon,
            Kit.Value(TextLook.Title.Left).Sized(330, 90).Left(176, 4).With(amount),
            collect);

        // One canvas group covers bets, multiplier and roll buttons, so a throw locks them
        // together. Roll and RollFree lie on the same spot, and ShowFreeRolls leaves one of them
        // active.
        var controls = new Node("Controls").AcrossBottom(510, 0).With(view._controls = new CanvasGroup()).Holding(
            Kit.Text(TextLook.Name, "diceBet").AcrossTop(54, 0),
            Kit.Row(14).AcrossTop(164, 62).Holding([.. view._bets.Select((command, i) => Bet(i + 1).With(command))]),
            Kit.Row(20).AcrossTop(84, 238).Holding([.. view._prizes.Select((prize, i) => view.Prize(i + 1, prize))]),
            Kit.Button(ButtonLook.Teal, Kit.Text(TextLook.Title).Fill(20, 26, 20, 14).Out(out view._multiplierText)).Named("Multiplier").Sized(250, 160).BottomLeft(10, 0)
                .With(view._multiplier),
            Kit.PriceButton(ButtonLook.Lime, "diceRoll", out view._rollPrice, view._roll).Named("Roll").Sized(660, 160).BottomRight(10, 0),
            Kit.Button(
                ButtonLook.Lime,
                Kit.Text(TextLook.Button, "diceRoll").AcrossTop(64, 14, 24),
                Kit.Text(TextLook.SmallNumber).AcrossBottom(56, 26, 24).Out(out view._rollsLeftText)).Named("RollFree").Sized(660, 160).BottomRight(10, 0).Asleep().With(view._rollFree));

        // The touch area lets a click on the table hurry the throw, just as the Skip button does.
        var table = DiceAnimationView.Build(collected, amount, collect, out view._animation).Top().With(new TouchArea());
        var skip = Kit.Button(ButtonLook.Gold, "diceSkip", "ui/arrow_right").Named("Skip").Sized(360, 112).Top(524).Asleep().With(view._skip);
        return Kit.PopUp(Kit.WindowFrame("diceTitle", controls, winnings, table, skip).Sized(1040, 1560)).With(view);
    }

    /// <summary>
    /// ShowBet looks up "On" and "Off" by name, so renaming either breaks the selection.
    /// </summary>
    private static Node Bet(int face) => new Node($"Bet{face}") { Components = { new TouchArea(), new Button() } }.Sized(144, 164).Holding(
        Kit.Picture("ui/card").Named("Off").Fill(),
        Kit.Picture("ui/card_gold").Named("On").Fill(-4).Asleep(),
        Kit.Icon($"minigames/dice_{face}", 104).Center(0, 4));

    /// <summary>What so many dice with the chosen face win.</summary>
    private Node Prize(int matches, MoneyTagView prize)
    {
        // Two matches get two small icons. They have no picture yet: they are collected in
        // _chosenFaces, and ShowBet gives them the face that is bet on.
        var dice = Enumerable.Range(0, matches).Select(_ => Kit.Icon(size: 38)).ToArray();
        _chosenFaces.AddRange(dice.Select(die => die.Need<Image>()));
        return Kit.Panel(Surface.Inset).Sized(300, 84).Holding(
            Kit.Row(4).Sized(124, 60).Left(10).Holding(dice),
            Kit.Value(TextLook.Number.Sized(38)).Fill(134, 8, 12, 8).With(prize));
    }
}
