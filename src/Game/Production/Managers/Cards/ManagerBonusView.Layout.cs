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
}
