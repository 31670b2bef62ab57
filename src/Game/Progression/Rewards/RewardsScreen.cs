/*
 * Lays out the rewards screen as one scrolling column, with the daily rewards above the
 * achievements. Template builds the column and its scroll view first, because the component takes
 * the ScrollView in its constructor. Whenever the screen is enabled, OnEnabled puts the list back
 * to its top.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Progression.Achievements;
using Korvalith.Game.Progression.DailyRewards;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Rewards;

/// <summary>What the player has earned by coming back and by his whole career.</summary>
public sealed class RewardsScreen(ScrollView list) : Component
{
    private const float Top = 1;

    protected override void OnEnabled() => list.VerticalPosition = Top;

    [Template($"{GameLevel.ScreensFolder}/{nameof(ScreenType.Rewards)}")]
    private static Node Template()
    {
        var cards = Kit.Grid(0, AchievementView.Width, AchievementView.Height, 20).Named("Achievements").Fitting(height: true);
        cards.Need<GridLayout>().Align = new Vector2(0.5f, 1);
        // The panel gets the very grid it sits on, so it can put the achievement views into it.
        cards.With(new LayoutElement { Flexible = Vector2.UnitX }, new AchievementsPanel(cards));
        var column = new Node("Content") { Components = { new ColumnLayout { Spacing = 26, Padding = new Borders(16), Align = new Vector2(0.5f, 1) } } }.Holding(
            Heading("dailyRewardTitle"),
            DailyRewardPanel.Build(),
            Heading("achievementsTitle"),
            cards);
        var list = Kit.Scroll(column);
        // The list is inset by the heights of the level's panels, less 16 at the bottom, so that
        // it runs a little way under the bottom panel.
        return new Node("Rewards") { Components = { new Image { Color = Palette.Plum }, new RewardsScreen(list.Need<ScrollView>()) } }.Fill().Holding(
            new Node("List").Fill(0, GameLevel.BottomPanelHeight - 16, 0, GameLevel.TopPanelHeight).Holding(list));
    }

    private static Node Heading(string key) => Kit.Text(TextLook.Title, key).Sized(1000, 84);
}
