/*
 * Builds the node tree of the achievement card and hands its parts to the view's fields through
 * Out, so that the rest of the class can fill them. Work, Collect and Complete each build a panel
 * for the bottom of the card. They overlap there, and the view switches them on and off as the
 * achievement moves on.
 */
using System.Numerics;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Stars;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Achievements;

public sealed partial class AchievementView
{
    public const float Width = 530;
    public const float Height = 420;

    private const float StarScale = 0.53f;

    [Template]
    private static Node Template()
    {
        var view = new AchievementView { _stars = new StarsView(), _collect = new CollectAchievementRewardButtonCommand() };
        var stars = Kit.Row(2).Named("Stars").Sized(430, 72).With(view._stars);
        stars.Need<Engine.Layout.RowLayout>().Align = new Vector2(0, 0.5f);
        // The row shrinks around its centre, so its left offset below is corrected by half the
        // lost width: 430 * 0.47 / 2 is about 101, and 184 - 101 = 83. The visible stars thus
        // begin at 184, in line with the title. A new StarScale carries through, but a new row
        // width must be changed in both places.
        stars.LocalScale = new Vector3(StarScale);
        return Kit.Picture("ui/achievement_uncollected").Named("Achievement").Sized(Width, Height).With(view).Out(out view._background).Holding(
            Kit.Icon(size: 150).TopLeft(22, 26).Out(out view._icon),
            Kit.Text(TextLook.Name.Left.Sized(38), wrap: true).Sized(316, 100).TopLeft(184, 26).Out(out view._title),
            stars.TopLeft(184 - (430 * (1 - StarScale) / 2), 118),
            Kit.Text(TextLook.Body, wrap: true).AcrossTop(92, 184, 26).Out(out view._goal),
            Work(view),
            Collect(view),
            Complete(view));
    }

    private static Node Work(AchievementView view) => new Node("Work").AcrossBottom(92, 36, 26).Out(out view._work).Holding(
        Kit.PercentBar("sky", out view._progress).Fill(0, 14, 146, 14).Holding(Kit.Value(TextLook.SmallNumber).Fill(16, 2, 16, 2).Out(out view._progressText)),
        Kit.MoneyTag(TextLook.Number, out view._reward).Sized(136, 64).Right());

    /// <summary>
    /// The button shows the same reward as the tag in Work, but through a field of its own, since
    /// each panel has its own tag.
    /// </summary>
    private static Node Collect(AchievementView view) => new Node("Reached").Sized(400, 126).Bottom(18).Out(out view._reached).Holding(
        Kit.Picture("ui/glow", Palette.Gold).Named("Glow").Fill(-60).With(new PulsingView()),
        Kit.Button(ButtonLook.Lime, Kit.MoneyTag(TextLook.Button, out view._collectedReward).Fill(20, 26, 20, 14)).Named("Collect").Fill().With(view._collect));

    private static Node Complete(AchievementView view) => new Node("Complete").AcrossBottom(92, 36, 26).Out(out view._complete).Holding(
        Kit.Icon("ui/check", 84).Left(20),
        Kit.Text(TextLook.Heading, "achievementComplete").Fill(110, 8, 20, 8));
}
