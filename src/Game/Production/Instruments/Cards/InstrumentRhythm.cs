using System.Numerics;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Instruments.Cards;

/// <summary>Lets an instrument hop and sway to the beat of the studio. All instruments share the beat, so the studio plays as one band.</summary>
public sealed class InstrumentRhythm : Component, IUpdated
{
    private const float Beat = 0.5f;
    private const double Loop = 60;
    private const float Hop = 9;
    private const float Squash = 0.07f;
    private const float Sway = 5;

    private bool _isPlaying;

    /// <summary>In which half of a bar the instrument leans to the left.</summary>
    public float Offset { get; set; }

    public bool IsPlaying
    {
        get => _isPlaying;
        set
        {
            _isPlaying = value;
            Pose(0, 0);
        }
    }

    public void Update(float seconds)
    {
        if (!_isPlaying)
        {
            return;
        }

        var beat = (float)(Stage.Clock.GetTimestamp() / (double)Stage.Clock.TimestampFrequency % Loop) / Beat;
        Pose(MathF.Abs(MathF.Sin(beat * MathF.PI)), MathF.Sin((beat + Offset) * MathF.PI));
    }

    private void Pose(float lift, float lean)
    {
        Node.AnchoredPosition = new Vector2(0, lift * Hop);
        Node.LocalScale = new Vector3(1 + (Squash * (0.5f - lift)), 1 - (Squash * (0.5f - lift)), 1);
        Node.LocalEuler = new Vector3(0, 0, lean * Sway);
    }
}
