/*
 * Builds the node tree of the notice and hands its parts to the fields that the animation scales,
 * shows and hides. Template creates the view first, because the Out calls write straight into that
 * instance.
 */
using Korvalith.Engine.Effects;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Ui.Effects;

public sealed partial class FXWheelExpiredView
{
    /// <summary>
    /// Made with the instance, so the stars already exist when Template hangs them under their
    /// holder. The animation starts one flight for each, so the array's length sets their number.
    /// </summary>
    private readonly Node[] _stars = [FlyingStar(), FlyingStar(), FlyingStar(), FlyingStar()];
    private Node _textBackground = null!;
    private Node _text = null!;
    private Node _starImage = null!;

    [Template(EffectsPool.Folder)]
    private static Node Template()
    {
        var view = new FXWheelExpiredView();
        return new Node("WheelExpired").Fill().With(view).Holding(
            Kit.Picture("ui/white", Palette.Plum.WithAlpha(0.92f)).Named("Band").AcrossMiddle(300, 0, -20).Out(out view._textBackground).Holding(
                Kit.Picture("ui/white", Palette.Gold).AcrossTop(10), Kit.Picture("ui/white", Palette.Gold).AcrossBottom(10)),
            Kit.Text(TextLook.Title.Sized(76), "wheelExpired").AcrossMiddle(240, 0, 60).Out(out view._text),
            Kit.Icon("ui/star_full", 150).Center().Named("BigStar").Out(out view._starImage),
            new Node("Stars").Sized(0, 0).Center().Holding(view._stars));
    }

    private static Node FlyingStar() => new Node("Star").Sized(110, 110).Center()
        .With(new Particles(ParticleLooks.Trail) { Trails = true })
        .Holding(Kit.Icon("ui/star_full").Fill());
}
