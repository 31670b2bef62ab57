/*
 * Builds the card of a CurrencyView, with the icon above the amount.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Money;

public sealed partial class CurrencyView
{
    [Template]
    private static Node Build()
    {
        // Made first, so that the tree can fill its _hint and _moneyTag, which Initialize uses
        // without a null check.
        var view = new CurrencyView();
        return Kit.Card(Surface.Inset, 210, 220).With(view, new Engine.Ui.Button(), view._hint = new TextHintButtonCommand()).Holding(
            Kit.Icon(size: 120).Top(24).Out(out Image icon),
            Kit.MoneyTag(TextLook.Number, out view._moneyTag, icon).AcrossBottom(64, 18, 12));
    }
}
