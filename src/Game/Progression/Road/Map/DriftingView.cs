using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Progression.Road.Map;

/// <summary>Goes to and fro without end, as boats and clouds do.</summary>
/// <param name="way">How far to either side.</param>
/// <param name="seconds">There and back.</param>
public sealed class DriftingView(Vector2 way, float seconds) : Component, IUpdated
{
    private Vector2? _home;
    private float _time;

    public void Update(float passed)
    {
        var home = _home ??= Node.AnchoredPosition;
        _time = (_time + passed) % seconds;
        Node.AnchoredPosition = home + (way * MathF.Sin(_time / seconds * MathF.Tau));
    }
}
