using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Toggles;

public sealed class AvatarTypeDotView : BaseDotView<AvatarType>
{
    [Template]
    private static Node Build()
    {
        var mark = Kit.Picture("ui/circle", Palette.Gold).Fill(12);
        var dot = Kit.Button(ButtonLook.Plum, mark).Sized(96, 96);
        var slab = dot.Need<CustomButton>();
        return dot.With(new AvatarTypeDotView { EmitButton = slab, ActiveImage = mark });
    }
}
