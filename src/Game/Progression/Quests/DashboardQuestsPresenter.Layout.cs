/*
 * Builds the node tree of the quest panel and fills the component's view fields on the way. Build
 * creates the component, lets Mission and Empty store their nodes in it through out arguments, and
 * attaches it to the finished frame. No injected service is touched here; texts, prices and
 * visibility come later from the drawing methods. The panel is left asleep below the screen until
 * Show wakes it.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Road;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Progression.Quests;

public sealed partial class DashboardQuestsPresenter
{
    public const float Height = 1090;

    /// <summary>
    /// Extra distance that keeps the hidden panel clear of the screen edge. Build and Hide both use
    /// it, so the resting place and the end of the slide agree.
    /// </summary>
    private const float Rim = 60;
    /// <summary>
    /// The list and the empty notice both begin 12 below this height, at 244, so they move along
    /// when it changes.
    /// </summary>
    private const float MissionHeight = 232;

    internal static Node Build(out DashboardQuestsPresenter view)
    {
        // Has to exist before the tree, because the out arguments here and in both helpers write
        // straight into this instance.
        view = new DashboardQuestsPresenter();
        var list = new Node("Rows") { Components = { new ColumnLayout { Spacing = 14, Padding = new Borders(4), Stretch = true } } };
        return Kit.Frame(
                Kit.Text(TextLook.Title).Fill(110, 16, 130, 10).Out(out view._title),
                Mission(view).AcrossTop(MissionHeight, 0, -14),
                new Node("List").Fill(-14, 0, -14, MissionHeight + 12).Holding(Kit.Scroll(list).Named("QuestsScroll").Out(out view._list)),
                Empty(view).Fill(-14, 0, -14, MissionHeight + 12))
            .Named("Quests").AcrossBottom(Height, -Height - Rim).Asleep().With(view)
            .Holding(Kit.RoundButton(ButtonLook.Coral, "ui/close", 104).TopRight(14, -16).Named("Close").With(new HideQuestDashboardButtonCommand()));
    }

    private static Node Mission(DashboardQuestsPresenter view)
    {
        // Kept in a local because Beckoning needs the node and the bag holds the same one.
        var chest = Kit.Icon("Chests/daily", 190).Named("Chest").Center().Out(out view._rewardIcon);
        view._beckoning = new Beckoning(chest, 2);
        return Kit.Panel(Surface.Dark).Named("DailyMission").Holding(
            Kit.Picture("ui/rays", Palette.Gold).Sized(330, 330).Left(-36).With(new TurningView(7.2f)).Out(out view._glow),
            new Node("Bag").Sized(200, 200).Left(26).Holding(chest, Kit.RoundButton(ButtonLook.Sky, "ui/info", 68).TopRight(-16, -2).Out(out view._info)),
            Kit.Text(TextLook.Heading.Left, "dailyMission").Fill(256, 138, 300, 20),
            Kit.Icon("ui/clock", 56).TopRight(232, 26),
            Kit.Value(TextLook.Number.Left).Sized(200, 60).TopRight(22, 24).With(view._dayTimer = new TimerView()),
            new Node("ProgressHolder").Fill(250, 32, 30, 92).Out(out view._progressHolder).Holding(
                Kit.PercentBar("gold", out view._progress).AcrossTop(66, 4).Holding(Kit.Value(TextLook.Number).Fill(16, 2, 16, 2).Out(out view._progressText)),
                Kit.Text(TextLook.NoteOnDark.Left, "dailyMissionHint").AcrossBottom(40, -6)),
            Kit.Button(ButtonLook.Lime, "openDailyMission").Named("CollectMission").Sized(520, 128).BottomRight(60, 10).Out(out view._collect));
    }

    /// <summary>
    /// Takes the same place as the list, as DrawCity shows it just when the city has no active
    /// quests. The skip command comes from a field initializer, so the button gets the very
    /// instance that DrawWait binds.
    /// </summary>
    private static Node Empty(DashboardQuestsPresenter view) => new Node("NoQuests").Out(out view._emptyHolder).Holding(new Node("Rest").AcrossMiddle(440, 20).Holding(
        Kit.Text(TextLook.Body.Sized(42), "cityQuestsResting", wrap: true).AcrossTop(120, 0, 40),
        new Node("Wait").Fill(0, 0, 0, 140).Out(out view._waitHolder).Holding(
            Kit.Icon("ui/clock", 84).Top(0, -130),
            Kit.Value(TextLook.Title.Left).Sized(320, 84).Top(0, 90).With(view._refillTimer = new TimerView()),
            Kit.PriceButton(ButtonLook.Gold, "cityQuestsSkip", out view._skipPrice, view._skip).Sized(440, 168).Top(110))));
}
