/*
 * Builds the node tree of one calendar day and ties its parts to the fields that the other half of
 * the class fills in. The card holds the day's name, icon, amount, lock and check mark; the
 * countdown and the button to receive lie over its lower edge. Initialize shows at most one of
 * those two.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Hints;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.DailyRewards;

public sealed partial class DailyRewardView
{
    // Fills whatever place the calendar has for it.
    [Template]
    private static Node Template()
    {
        // The commands and the timer are made first, as the tree below attaches these same
        // instances and Initialize later reaches them through the fields. The remaining fields are
        // set by the Out calls, so a part left out of the tree would stay null.
        var view = new DailyRewardView { _receive = new CollectDailyRewardButtonCommand(), _hint = new TextHintButtonCommand(), _timer = new TimerView() };
        return new Node("Day").Fill().With(view).Holding(
            Kit.Picture("ui/glow", Palette.Gold).Named("Selected").Fill(-70).With(new PulsingView()).Out(out view._selected),
            new Node("Card") { Components = { new TouchArea(), new Engine.Ui.Button(), view._hint } }.Fill().Holding(
                Kit.Picture("ui/card").Fill(),
                Kit.Text(TextLook.Name.Sized(36)).AcrossTop(48, 16, 16).Out(out view._day),
                Kit.Icon().Fill(20, 116, 20, 64).Out(out view._icon),
                Kit.Value(TextLook.Number).AcrossBottom(56, 58, 16).Out(out view._amount),
                Kit.Icon("ui/lock", 52).TopRight(-8, -8).Out(out view._locked),
                Kit.Icon("ui/check", 120).Center(0, 10).Out(out view._collected)),
            Kit.Picture("ui/rounded", Palette.Ink).Named("Countdown").AcrossBottom(58, -8, 14).Out(out view._countdown).Holding(
                Kit.Value(TextLook.SmallNumber.In(Palette.Gold)).Fill(12, 2, 12, 2).With(view._timer)),
            Kit.Button(ButtonLook.Lime, Kit.Text(TextLook.Button.Sized(40), "takeReward").Fill(24, 24, 24, 12)).Named("Receive")
                .AcrossBottom(104, -46, 2).With(view._receive));
    }
}
