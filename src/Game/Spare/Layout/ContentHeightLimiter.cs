/*
 * Watches the node's height in each layout phase while enabled, and once it passes the limit,
 * switches content fitting off and pins the height. Disabling ends the watch and switches fitting
 * on again.
 */
using System.Numerics;
using Korvalith.Engine.Layout;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Layout;

/// <summary>Stops a node that grows with its content at a height, until it is shown again.</summary>
public sealed class ContentHeightLimiter(float limitHeight) : Component
{
    private IDisposable? _check;

    /// <summary>
    /// A limit of zero or less means no limit, so nothing is watched.
    /// </summary>
    protected override void OnEnabled() => _check = limitHeight > 0 ? Stage.On(FramePhase.Layout, _ => Limit()) : null;

    protected override void OnDisabled()
    {
        _check?.Dispose();
        SetFitting(true);
    }

    private void Limit()
    {
        // Settles the layout first, as the height read below must already reflect the present
        // content.
        Stage.SettleLayout();
        // Once fitting is off this no longer holds, so the height is pinned a single time per
        // showing.
        if (Node.SizeDelta.Y > limitHeight && Node.Need<FitContent>().Enabled)
        {
            SetFitting(false);
            Node.SizeDelta = new Vector2(Node.SizeDelta.X, limitHeight);
        }
    }

    private void SetFitting(bool enabled)
    {
        foreach (var fitting in Node.AllInChildren<FitContent>(inactive: true))
        {
            fitting.Enabled = enabled;
        }
    }
}
