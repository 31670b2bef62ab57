/*
 * Builds a star of the row in the shape of a note: a faint one that stays, and a coral one on top
 * that serves as the checkmark.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Stars;

public sealed class NoteView(Node checkmark) : BaseStarView(checkmark)
{
    [Template]
    private static Node Build()
    {
        var checkmark = Note(Palette.Coral).Fill();
        return Note(Palette.Ink.WithAlpha(0.25f)).Holding(checkmark).With(new NoteView(checkmark));
    }

    private static Node Note(Color color)
    {
        var note = Kit.Icon("ui/note_particle", 64);
        // Both notes share one icon, and only this colour tells them apart.
        note.Need<Image>().Color = color;
        return note;
    }
}
