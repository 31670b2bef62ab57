/*
 * Builds the canvas whose sheets hold the views and effects, one sheet for each layer listed in
 * Build. A sheet has a Canvas that overrides sorting, so its UiOrder number decides what it
 * covers. GameLevel's panels, at 20, come between the sheets at 15 and 25, although they belong to
 * another tree.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Presentation;
using Korvalith.Game.Ui.Shell;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Level;

/// <summary>
/// The canvas of all views and effects. It outlives every scene, because views are made once and some of them cover a change of scenes.
/// </summary>
public static class ViewCanvas
{
    /// <summary>
    /// Nothing loops over ViewLayer or FXLayer, so a new layer needs its own entry here and a
    /// number in UiOrder.
    /// </summary>
    public static Node Build() => new("Views")
    {
        Components = { new CanvasScaler(), new CanvasView() },
        Children =
        {
            Effects(FXLayer.World, UiOrder.WorldEffects),
            Views(ViewLayer.ScreenWindow, UiOrder.ScreenWindow),
            Effects(FXLayer.ScreenWindow, UiOrder.ScreenWindowEffects),
            Effects(FXLayer.Screen, UiOrder.ScreenEffects),
            Views(ViewLayer.Waiting, UiOrder.Waiting),
            Views(ViewLayer.Window, UiOrder.Window),
            Effects(FXLayer.Window, UiOrder.WindowEffects),
            Views(ViewLayer.PopUp, UiOrder.PopUp),
            Effects(FXLayer.PopUp, UiOrder.PopUpEffects),
            Sheet("Transition", UiOrder.Transition).With(new TransitionFX()),
            Views(ViewLayer.Hint, UiOrder.Hint),
            Sheet("Blocker", UiOrder.Blocker).With(new TouchArea(), new BlockRaycastView()),
            Views(ViewLayer.Tutorial, UiOrder.Tutorial),
            Views(ViewLayer.Global, UiOrder.Global),
        },
    };

    /// <summary>
    /// The layer names the sheet: ViewLayer.PopUp gives PopUpViews, and FXLayer.PopUp below gives
    /// PopUpEffects.
    /// </summary>
    private static Node Views(ViewLayer layer, int order) => Sheet($"{layer}Views", order).With(new ViewHolder(layer));

    private static Node Effects(FXLayer layer, int order) => Sheet($"{layer}Effects", order).With(new FXHolder(layer));

    private static Node Sheet(string name, int order) => new Node(name) { Components = { new Canvas { OverrideSorting = true, Order = order } } }.Fill();
}
