using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Comics;

internal static class ComicsCover
{
    /// <summary>The whole screen for a comic, and how to turn its pages.</summary>
    public static Node Build(Node pages) => new Node("Comics").Fill().Holding(
        Kit.Shade(1),
        Kit.Text(TextLook.NoteOnDark, "comicsTurnPage").AcrossBottom(60, 24, 60),
        pages);
}
