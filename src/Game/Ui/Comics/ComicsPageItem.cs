using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Input;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Motion;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Comics;

/// <summary>A page of a comic. A tap shows all of it at once, the next one turns it.</summary>
public sealed class ComicsPageItem : Component, IPointerHandler
{
    private CanvasGroup _canvasGroup = null!;
    private ComicsFrameItem[] _framesList = [];
    private Action? _onPageFinish;
    private Sequence? _sequence;
    private Sequence? _deafness;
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

    bool IPointerHandler.Takes(in PointerEvent pointer) => pointer.Kind == PointerKind.Click;

    void IPointerHandler.Handle(in PointerEvent pointer)
    {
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

        return new Node("Page") { Components = { new CanvasGroup(), new TouchArea() } }.Fill()
            .Holding(new Node("Paper").FitAll().Holding(
                new Node("Frames") { Components = { new ColumnLayout { Spacing = 20, Align = new Vector2(0.5f) } } }.Fill(0, 90, 0, 0).Holding(frames)))
            .Out(out CanvasGroup group)
            .With(new ComicsPageItem { _canvasGroup = group, _framesList = items });
    }

    private void ShowPageImmediately()
    {
        _sequence?.Kill();
        _canvasGroup.Alpha = 1;
        Array.ForEach(_framesList, frame => frame.ShowFrameImmediately());
        _isSkipped = true;
    }

    private void Finish()
    {
        _sequence?.Kill();
        Node.SetActive(false);
        _onPageFinish?.Invoke();
    }
}
