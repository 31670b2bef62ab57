/*
 * Lays out buttons in three columns, one row per look, with the same button untouched, pressed and
 * disabled. Build creates a fresh button for each cell, and the order of the cells must match the
 * captions from Heads. Pressed and Off alter a node and return that same node, so they can wrap a
 * new button directly or be handed to Round as its change.
 */
using System.Numerics;
using Korvalith.Engine.Input;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui;

namespace Korvalith.Gallery;

/// <summary>Every slab at rest, under the finger and switched off.</summary>
internal sealed class ButtonsPage : IGalleryPage
{
    public string Name => "buttons";

    public void Build(Stage stage)
    {
        var grid = Kit.Grid(3, 330, 132, 26).Fill(40, 40, 40, 190);
        KitStage.Show(stage, Heads(), grid);
        foreach (var look in Enum.GetValues<ButtonLook>())
        {
            grid.Holding(Kit.Button(look, "Play"), Pressed(Kit.Button(look, "Play")), Off(Kit.Button(look, "Play")));
        }

        foreach (var (look, icon) in new[] { (ButtonLook.Gold, "ui/gift"), (ButtonLook.Sky, "ui/info"), (ButtonLook.Coral, "ui/close") })
        {
            // Leaving out the change gives the button at rest, so the first cell needs no
            // function.
            grid.Holding(Round(look, icon), Round(look, icon, Pressed), Round(look, icon, Off));
        }
    }

    private static Node Heads() => Kit.Grid(3, 330, 60, 26).AcrossTop(60, 110, 40).Holding(
        Kit.Value(TextLook.NoteOnDark, "at rest"), Kit.Value(TextLook.NoteOnDark, "pressed"), Kit.Value(TextLook.NoteOnDark, "off"));

    private static Node Round(ButtonLook look, string icon, Func<Node, Node>? change = null)
    {
        var button = Kit.RoundButton(look, icon);
        return new Node("Cell").Holding((change?.Invoke(button) ?? button).Center());
    }

    private static Node Pressed(Node node)
    {
        // No release follows this event, so the button is left held down.
        node.Need<Button>().Handle(new PointerEvent(PointerKind.Down, node, Vector2.Zero, Vector2.Zero));
        return node;
    }

    private static Node Off(Node node)
    {
        node.Need<Button>().Interactable = false;
        return node;
    }
}
