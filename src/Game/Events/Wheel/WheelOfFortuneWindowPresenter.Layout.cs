/*
 * Builds the window's node tree together with the presenter that steers it. Template creates the
 * presenter first, hands it nodes, labels and button commands while the tree grows, and attaches
 * it to the finished pop-up at the end. Prize runs once for each sector and makes the value and
 * picture that sit on the wheel. The buttons start asleep, and the window's initializers later
 * choose which of them to wake.
 */
using System.Globalization;
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Icons;
using Korvalith.Game.Ui.Windows;

namespace Korvalith.Game.Events.Wheel;

public sealed partial class WheelOfFortuneWindowPresenter
{
    private const float WheelSize = 900;

    [Template]
    private static Node Template()
    {
        var view = new WheelOfFortuneWindowPresenter();
        // The prizes are children of the wheel and turn with it. The rays and the arm are its
        // siblings, so the arm keeps its place while the sectors pass it.
        var wheel = new Node("WheelStand").Sized(WheelSize, WheelSize).Top(84).Holding(
            Kit.Picture("ui/rays", Palette.Gold.WithAlpha(0.3f)).Sized(1250, 1250).Center().With(new TurningView()),
            Kit.Picture("minigames/wheel").Named("Wheel").Sized(WheelSize, WheelSize).Center().With(new TouchArea()).Out(out view._wheel)
                .Holding([.. Enumerable.Range(0, WheelFace.Sectors).Select(Prize)]),
            Kit.Picture("minigames/wheel_pointer").Named("Arm").Sized(126, 173).Top(-84).Out(out view._arm).Holding(
                Kit.Icon(size: 78).Named("Indicator").Center(0, 24).With(view._indicator = new BulbView())));

        // The icon sleeps until ShowModifierIcon finds a sprite for the boost.
        var description = Kit.Panel(Surface.Inset).AcrossTop(170, 1010, 10).Holding(
            Kit.Row(24, 20).Fill().Holding(
                Kit.Icon(size: 130).Asleep().Out(out view._effectIcon),
                Kit.Text(TextLook.Body.Sized(39), wrap: true).Sized(750, 130).Out(out LocalizationText text)));

        var buttons = Kit.Row(24).AcrossBottom(150, 10).Holding(
            Kit.Button(ButtonLook.Lime, "wheelFreeSpin").Named("FreeSpinButton").Sized(520, 144).Asleep().With(view._freeSpin),
            Kit.Button(ButtonLook.Sky, "spinButton", "ui/video").Sized(520, 144).Asleep().With(view._spin),
            Kit.Button(
                ButtonLook.Sky,
                Kit.Icon("ui/video", 84).Left(26, 5),
                Kit.Text(TextLook.Button.Sized(40), "wheelExtend").Fill(116, 66, 24, 14),
                Kit.Value(TextLook.Number.In(Palette.Gold)).Fill(116, 22, 24, 66).Out(out Label extendTime)).Sized(450, 144).Asleep().With(view._extend),
            Kit.Picture("ui/progress_frame").Named("TimeTag").Sized(320, 84).Asleep().Out(out Node waiting).Holding(
                Kit.Value(TextLook.Number).Fill(84, 6, 22, 6).Out(out Label noAdsTime),
                Kit.Icon("ui/clock", 96).Left(-14)),
            Kit.Button(ButtonLook.Plum, "wheelCancel").Sized(380, 144).Asleep().With(new HideViewButtonCommand()).Out(out Button cancel),

            // Last, so that it never moves to where the boost was made longer: it would replace that boost.
            Kit.Button(ButtonLook.Sky, "wheelRespin", "ui/video").Sized(450, 144).Asleep().With(view._respin));

        (view.TextDescription, view.ExtendTime, view.NoAdsBonusTime, view.NoAdsBonusTimeHolder, view.CancelButton) = (text, extendTime, noAdsTime, waiting, cancel);
        var glow = Kit.Picture("ui/glow", Palette.Gold).Named("BorderEffect").Sized(1300, 420).Bottom(-125).Asleep().With(new PulsingView());
        // The canvas group sits on the whole frame, so a single Interactable flag locks the
        // buttons for the length of a spin.
        var frame = Kit.WindowFrame("wheelTitle", glow, wheel, description, buttons).Sized(1040, 1590).With(view._controls = new CanvasGroup());
        view.ButtonEffect = glow;
        return Kit.PopUp(frame).With(view);
    }

    /// <summary>
    /// Sine for x and cosine for y put sector 0 at (0, 248) and lead the others round from there;
    /// at 90 degrees the offset is (248, 0). The sector's value names both the text and the
    /// picture, so a new value in WheelFace needs its own boost picture.
    /// </summary>
    private static Node Prize(int sector)
    {
        var angle = sector * WheelFace.SectorAngle;
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var value = WheelFace.ValueOf(sector);
        var prize = new Node($"Prize{sector}").Sized(200, 230).Center(sin * 248, cos * 248).Holding(
            Kit.Value(TextLook.Title.Sized(78), string.Create(CultureInfo.InvariantCulture, $"x{value}")).AcrossTop(96),
            Kit.Icon($"minigames/boost_{value}", 116).Bottom(10));
        // Turned by the same angle the other way, so that each prize keeps the same side towards
        // the wheel's centre.
        prize.LocalEuler = new Vector3(0, 0, -angle);
        return prize;
    }
}
