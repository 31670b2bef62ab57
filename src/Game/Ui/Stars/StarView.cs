/*
 * Builds a star from an empty icon that stays and a full one above it, which the base class
 * switches as the checkmark.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Stars;

public sealed class StarView(Node checkmark) : BaseStarView(checkmark)
{
    [Template]
    private static Node Build()
    {
        var checkmark = Kit.Icon("ui/star_full").Fill();
        return Kit.Icon("ui/star_empty", 72).Holding(checkmark).With(new StarView(checkmark));
    }
}
