/*
 * Plays a looping hand-tap hint once the player has gone a given time without pressing.
 * StartAnimation arms the wait, Update counts it, and Tap starts the endless sequence when it runs
 * out. A press goes through Rest, which kills the sequence and makes the pieces invisible, and the
 * count begins again. Update reads a null _sequence as leave to start the next tap.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>Taps in front of a player who doesn't, and makes way for one who does.</summary>
public sealed class TutorialFingerTapView : Component, IUpdated
{
    private const float Phase = 0.25f;
    private const float PressedHand = 0.8f;
    private const float FadingStar = 1.3f;

    private Node _hand = null!;
    private Image _star = null!;
    private Image _shine = null!;
    private CanvasGroup _group = null!;
    private Tween? _sequence;
    private float _delay;
    private float _idle;

    public void StartAnimation(float delay)
    {
        (_delay, _idle) = (delay, 0);
        Rest();
        Node.SetActive(true);
    }

    public void StopAnimation()
    {
        Rest();
        Node.SetActive(false);
    }

    public void Update(float seconds)
    {
        if (Stage.Pointers.Pressed)
        {
            _idle = 0;
            Rest();
        }

        _idle += seconds;
        // The loop has no end of its own, so _sequence stays set and Tap isn't called again until
        // Rest clears it. With a delay of 2 the hand returns about two seconds after the last
        // pressed frame.
        if (_sequence is null && _idle >= _delay)
        {
            Tap();
        }
    }

    internal static Node Build()
    {
        var view = new TutorialFingerTapView();
        return new Node("Finger").Sized(0, 0).Asleep().With(new CanvasGroup { BlocksInput = false }, view).Out(out view._group).Holding(
            Kit.Icon("ui/glow", 420).Center().Out(out view._shine),
            Kit.Icon("ui/sparkle", 210).Center().Out(out view._star),
            Kit.Icon("ui/hand", 250).Center(50, -110).Out(out view._hand));
    }

    private void Rest()
    {
        _sequence?.Kill();
        _sequence = null;
        _group.Alpha = 0;
        _hand.LocalScale = _star.Node.LocalScale = Vector3.One;
        _star.Color = Palette.Gold.WithAlpha(0);
        _shine.Color = _shine.Color.WithAlpha(0);
    }

    private void Tap()
    {
        // Kept out of the sequence, so the group fades in once and not with each loop.
        _group.FadeTo(1, Phase);
        // Each Append opens a phase and each Join shares it: press, flash, release, fade, four
        // times 0.25 s, so a loop lasts one second.
        _sequence = Tweens.Sequence()
            .Append(_hand.ScaleTo(PressedHand, Phase).SetEase(Ease.InBack))
            .Append(_star.FadeTo(1, Phase).SetEase(Ease.OutBack))
            .Join(_shine.FadeTo(1, Phase).SetEase(Ease.OutBack))
            .Append(_hand.ScaleTo(1, Phase).SetEase(Ease.Linear))
            .Append(_star.Node.ScaleTo(FadingStar, Phase).SetEase(Ease.Linear))
            .Join(_star.FadeTo(0, Phase).SetEase(Ease.Linear))
            .Join(_shine.FadeTo(0, Phase).SetEase(Ease.Linear));
        _sequence.SetLoops(-1).For(this);
    }
}
