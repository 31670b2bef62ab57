using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>How the game presents things that several screens show.</summary>
public sealed partial class ViewConfig
{
    public CustomButtonSettings ButtonSettings { get; } = new(Look.Normal, Look.Disabled, Look.Pressed, new Look(0, 0.3f), 1.05f, 0.08f, 0.25f);

    /// <param name="MaterialNormal">The look at rest.</param>
    /// <param name="MaterialDisabled">The look while clicks don't count.</param>
    /// <param name="MaterialPressed">The look under the finger, and of a chosen tab.</param>
    /// <param name="MaterialBlink">A flash of light.</param>
    /// <param name="ScalePressed">How far a pop leaves the size at rest.</param>
    /// <param name="TimePressed">Seconds of the pop on the press.</param>
    /// <param name="TimeUnpressed">Seconds of the pop on the release.</param>
    public sealed record CustomButtonSettings(
        Look MaterialNormal, Look MaterialDisabled, Look MaterialPressed, Look MaterialBlink, float ScalePressed, float TimePressed, float TimeUnpressed);
}
