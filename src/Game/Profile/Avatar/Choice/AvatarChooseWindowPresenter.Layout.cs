/*
 * Builds the node tree of the avatar choice window and connects it with the presenter's other
 * half. Out stores the nodes that move or get clicked in private fields, and Construct, Show and
 * ShowFigure rely on them, so the template has to fill these before those methods run.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Profile.Avatar.Choice;

public sealed partial class AvatarChooseWindowPresenter
{
    /// <summary>
    /// Full size of the figure, at which the growth in ShowFigure ends.
    /// </summary>
    private const float FigureScale = 1.9f;

    // Where the podium of the dressing room stands, from the lower edge of its picture.
    private const float PodiumHeight = 712;

    [Template]
    private static Node Template()
    {
        // Made before its nodes, because the Out calls below write into its fields while the tree
        // is being built.
        var view = new AvatarChooseWindowPresenter();
        var content = new Node("Content").FitAll().Holding(
            // In a broad window the mirror's frame stands behind it.
            Kit.Panel(Surface.Tooltip).Sized(840, 174).Top(190)
                .Holding(Kit.Text(TextLook.BodyOnDark.Sized(42), "avatarChooseMessage", wrap: true).Fill(40, 24, 40, 42)),
            Kit.Picture("ui/ribbon").Named("Title").Sized(980, 156).Top(70).Holding(Kit.Text(TextLook.Title, "avatarChooseTitle").Fill(150, 40, 150, 18)),
            new Node("Figure").Sized(0, 0).Bottom(PodiumHeight).Holding(
                Kit.Picture("ui/shadow").Sized(540, 110).Center(),
                new Node("Avatar").Sized(0, 0).Center().Out(out view._avatarShowContainer)),
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_left", 156).Left(30, 60).Named("Previous").Out(out view._previous),
            Kit.RoundButton(ButtonLook.Plum, "ui/arrow_right", 156).Right(30, 60).Named("Next").Out(out view._next),
            Kit.Row(10).Named("Dots").Sized(600, 96).Bottom(110).Out(out view._dotsContainer),
            Kit.Button(ButtonLook.Gold, Kit.Text(TextLook.Button.Sized(60), "avatarChooseButton").Fill(36, 34, 36, 20)).Named("Confirm").Sized(640, 176).Bottom(228)
                .With(new HideViewButtonCommand()).Out(out view._confirm));
        // PodiumHeight places the figure and, as a share of the reference height, also anchors the
        // picture, so both must use the same number or the feet would leave the podium.
        return new Node("AvatarChoice") { Components = { new TouchArea(), new CanvasGroup() } }.Fill().Out(out view._canvasGroup).With(view)
            .Holding(Kit.Shade(1), Kit.Picture("backgrounds/dressing_room").CoverAll(PodiumHeight / CanvasScaler.UsualReference.Y), content);
    }
}
