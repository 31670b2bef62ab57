using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Localization;

namespace Korvalith.Game.Ui.Shell;

/// <summary>
/// What everything shows that stands between the program's start and the game, so that one scene seems to follow from the other.
/// No touch reaches what it covers.
/// </summary>
public static class StartPicture
{
    public static Node Build(params ReadOnlySpan<Node> content) => new Node("StartPicture").Fill()
        .With(new TouchArea())
        .Holding(Kit.Picture("backgrounds/startup").CoverAll()
            .Holding(Kit.Picture("ui/title").Named("Title").Sized(700, 157).Top(1215)))
        .Holding(Kit.Value(TextLook.SmallNumber.Right.Sized(30).In(Palette.Lavender), AppVersion.ToString()).Named("Version").Sized(400, 44).BottomRight(30, 16))
        .Holding(content);

    /// <summary>The tip of this run, always at the same place.</summary>
    public static Node Tip(out LocalizationText text) => Kit.Panel(Surface.Tooltip).Named("Tip").AcrossBottom(210, up: 70, rim: 60)
        .Holding(Kit.Text(TextLook.BodyOnDark.Sized(42), wrap: true).Fill(40, 20, 40, 20).Out(out text));
}
