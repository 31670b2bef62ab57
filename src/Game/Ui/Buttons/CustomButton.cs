/*
 * Turns the state changes of a Button into looks, movement and scale of its Slab. OnState is the
 * centre: it shifts the slab, paints it or starts the fade from the fresh look, lets Pop choose a
 * scale tween, and last publishes the state. SetBacklight and SetDimmed share _keptLook, which
 * takes the place of the resting look. Construct must have run before any of this, since it
 * supplies the settings and the resting scale.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Presentation;
using R3;

namespace Korvalith.Game.Ui.Buttons;

/// <summary>A button whose slab sinks under the finger, pops back and greys out.</summary>
public class CustomButton : Button
{
    private const float SinkDepth = 6;
    private const float ColouringTime = 0.25f;

    private readonly ReactiveProperty<ButtonState> _buttonState = new();
    private ViewConfig.CustomButtonSettings _settings = null!;
    private Vector3 _restScale;
    private Tween? _tweenPressed;
    private Tween? _tweenUnpressed;
    private Tween? _colouring;
    private Routine? _waitRoutine;
    private ButtonState _lastButtonState;
    /// <summary>
    /// While set, it wins over the hovered and normal looks. SetBacklight and SetDimmed both write
    /// it, so the later call counts, and false from either one clears what the other has set.
    /// </summary>
    private Look? _keptLook;

    /// <summary>What moves and changes its look; the button itself stays where touches find it.</summary>
    public Node Slab { get; init; } = null!;

    public bool UseAnimations { get; set; } = true;

    private Look RestLook => _keptLook ?? (IsHovered ? Look.Hovered : _settings.MaterialNormal);

    public ReadOnlyReactiveProperty<ButtonState> State => _buttonState;

    [Inject]
    public void Construct(ViewConfig viewConfig)
    {
        _settings = viewConfig.ButtonSettings;
        _restScale = Slab.LocalScale;
        Life.Add(_buttonState);
    }

    /// <summary>Keeps the slab in the look of a pressed one, as a chosen tab is.</summary>
    public void SetBacklight(bool value)
    {
        _keptLook = value ? _settings.MaterialPressed : null;
        // A disabled button still shows the backlight when it is switched on, but switching it off
        // must not paint the resting look over the disabled one.
        if (value || Interactable)
        {
            Paint(RestLook);
        }
    }

    /// <summary>Keeps the slab in the look of a disabled one, though clicks count.</summary>
    public void SetDimmed(bool value)
    {
        _keptLook = value ? _settings.MaterialDisabled : null;
        if (_lastButtonState == ButtonState.Normal)
        {
            Paint(RestLook);
        }
    }

    protected override void OnState(ButtonState state, bool instant)
    {
        // A fade still running would go on painting over the look of the new state.
        _colouring?.Kill();
        Slab.AnchoredPosition = new Vector2(0, state == ButtonState.Pressed ? -SinkDepth : 0);
        if (!instant && state == ButtonState.Normal && _lastButtonState == ButtonState.Fresh)
        {
            // RestLook is read at every step, so a hover or kept look that changes during the fade
            // is taken up by it.
            _colouring = Tweens.Float(this, () => 0, t => Paint(Look.Between(Look.Fresh, RestLook, t)), 1, ColouringTime);
        }
        else
        {
            Paint(state switch
            {
                ButtonState.Pressed => _settings.MaterialPressed,
                ButtonState.Disabled => _settings.MaterialDisabled,
                ButtonState.Fresh => Look.Fresh,
                _ => RestLook,
            });
        }

        if (!instant && UseAnimations)
        {
            Pop(state);
        }

        // Set only now, because the fade above and Pop both compare the new state with the one
        // before it.
        _lastButtonState = state;
        _buttonState.Value = state;
    }

    protected override void OnHover()
    {
        if (_lastButtonState == ButtonState.Normal)
        {
            Paint(RestLook);
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The tweens are kept for reuse, so they are paused and not killed; the scale is put back
        // because a pause may leave it halfway.
        _tweenPressed?.Pause();
        _tweenUnpressed?.Pause();
        Slab.LocalScale = _restScale;
    }

    private void Pop(ButtonState state)
    {
        if (state == ButtonState.Pressed)
        {
            Restart(_tweenPressed ??= ScaleFrom(1 - _settings.ScalePressed, _settings.TimePressed, Ease.OutSine));
        }
        else if (_lastButtonState == ButtonState.Pressed)
        {
            // Only a release pops back; a change such as Disabled to Normal moves no scale.
            Restart(_tweenUnpressed ??= ScaleFrom(_settings.ScalePressed - 1, _settings.TimeUnpressed, Ease.OutBack));
        }
    }

    /// <summary>
    /// The scale starts at rest plus offset and ends at rest: with a rest of 1 and an offset of 0.1
    /// it is 1.1 at t = 0, 1.05 at t = 0.5 and 1 at t = 1. The tween is returned paused, and
    /// Restart sets it going.
    /// </summary>
    private Tween ScaleFrom(float offset, float seconds, Ease ease) =>
        Tweens.Float(this, () => 0, t => Slab.LocalScale = _restScale + new Vector3(offset * (1 - t)), 1, seconds)
            .SetEase(ease, 4).Keep().Pause();

    // A pop never cuts another one short; of those that wait the last one counts.
    private void Restart(Tween tween)
    {
        _waitRoutine?.Stop();
        _waitRoutine = Run(WhenStill(tween));
    }

    private IEnumerator<Wait> WhenStill(Tween tween)
    {
        while (_tweenPressed is { IsPlaying: true } || _tweenUnpressed is { IsPlaying: true })
        {
            yield return Wait.Frame;
        }

        tween.Restart();
    }

    /// <summary>
    /// Inactive graphics are painted too, so that one switched on later already has the current
    /// look.
    /// </summary>
    private void Paint(Look look)
    {
        foreach (var graphic in Slab.AllInChildren<Graphic>(inactive: true))
        {
            graphic.Look = look;
        }
    }
}
