/*
 * Recomputes the node's anchors at each update, as fractions of the parent, from the view's size
 * and scroll position.
 */
using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Engine.Ui;

/// <summary>Shows in its parent, the track, which part of a list is in view.</summary>
public class ScrollThumb : Component, IUpdated
{
    private const float Shortest = 80;

    public ScrollView View { get; set; } = null!;

    public void Update(float seconds)
    {
        var share = Math.Min(1, View.Viewport.Size.Y / Math.Max(1, View.Content.Size.Y));
        // The share is the lower bound: 0.1 on a track 400 high gives 80 / 400 = 0.2, but 0.5
        // stays 0.5.
        var length = Math.Clamp(Shortest / Node.Parent!.Size.Y, share, 1);
        var low = (1 - length) * View.VerticalPosition;
        Node.AnchorMin = new Vector2(0, low);
        Node.AnchorMax = new Vector2(1, low + length);
        Node.SizeDelta = Vector2.Zero;
        Node.AnchoredPosition = Vector2.Zero;
        // Content that fits has share 1, and zero scale hides the thumb.
        Node.LocalScale = new Vector3(share < 1 ? 1 : 0);
    }
}
