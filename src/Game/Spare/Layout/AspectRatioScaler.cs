/*
 * Sets the node's scale from the screen's width divided by its height, moving between two
 * configured points. ApplyScale does the work and can be called directly; the three flags choose
 * whether it also runs on enabling, on starting or at every update.
 */
using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Layout;

/// <summary>Scales its node between two shapes of the screen.</summary>
public sealed class AspectRatioScaler : Component, IUpdated
{
    /// <summary>Width by height.</summary>
    public float AspectStart { get; init; }

    public float ScaleStart { get; init; } = 1;

    public float AspectEnd { get; init; }

    public float ScaleEnd { get; init; } = 1;

    public bool ScaleOnEnable { get; init; }

    public bool ScaleOnStart { get; init; }

    public bool ScaleOnUpdate { get; init; }

    public void ApplyScale()
    {
        var span = AspectEnd - AspectStart;
        // Beyond either end the scale stays at that end's value. The ends may come in falling
        // order: from 2 to 1, a ratio of 1.5 gives half. Equal ends would divide by zero, so they
        // yield ScaleStart.
        var share = span == 0 ? 0 : Math.Clamp((GetAspectRatio() - AspectStart) / span, 0, 1);
        Node.LocalScale = new Vector3(float.Lerp(ScaleStart, ScaleEnd, share));
    }

    /// <summary>
    /// The cast keeps this from being an integer division, which would turn 1080 by 1920 into 0.
    /// </summary>
    public float GetAspectRatio() => (float)Stage.Screen.Width / Stage.Screen.Height;

    public void Update(float seconds) => ApplyIf(ScaleOnUpdate);

    protected override void OnEnabled() => ApplyIf(ScaleOnEnable);

    protected override void OnStarted() => ApplyIf(ScaleOnStart);

    private void ApplyIf(bool wanted)
    {
        if (wanted)
        {
            ApplyScale();
        }
    }
}
