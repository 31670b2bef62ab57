/*
 * Builds the row's nodes and hands three of them out through Out into the fields that UpdateView
 * writes, so view and layout must change together.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Money;

public sealed partial class RewardView
{
    [Template]
    private static Node Build()
    {
        var view = new RewardView();
        return Kit.ListRow(130, Surface.Inset).With(view).Holding(
            Kit.Icon(size: 96).Left(24).Out(out view._icon),
            Kit.Text(TextLook.Name.Left).Fill(144, 16, 330, 16).Out(out view._labelTextLocalization),
            Kit.Value(TextLook.Number.Right).Sized(290, 64).Right(30).Out(out view._gainText));
    }
}
