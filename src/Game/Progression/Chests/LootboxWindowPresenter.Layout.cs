/*
 * Builds the node tree of the chest window and wires it to the presenter. The presenter is made
 * first, and the Out calls then store nodes and labels in its fields while the tree is put
 * together. The field names and the tree must therefore change together.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Effects;
using Korvalith.Engine.Puppets;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Progression.Chests;

public sealed partial class LootboxWindowPresenter
{
    [Template]
    private static Node Template()
    {
        var chest = new Puppet { Data = PuppetLibrary.Shipped["chest"], Raycast = false };
        // Neither effect plays by itself; the presenter starts the burst when the chest opens and
        // the stars with each card.
        var view = new LootboxWindowPresenter
        {
            _chest = new LootboxAnimation(chest),
            _burst = new Particles(ParticleLooks.Confetti) { PlaysOnAwake = false },
            _reveal = new Particles(ParticleLooks.Stars) { PlaysOnAwake = false },
        };
        // Sits on the root node, which fills the screen, so that a tap anywhere counts. The
        // presenter needs it too, hence the local variable.
        var next = new Engine.Ui.Button();
        view._nextItem = next;
        return new Node("Lootbox") { Components = { new CanvasGroup(), new TouchArea(), next, view } }.Fill().Holding(
            Kit.Shade(0.93f),
            Kit.Picture("ui/rays", Palette.Violet).Sized(2600, 2600).Center(0, -420).With(new TurningView(8)),
            Kit.Picture("ui/glow", Palette.Gold).Named("Glow").Sized(1500, 1500).Center(0, -420).Out(out view._glow),
            new Node("ChestPlace") { Components = { view._chest } }.Sized(0, 0).Center(0, -640).Holding(new Node("Chest").Sized(0, 0).Center().With(chest)),
            new Node("Mouth") { Components = { view._burst, view._reveal } }.Sized(0, 0).Center(0, -440).Out(out view._startPoint),
            Kit.Picture("ui/badge").Named("Left").Sized(110, 110).Center(250, -330).Out(out view._left).Holding(
                Kit.Value(TextLook.Number).Fill(8, 8, 8, 6).Out(out view._leftCount)),
            new Node("ViewPoint").Sized(420, 580).Center(0, 330).Out(out view._viewPoint),
            new Node("Rewards").Fill().Out(out view._rewardPanel),
            Summary(Kit.Row(40), 0.72f, 620).Out(out view._firstRow),
            Summary(Kit.Row(40), 0.72f, 170).Out(out view._secondRow),
            Summary(Kit.Grid(4, 420, 580, 40), 0.56f, 360).Out(out view._manyRewards),
            Kit.Text(TextLook.Heading, "tapToContinue").AcrossBottom(80, 190, 40).Out(out view._hint));
    }

    /// <summary>
    /// The box is laid out at full card size and then scaled. At 0.72 a row is 600 × 0.72 = 432
    /// high, so the two rows, 450 apart, don't overlap.
    /// </summary>
    private static Node Summary(Node cards, float scale, float up)
    {
        cards.Sized(1800, 600).Center(0, up).LocalScale = new Vector3(scale);
        return cards;
    }
}
