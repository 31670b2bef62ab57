/*
 * Builds the nodes of the new studio show and fills the fields that the other half of the class
 * animates. Template creates the view first, hangs the tree around it and puts the view on the
 * root; Text adds the block with the title and the ribbon.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

public sealed partial class FXIsNewStudioView
{
    /// <summary>
    /// Filled by Template, so they are set before the view is injected or shown.
    /// </summary>
    private CanvasGroup _overlay = null!;
    private CanvasGroup _managersGroup = null!;
    private CanvasGroup _confetti = null!;
    private CanvasGroup _textHolder = null!;
    private CanvasGroup _backFadeText = null!;
    private CanvasGroup _textTapToContinue = null!;
    /// <summary>
    /// The same node as _managersGroup: this handle moves, turns and scales it, the group fades it.
    /// _confettiHolder and _confetti are paired likewise.
    /// </summary>
    private Node _managersHolder = null!;
    private Node _confettiHolder = null!;
    private Node _textNewManagers = null!;
    private Label _textGreat = null!;
    private Puppet _lights = null!;

    /// <summary>
    /// The root carries the group that fades the whole show and the Button that the view looks up
    /// on its own node, so the two must stay together.
    /// </summary>
    [Template(EffectsPool.Folder)]
    private static Node Template()
    {
        // Has to exist before the tree, because the Out calls write straight into its fields.
        var view = new FXIsNewStudioView { _lights = new Puppet { Data = PuppetLibrary.Shipped["lightShow"], Raycast = false } };
        return new Node("NewStudio")
        {
            Children =
            {
                Kit.Shade(),
                new Node("Lights").Center().With(view._lights),
                Kit.Picture("ui/glow", Palette.Violet).Sized(2200, 1500).Center(0, 480).With(new CanvasGroup()).Out(out view._backFadeText),
                new Node("Managers").Sized(420, 580).With(new CanvasGroup()).Out(out view._managersHolder).Out(out view._managersGroup),
                Text(view),
                new Node("Confetti").Sized(0, 0).With(new CanvasGroup(), new Particles(ParticleLooks.ConfettiSheet))
                    .Out(out view._confettiHolder).Out(out view._confetti),
                Kit.Text(TextLook.Heading, "tapToContinue").Sized(900, 80).Bottom(260).With(new CanvasGroup()).Out(out view._textTapToContinue),
            },
        }.Fill().With(new CanvasGroup(), new TouchArea(), new Button(), view).Out(out view._overlay);
    }

    /// <summary>
    /// The ribbon is kept apart in _textNewManagers because it is hidden when no managers come.
    /// </summary>
    private static Node Text(FXIsNewStudioView view) => new Node("Text").Sized(1000, 420).Center(0, 560).With(new CanvasGroup()).Out(out view._textHolder).Holding(
        // Narrow enough to stay on the screen at the height of its bounce.
        Kit.Text(TextLook.Title.Sized(130), "newStudioGreat").Sized(880, 180).Center(0, 70).Out(out view._textGreat),
        Kit.Picture("ui/ribbon").Sized(820, 150).Center(0, -90).Holding(Kit.Text(TextLook.Heading, "newStudioManagers").Fill(120, 40, 120, 16))
            .Out(out view._textNewManagers));
}
