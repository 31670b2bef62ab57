/*
 * Builds the pop-up that points the player to the road, with a fading animation. Hiding it matters
 * beyond the screen: RoadToGloryReminderRule listens for that and then marks the reminder as seen.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Animations;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Road;

/// <summary>Tells a player of old that there is a map now.</summary>
[AttributeViewType(ViewType.Window)]
public sealed class RoadToGloryReminderPresenter : BaseAnimatedView<FadeViewAnimation>
{
    public override ViewLayer ViewLayer => ViewLayer.PopUp;

    /// <summary>
    /// Takes the CanvasGroup from the view's own node, so the root that Template returns must carry
    /// one.
    /// </summary>
    protected override void InitializeAnimation() => Animation = new FadeViewAnimation(Node.Need<CanvasGroup>());

    /// <summary>
    /// The gold button has two commands, one to hide this view and one to show the road's screen.
    /// </summary>
    [Template]
    private static Node Template() => Kit.PopUp(Kit.MessageFrame(
            Kit.WindowTitle("roadReminderTitle"),
            Kit.Icon("tabs/Road", 300),
            Kit.Paragraph(TextLook.Body.Sized(42), "roadReminderText").Sized(780, 60),
            Kit.Button(ButtonLook.Gold, "roadReminderButton").Sized(520, 150)
                .With(new HideViewButtonCommand(), new ShowGameScreenButtonCommand(ScreenType.Road))).Sized(900, 930).Holding(Kit.CloseButton()))
        .With(new RoadToGloryReminderPresenter());
}
