/*
 * Joins the darkening fader, the talking figure and the two pointers into one overlay, driven by
 * TutorialViewController. ShowText and ShowMask may come in either order, so both place the talk
 * again from _hints, the places last shown. ShowMask also picks the target, which Update follows
 * every frame because it may move. Taps on the fader, and a target lost for too long, go back to
 * the lesson as signals.
 */
using System.Numerics;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui;
using Korvalith.Game.Ui.Windows;
using R3;

namespace Korvalith.Game.Tutorial.Overlay;

/// <summary>The overlay of the lessons: light on what matters, somebody who explains it, and a pointer to what to touch.</summary>
[AttributeViewType(ViewType.Tutorial)]
public sealed class TutorialPresenter : BaseView, IUpdated
{
    private const float ActivityDuration = 0.4f;
    private const float Darkness = 0.62f;

    // Enough for a window to close and the next to open; then the player would look for a button that isn't there.
    private const float LongestSearch = 3;

    private TutorialFaderView _fader = null!;
    private TutorialTalkView _talk = null!;
    private TutorialHintArrowView _arrow = null!;
    private TutorialFingerTapView _finger = null!;
    private CanvasGroup _canvasGroup = null!;
    private SignalBus _signals = null!;
    private Node[] _hints = [];
    private Node? _target;
    private Tween? _fade;
    private float _searched;

    public override ViewLayer ViewLayer => ViewLayer.Tutorial;

    [Inject]
    public void Construct(SignalBus signals)
    {
        _signals = signals;
        Life.Add(Stage.Pointers.Click(_fader.Node).Subscribe(_ => signals.Fire<TutorialSignals.TapAnywhere>()));
    }

    public override void Show()
    {
        base.Show();
        // TutorialViewController calls Show before each text and mask, so clearing here every time
        // would wipe the mask of the running lesson. BlocksInput is switched off by Hide and on
        // again below, which makes it the mark of a new lesson.
        if (!_canvasGroup.BlocksInput)
        {
            // What the last lesson pointed at has nothing to do with this one.
            _fader.Clear();
        }

        _canvasGroup.BlocksInput = true;
        Fade(1);
    }

    /// <summary>The game is the player's again at once, while the overlay still fades.</summary>
    public override void Hide()
    {
        _hints = [];
        Point(null);
        _talk.Hide();
        _canvasGroup.BlocksInput = false;
        // The view is closed only when the fade is done. A Show in the meantime kills this fade
        // through Fade and starts its own.
        Fade(0).OnComplete(base.Hide);
    }

    /// <summary>Without a text nobody speaks.</summary>
    public void ShowText(string resourceId, string text, bool waitTapIndicator)
    {
        if (text.Length == 0)
        {
            _talk.Hide();
        }
        else
        {
            // Say has to come before PlaceTalk: it settles whether the talk was already standing
            // somewhere, and by that the placing jumps or glides.
            _talk.Say(resourceId, text, waitTapIndicator);
            PlaceTalk();
        }
    }

    public void ShowMask(TutorialSignals.ShowHintArea hint)
    {
        _hints = hint.Hints;
        _fader.Show(hint.Hints, hint.InteractableAreas);
        PlaceTalk();
        Point(hint.InteractableAreas.FirstOrDefault());
        // One pointer at most, and the arrow goes first. A negative ArrowDuration still shows it,
        // without a time limit; with 0 the finger gets its turn, unless its delay is negative too.
        // Without an interactable area there is neither.
        if (_target is not null && hint.ArrowDuration != 0)
        {
            _arrow.Show(hint.ArrowDuration);
        }
        else if (_target is not null && hint.FingerDelay >= 0)
        {
            _finger.StartAnimation(hint.FingerDelay);
        }
    }

    public void Update(float seconds)
    {
        // Counts unbroken loss only: one frame with the target found sets it back to zero, so
        // short gaps between windows don't add up.
        _searched = _fader.HasLostTarget ? _searched + seconds : 0;
        if (_searched > LongestSearch)
        {
            _searched = 0;
            PlatformLog.Warning("[TutorialPresenter] what the lesson points at has gone");
            _signals.Fire<TutorialSignals.FailRequest>();
            return;
        }

        if (_target is { IsDestroyed: false })
        {
            var area = _fader.AreaOf(_target);
            _arrow.PointAt(area, Node.Rect);
            _finger.Node.LocalPosition = new Vector3(area.Center, 0);
        }

    }

    // What fills the screen can't be kept clear.
    private void PlaceTalk()
    {
        var screen = Node.Rect;
        // Places of three quarters of the screen or more are left out. On 1080 x 1920 the limit is
        // 1,555,200: an area of 1080 x 1500 is ignored, one of 1080 x 1400 still pushes the talk
        // away.
        _talk.KeepClearOf(_hints.Select(_fader.AreaOf).Where(area => area.Width * area.Height < screen.Width * screen.Height * 0.75f), screen);
    }

    private void Point(Node? target)
    {
        _target = target;
        _arrow.Hide();
        _finger.StopAnimation();
    }

    private Tween Fade(float alpha)
    {
        _fade?.Kill();
        return _fade = _canvasGroup.FadeTo(alpha, ActivityDuration);
    }

    [Template]
    private static Node Template()
    {
        var view = new TutorialPresenter { _fader = new TutorialFaderView { Color = Palette.Night.WithAlpha(Darkness) } };
        return new Node("Lesson").Fill().With(new CanvasGroup { Alpha = 0 }, view).Out(out view._canvasGroup).Holding(
            new Node("Fader").Fill().With(view._fader),
            TutorialHintArrowView.Build().Out(out view._arrow),
            TutorialFingerTapView.Build().Out(out view._finger),
            TutorialTalkView.Build().Out(out view._talk));
    }
}
