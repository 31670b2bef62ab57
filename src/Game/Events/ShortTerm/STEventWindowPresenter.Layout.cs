/*
 * Builds the node tree of the contest window: a scene with the counters on top, then the rules,
 * the tabs and the panel that the chosen tab shows. Template creates the presenter first, and
 * Scene and Tabs store the nodes they build in its fields. The heights are shared constants, so
 * that a change to one moves what lies below it.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Toggles;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.ShortTerm;

public sealed partial class STEventWindowPresenter
{
    private const float SceneHeight = 370;
    private const float RulesHeight = 116;
    private const float TabsHeight = 116;

    [Template]
    private static Node Template()
    {
        var view = new STEventWindowPresenter();
        // Comes to 370 + 116 + 116 + 34 = 636, while the tabs end at 370 + 116 + 10 + 116 = 612,
        // which leaves 24 between them and the lists.
        const float lists = SceneHeight + RulesHeight + TabsHeight + 34;
        var title = Kit.WindowTitle().Out(out view._title);
        var frame = Kit.Frame(
            title,
            view.Scene().AcrossTop(SceneHeight),
            Kit.Text(TextLook.Body, wrap: true).AcrossTop(RulesHeight, SceneHeight + 4, 10).Out(out view._rules),
            view.Tabs(out var panels).AcrossTop(TabsHeight, SceneHeight + RulesHeight + 10),
            panels.Fill(0, -20, 0, lists)).Sized(1030, 1900).Holding(Kit.CloseButton());
        return Kit.PopUp(frame.Center()).With(view);
    }

    /// <summary>
    /// The refresh icon and the dash lie inside the place counter, over the same area as its
    /// number.
    /// </summary>
    private Node Scene() => Kit.Picture("Events/ShortTerm/RecordSongs").Named("Scene").Out(out _scene).Holding(
        Count("discs", Kit.Icon(CurrencyType.STDisk, 92).Left(-14), out _discs).BottomLeft(40, 26),
        Count("place", Kit.Icon("Trophies/gold", 92).Left(-14), out _place).BottomRight(40, 26).Holding(
            Kit.Icon("ui/refresh", 56).Center(20).With(new TurningView(-240)).Out(out _loading),
            Kit.Value(TextLook.Number, "–").Fill(74, 6, 22, 6).Out(out _noPlace)),
        Kit.Picture("ui/rounded", Palette.Ink).Sized(520, 64).Top(22).Holding(Kit.Text(TextLook.SmallNumber).Fill(20, 4, 20, 4).Out(out _endsIn)));

    private static Node Count(string name, Node icon, out Label value) =>
        Kit.Picture("ui/progress_frame").Named(name).Sized(250, 80).Holding(Kit.Value(TextLook.Number).Fill(74, 6, 22, 6).Out(out value), icon);

    private Node Tabs(out Node panels)
    {
        var progress = STEventListPanel.Build<STEventProgressPanel>(out var progressPanel);
        var chests = STEventListPanel.Build<STEventChestsPanel>(out var chestsPanel);
        var board = STEventLeaderboardPanel.Build(out var leaderboardPanel);
        panels = new Node("Panels").Holding(progress, chests, board);
        var row = Kit.Row(14).Named("Tabs").Holding(
            Kit.PanelTab("STETabProgress", out var first).Holding(Badge().Out(out _progressNotification)),
            Kit.PanelTab("STETabPrizes", out var second).Holding(Badge().Out(out _chestsNotification)),
            Kit.PanelTab("STETabBoard", out var third));
        // Toggles and panels are matched by position, so both lists must keep the same order:
        // progress, prizes, board.
        return row.With(_tabs = new ToggleGroupHandler([first, second, third], [progressPanel, chestsPanel, leaderboardPanel]));
    }

    /// <summary>
    /// Built asleep, so a tab has no mark until its badge is woken.
    /// </summary>
    private static Node Badge() => Kit.Badge().Sized(52, 52).TopRight(-6, -10).Asleep();
}
