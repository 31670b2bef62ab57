using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Icons;

namespace Korvalith.Game.Ui.Comics;

internal static class ComicsCover
{
    /// <summary>The whole screen for a comic, and how to turn its pages.</summary>
    public static Node Build(Node pages) => new Node("Comics").Fill().Holding(
        Kit.Shade(1),
        Kit.Picture("ui/rays", Palette.Violet.WithAlpha(0.55f)).Sized(3400, 3400).Center(0, 45).With(new TurningView()),
        Kit.Text(TextLook.NoteOnDark, "comicsTurnPage").AcrossBottom(60, 24, 60),
        pages);
}
