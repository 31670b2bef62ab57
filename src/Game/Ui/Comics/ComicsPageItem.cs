/*
 * Plays one comic page: it fades in, then its frames appear in order, and then it waits for a tap
 * or fades out by itself. StartPageFlow builds that sequence, while Handle lets a tap cut it short
 * or finish the page. Both ways end in Finish, which hides the page and calls the callback given
 * at the start. DoReset has to come before StartPageFlow, which clears neither _isSkipped nor the
 * alphas of page and frames.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Comics;

/// <summary>A page of a comic. A tap shows all of it at once, the next one turns it.</summary>
public sealed class ComicsPageItem : Component, IPointerTarget
{
    private const float Spacing = 20;
    private const float Foot = 90;
    private const float Rim = 120;

    private CanvasGroup _canvasGroup = null!;
    private ComicsFrameItem[] _framesList = [];
    private Action? _onPageFinish;
    private Sequence? _sequence;
    /// <summary>
    /// Both timer and flag: while it is not null taps are ignored, and its own last step sets it
    /// back to null.
    /// </summary>
    private Sequence? _deafness;
    /// <summary>
    /// True once the whole page is in view, whether a tap or the end of the sequence brought that
    /// about; the next tap then finishes the page.
    /// </summary>
    private bool _isSkipped;

    public float FadeInTime { get; init; } = 0.3f;

    public float FadeOutTime { get; init; } = 0.3f;

    /// <summary>How long taps are meant for what was there before.</summary>
    public float DeafTime { get; set; }

    public bool IsWaitingForTapToContinue { get; init; } = true;

    public void StartPageFlow(Action onPageFinish)
    {
        _onPageFinish = onPageFinish;
        Node.SetActive(true);
        _sequence?.Kill();
        _deafness?.Kill();
        // With a DeafTime of 0 the page listens to taps from the start.
        _deafness = DeafTime > 0 ? Tweens.Sequence().Wait(DeafTime).Call(() => _deafness = null) : null;
        _sequence = Tweens.Sequence().Append(_canvasGroup.FadeTo(1, FadeInTime));
        foreach (var frame in _framesList)
        {
            _sequence.Append(frame.GetAnimSequence());
        }

        if (IsWaitingForTapToContinue)
        {
            _sequence.Call(() => _isSkipped = true);
        }
        else
        {
            _sequence.Append(_canvasGroup.FadeTo(0, FadeOutTime)).Call(Finish);
        }
    }

    public void DoReset()
    {
        _sequence?.Kill();
        _isSkipped = false;
        _canvasGroup.Alpha = 0;
        Array.ForEach(_framesList, frame => frame.DoReset());
        Node.SetActive(false);
    }

    bool IPointerTarget.Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Click;

    void IPointerTarget.Handle(in PointerEvent pointer)
    {
        // Taps in this time are dropped, not saved up for later.
        if (_deafness is not null)
        {
            return;
        }

        if (_isSkipped)
        {
            Finish();
        }
        else
        {
            ShowPageImmediately();
        }
    }

    /// <param name="frames">From top to bottom, as they are read.</param>
    public static Node Build(params ReadOnlySpan<Node> frames)
    {
        var items = new ComicsFrameItem[frames.Length];
        for (var i = 0; i < items.Length; i++)
        {
            items[i] = frames[i].Need<ComicsFrameItem>();
        }

        // A short page grows on a broad screen.
        var paper = new Node("Paper").FitAll();
        // The height is that of the frames with their spacing, plus foot and rim, capped at the
        // reference height. Three frames of 744 come to 3 * (744 + 20) + 90 + 120 = 2502 before
        // the cap.
        paper.Size = new Vector2(CanvasScaler.UsualReference.X, MathF.Min(CanvasScaler.UsualReference.Y, frames.ToArray().Sum(frame => frame.Size.Y + Spacing) + Foot + Rim));
        return new Node("Page") { Components = { new CanvasGroup(), new TouchArea() } }.Fill()
            .Holding(paper.Holding(
                new Node("Frames") { Components = { new ColumnLayout { Spacing = Spacing, Align = new Vector2(0.5f) } } }.Fill(0, Foot, 0, 0).Holding(frames)))
            .Out(out CanvasGroup group)
            .With(new ComicsPageItem { _canvasGroup = group, _framesList = items });
    }

    private void ShowPageImmediately()
    {
        // The sequence must stop first, or its remaining fades would go on changing the alphas set
        // here.
        _sequence?.Kill();
        _canvasGroup.Alpha = 1;
        Array.ForEach(_framesList, frame => frame.ShowFrameImmediately());
        _isSkipped = true;
    }

    private void Finish()
    {
        _sequence?.Kill();
        // The page is hidden before the callback, which may start the next page or close the comic
        // at once.
        Node.SetActive(false);
        _onPageFinish?.Invoke();
    }
}
