/*
 * Anchors its node to the screen's safe area when created, and again when a check every
 * TimeInterval seconds finds another orientation.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Presentation;

/// <summary>Keeps its node clear of notches and bars, also after the device was turned.</summary>
public sealed class SafeAreaView : Component, IUpdated
{
    private Orientation _deviceOrientation;
    private float _sinceCheck;

    public float TimeInterval { get; init; } = 0.5f;

    public void Update(float seconds)
    {
        _sinceCheck += seconds;
        if (_sinceCheck >= TimeInterval)
        {
            _sinceCheck = 0;
            if (Stage.Screen.Orientation != _deviceOrientation)
            {
                Fit();
            }
        }
    }

    protected override void OnCreated() => Fit();

    private void Fit()
    {
        var screen = Stage.Screen;
        // Remembered on each fit, so the next check does nothing until the device turns again.
        _deviceOrientation = screen.Orientation;
        var size = Stage.CanvasSize;
        // Anchors are fractions: an edge at 50 on a size of 1000 gives 0.05.
        Node.AnchorMin = screen.SafeArea.Min / size;
        Node.AnchorMax = screen.SafeArea.Max / size;
    }
}
