/*
 * Shows a portrait with a speech bubble and finds it a height where it covers the least of the
 * lesson's places. Say fills and animates the two, KeepClearOf sets the position, and Hide fades
 * them out before the node goes to sleep. _speaker remembers who is on stage, so the same speaker
 * goes on without a new entrance. _isPlaced remembers whether there is a position to glide from.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Localization;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Level;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>Somebody who speaks, and steps aside from what he speaks about.</summary>
public sealed class TutorialTalkView : Component
{
    private const float Width = 1060;
    private const float Height = 470;
    private const float Rim = 30;

    private const float Entrance = 0.35f;
    private const float Exit = 0.25f;
    private const float ReadyForAnswer = 0.5f;

    private CanvasGroup _portrait = null!;
    private CanvasGroup _bubble = null!;
    private Image _face = null!;
    private LocalizationText _text = null!;
    private Node _waitTapIndicator = null!;
    private string _speaker = "";
    private bool _isPlaced;

    public void Say(string speaker, string text, bool waitTapIndicator)
    {
        // A talk that was asleep has no position the player has seen, so the next KeepClearOf puts
        // it in place at once instead of sliding it across the screen.
        _isPlaced = _isPlaced && Node.ActiveSelf;
        Node.SetActive(true);
        if (_speaker != speaker)
        {
            _speaker = speaker;
            _face.Sprite = Art.Find(speaker);
            Enter(_portrait, new Vector3(0.75f), wait: 0);
            // Must follow Enter, which kills the tweens of this node and would end the slide as
            // well. The same goes for the bubble's turn below.
            _portrait.Node.AnchoredPosition = new Vector2(-200, 0);
            _portrait.Node.MoveAnchoredTo(Vector2.Zero, Entrance).SetEase(Ease.OutSine);
        }

        _text.Id = text;
        Enter(_bubble, new Vector3(0.75f), wait: 0.1f);
        _bubble.Node.LocalEuler = new Vector3(0, 0, -10);
        _bubble.Node.RotateTo(Vector3.Zero, Entrance).SetEase(Ease.OutBack, 2).SetDelay(0.1f);
        AskForTap(waitTapIndicator);
    }

    public void Hide()
    {
        // With the speaker forgotten, a second Hide does nothing, and the next Say brings the
        // portrait in again even for the same person.
        if (_speaker.Length > 0)
        {
            _speaker = "";
            Leave(_portrait);
            Leave(_bubble).OnComplete(() => Node.SetActive(false));
        }
    }

    /// <summary>Stands low, where the thumb is, unless that would cover a place of the lesson.</summary>
    public void KeepClearOf(IEnumerable<Rect> places, Rect screen)
    {
        // Both are heights of the talk's lower edge, which is why the upper one also gives away
        // the talk's own Height.
        var low = screen.Y + GameLevel.BottomPanelHeight + Rim;
        var high = screen.Top - GameLevel.TopPanelHeight - Rim - Height;
        var taken = places.ToArray();
        // The order is the preference, since a later height wins only by covering strictly less.
        // With low -800 and high 400 it tries -800, -200, 400, -500 and 100. Without places the
        // first covers 0 and the talk stays low.
        ReadOnlySpan<float> heights = [low, (low + high) / 2, high, low + ((high - low) / 4), low + ((high - low) * 3 / 4)];
        var (best, least) = (low, float.MaxValue);
        foreach (var height in heights)
        {
            var here = new Rect(-Width / 2, height, Width, Height);
            // Adds up the overlap with each place, so where two places overlap the shared part
            // counts twice. If no height is free, the smallest sum wins.
            var covered = taken.Sum(place => here.Intersect(place) is var common ? common.Width * common.Height : 0);
            if (covered < least)
            {
                (best, least) = (height, covered);
            }
        }

        // The heights are lower edges, while the node is positioned by its middle.
        var target = new Vector3(0, best + (Height / 2), 0);
        if (!_isPlaced)
        {
            Node.LocalPosition = target;
        }
        else if (target != Node.LocalPosition)
        {
            Node.MoveLocalTo(target, Entrance);
        }

        _isPlaced = true;
    }

    internal static Node Build()
    {
        var view = new TutorialTalkView();
        return new Node("Talk").Sized(Width, Height).Asleep().With(view).Holding(
            new Node("Speaker").Sized(350, Height).BottomLeft(10).Holding(
                new Node("Portrait").Fill().With(new CanvasGroup { BlocksInput = false }).Out(out view._portrait).Holding(
                    Kit.Panel(Surface.CardGold).Sized(350, 350).Bottom(),
                    Kit.Icon(size: 400).Sized(334, 400).Bottom(22).Out(out view._face))),
            Kit.Picture("ui/bubble").Named("Bubble").Sized(730, 330).TopRight().With(new CanvasGroup { BlocksInput = false }).Out(out view._bubble).Holding(
                Kit.Text(TextLook.Name, wrap: true).Fill(44, 76, 44, 30).Out(out view._text),
                Kit.Icon("ui/hand", 92).BottomRight(14, -4).Out(out view._waitTapIndicator)));
    }

    private static void Enter(CanvasGroup group, Vector3 scale, float wait)
    {
        Tweens.KillTarget(group);
        Tweens.KillTarget(group.Node);
        (group.Alpha, group.Node.LocalScale) = (0, scale);
        group.FadeTo(1, Entrance).SetEase(Ease.OutCirc).SetDelay(wait);
        group.Node.ScaleTo(1, Entrance).SetEase(Ease.OutBack).SetDelay(wait);
    }

    private static Tween Leave(CanvasGroup group)
    {
        Tweens.KillTarget(group);
        return group.FadeTo(0, Exit);
    }

    private void AskForTap(bool waits)
    {
        // The pulse of the last line is endless and has to stop before the scale starts from zero.
        // The hand waits 0.5 s, grows for 0.2 s and only then begins to pulse, so it is in full
        // size after 0.7 s.
        Tweens.KillTarget(_waitTapIndicator);
        _waitTapIndicator.SetActive(waits);
        _waitTapIndicator.LocalScale = Vector3.Zero;
        _waitTapIndicator.ScaleTo(1, 0.2f).SetEase(Ease.OutBack).SetDelay(ReadyForAnswer)
            .OnComplete(() => _waitTapIndicator.ScaleTo(0.82f, 0.35f).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.Yoyo));
    }
}
