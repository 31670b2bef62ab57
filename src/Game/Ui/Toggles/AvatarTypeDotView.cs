/*
 * Builds the dot for choosing an avatar type: a small dark circle that stays, and a larger gold
 * one over it that marks the choice.
 */
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Toggles;

public sealed class AvatarTypeDotView : BaseDotView<AvatarType>
{
    [Template]
    private static Node Build()
    {
        // The same button goes on the node and into EmitButton; with two, a group would listen to
        // one that gets no clicks.
        var button = new Button();
        var mark = Kit.Picture("ui/circle", Palette.Gold).Sized(48, 48).Center();
        return new Node("Dot").Sized(96, 96)
            .Holding(Kit.Picture("ui/circle", Palette.Night.WithAlpha(0.7f)).Sized(36, 36).Center(), mark)
            .With(new TouchArea(), button, new AvatarTypeDotView { EmitButton = button, ActiveImage = mark });
    }
}
