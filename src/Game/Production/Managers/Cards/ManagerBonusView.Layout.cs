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
        return Kit.ListRow(128, Surface.Inset).With(view).Holding(
            Kit.Text(TextLook.Name.Left.Sized(38)).AcrossTop(52, 12, 28).Out(out view._title),
            Kit.Text(TextLook.Body.Left, wrap: true).Fill(28, 10, 28, 62).Out(out view._description));
    }
}
