using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Stars;

public sealed class NoteView(Node checkmark) : BaseStarView(checkmark)
{
    [Template]
    private static Node Build()
    {
        var checkmark = Kit.Icon("ui/note_particle").Fill();
        var note = Kit.Icon("ui/note_particle", 64);
        note.Need<Engine.Drawing.Image>().Color = Palette.Ink.WithAlpha(0.3f);
        return note.Holding(checkmark).With(new NoteView(checkmark));
    }
}
