/*
 * Builds the nodes of a bonus row in two looks, one on an inset list row and one for a dark
 * background. Both hand their text parts to the same private fields, which the other half of the
 * class writes to, so a further look has to fill _title and _description too.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Production.Managers.Cards;

public sealed partial class ManagerBonusView
{
    [Template]
    private static Node Template()
    {
        var view = new ManagerBonusView();
        return Kit.ListRow(150, Surface.Inset).With(view).Holding(
            Kit.Text(TextLook.Name.Left.Sized(38)).AcrossTop(50, 10, 28).Out(out view._title),
            Kit.Text(TextLook.Body.Left, wrap: true).Fill(28, 8, 28, 60).Out(out view._description));
    }

    /// <summary>The same texts, to stand in a dark bubble.</summary>
    public static Node OnDark(out ManagerBonusView view)
    {
        view = new ManagerBonusView();
        return new Node("Bonus").With(view).Holding(
            Kit.Text(TextLook.Name.In(Palette.Gold)).AcrossTop(54).Out(out view._title),
            Kit.Text(TextLook.BodyOnDark, wrap: true).AcrossTop(110, 58).Out(out view._description));
    }
}
