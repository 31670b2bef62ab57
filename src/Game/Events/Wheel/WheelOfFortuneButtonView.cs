/*
 * Draws the button that opens the wheel of fortune, in one of two states: idle, with a turning
 * wheel and a pulsing caption, or boosted, with the multiplier and the time left. Template builds
 * the nodes and passes them to the constructor; Construct then supplies the settings and draws the
 * first state. UpdateTemporaryEffect switches between the states by clearing the old one
 * completely before it sets up the new one. The lights blink on a timer of their own in both
 * states.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Tutorial.Scenarios;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Buttons;
using Korvalith.Game.Ui.Commands;
using Korvalith.Game.Ui.Effects;
using Korvalith.Game.Ui.Gates;
using Korvalith.Game.Ui.Level;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Events.Wheel;

/// <summary>Leads to the wheel of fortune. It beckons until the player has a boost, and then shows what is left of it.</summary>
public sealed class WheelOfFortuneButtonView(TimerView timer, Node timeTag, Node wheel, Node[] blueLights, Node[] greenLights, LocalizationText caption)
    : AbstractTemporaryEffectView(timer)
{
    private const float TextScaleDuration = 0.15f;
    private const float SpinDuration = 4;
    private const float RotationsPerSpin = 6;
    private const float TextScale = 1.2f;

    private static readonly TimeSpan LightsTime = TimeSpan.FromSeconds(1.5);

    private GeneralSettings? _general;
    private Tween? _spinning;
    private Tween? _beckoning;
    private bool _isBlueOn;

    /// <summary>
    /// Null until Construct has run, as the ids come from the settings.
    /// </summary>
    public override IReadOnlyList<string>? BonusesIds => _general?.WheelBonuses;

    [Inject]
    public void Construct(GeneralSettings general)
    {
        // Has to come before the update below, so that BonusesIds already has its list by then.
        _general = general;
        UpdateTemporaryEffect();
        Life.Add(Observable.Interval(LightsTime).Subscribe(_ => SwapLights()));
        // The interval first fires after 1.5 seconds, so this call sets the lights apart at once:
        // blue on, green off.
        SwapLights();
    }

    public override void UpdateTemporaryEffect()
    {
        // The base goes first, and the current boost is read only after it.
        base.UpdateTemporaryEffect();
        // Both tweens move the nodes that are reset next, so they must stop first or they would
        // overwrite the reset. The reset itself is needed because a tween can be stopped halfway,
        // with the wheel tilted or the caption enlarged.
        _spinning?.Kill();
        _beckoning?.Kill();
        wheel.LocalEuler = Vector3.Zero;
        caption.Node.LocalScale = Vector3.One;
        timeTag.SetActive(CurrentTemporaryEffectModel is not null);
        if (CurrentTemporaryEffectModel is { } boost)
        {
            // A boost with the value 3 reads "x3". Returning here leaves the wheel and the caption
            // at rest.
            caption.SetFormat("x{0}", boost.Bonus.BonusValue);
            return;
        }

        caption.Id = "spinButton";
        // Six whole rotations, 2160 degrees, so the wheel comes to rest looking as it did before.
        // The second half of the sequence turns it back to zero.
        const float turn = 360 * RotationsPerSpin;
        _spinning = Tweens.Sequence()
            .Wait(SpinDuration / 2).Append(wheel.TurnTo(new Vector3(0, 0, -turn), SpinDuration).SetEase(Ease.InOutSine))
            .Wait(SpinDuration / 2).Append(wheel.TurnTo(Vector3.Zero, SpinDuration).SetEase(Ease.InOutSine))
            .SetLoops(0).For(this);
        // One pass waits 4 - 4 * 0.15 = 3.4 and pulses for 0.6, so it lasts exactly one
        // SpinDuration. The wheel's pass takes 2 + 4 + 2 + 4 = 12, three times as long; deriving
        // the wait from the constants keeps the two in step.
        _beckoning = Tweens.Sequence().Wait(SpinDuration - (4 * TextScaleDuration))
            .Append(caption.Node.ScaleTo(TextScale, TextScaleDuration)).Append(caption.Node.ScaleTo(1, TextScaleDuration))
            .Append(caption.Node.ScaleTo(TextScale, TextScaleDuration)).Append(caption.Node.ScaleTo(1, TextScaleDuration))
            .SetLoops(0).For(this);
    }

    private void SwapLights()
    {
        // Flips one flag that both sets are drawn from, so they can't be lit together.
        _isBlueOn = !_isBlueOn;
        Array.ForEach(blueLights, light => light.SetActive(_isBlueOn));
        Array.ForEach(greenLights, light => light.SetActive(!_isBlueOn));
    }

    [Template($"{GameLevel.RightButtonsFolder}/10_Wheel")]
    private static Node Template()
    {
        var timer = new TimerView();
        var face = new Node("Face").Sized(140, 140).Top();
        var lights = Enumerable.Range(0, 12).Select(Light).ToArray();
        face.Holding(
            Kit.Icon("minigames/wheel", 136).Center().Out(out Node wheel),
            new Node("Lights").Fill().Holding(lights),
            Kit.Icon("minigames/wheel_pointer", 50).Top(-12));
        var slab = new Node("Slab").Fill().Holding(face);
        var touch = new CustomButton { Slab = slab };
        // Lights with an even index go in as blue and odd ones as green, the same split by which
        // Light picks their icons.
        return new Node("WheelOfFortune").Sized(140, 184).With(new TouchArea(), touch).Holding(
                slab,
                Kit.Text(TextLook.SmallNumber).Sized(112, 48).Bottom(34).Out(out LocalizationText caption),
                Kit.Picture("ui/rounded", Palette.Ink).Sized(140, 42).Bottom(-2).Out(out Node timeTag)
                    .Holding(Kit.Value(TextLook.SmallNumber.Sized(30)).Fill(8, 2, 8, 2).With(timer)))
            .With(
                new ShowViewButtonCommand(nameof(WheelOfFortuneWindowPresenter)),
                new WheelButtonEffectController(face),
                new WheelOfFortuneButtonView(timer, timeTag, wheel, [.. lights.Where((_, i) => i % 2 == 0)], [.. lights.Where((_, i) => i % 2 == 1)], caption),
                new TutorialUnlocksButton(touch, typeof(TutorialWheelOfFortune)));
    }

    private static Node Light(int index)
    {
        // Spreads twelve lights 30 degrees apart on a circle of radius 62: index 0 lies at (0, 62)
        // and index 3 at (62, 0). The 12 must match the number that Template creates.
        var (sin, cos) = MathF.SinCos(index * MathF.Tau / 12);
        // Even indexes give bulb_0 and odd ones bulb_2.
        return Kit.Icon($"ui/bulb_{index % 2 * 2}_on", 24).Center(sin * 62, cos * 62);
    }
}
