/*
 * Keeps a label at the filled end of a bar by recomputing its position on every update, so it
 * follows the bar while that animates. Without a bound bar, before Initialize or after Clear, the
 * pin stays where it is.
 */
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Bars;

/// <summary>Rides on the end of a bar. Its anchor is the bar's left end.</summary>
public sealed class ProgressBarPinView(Label text) : Component, IUpdated
{
    private ProgressView? _progressView;

    public Vector2 Offset { get; init; }

    public bool IsInitialized => _progressView is not null;

    public void Initialize(ProgressView progressView, string? label)
    {
        _progressView = progressView;
        UpdateText(label);
        UpdateView();
    }

    public void Clear() => _progressView = null;

    public void UpdateText(string? label) => text.Text = label ?? "";

    public void UpdateView()
    {
        if (_progressView is { } bar)
        {
            // A width of 200 at 0.25 gives x = 50 before the offset.
            Node.AnchoredPosition = new Vector2(bar.FilledImage.Size.X * bar.Percent, 0) + Offset;
        }
    }

    public void Update(float seconds) => UpdateView();
}
