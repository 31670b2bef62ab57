/*
 * Two delay lines of equal length feed each other, so what mix.Echo holds is heard on the left
 * after one delay and on the right after two.
 */
namespace Korvalith.Engine.Audio.Synth;

/// <summary>Repeats that wander from side to side and grow darker.</summary>
internal sealed class EchoEffect(Echo settings, float tempo)
{
    private const float RingingSeconds = 6;
    private const float Darkness = 0.45f;

    private readonly float[] _left = new float[Delay(settings, tempo)];
    private readonly float[] _right = new float[Delay(settings, tempo)];
    private int _position;
    private float _dark;

    public void AddTo(Mix mix)
    {
        mix.Run(
            (frame, heard) =>
            {
                var left = _left[_position];
                var right = _right[_position];
                // Moves 55% of the way to the delayed right sample, a low-pass that dulls each
                // further round.
                _dark += (1 - Darkness) * (right - _dark);
                _left[_position] = mix.Echo[frame] + settings.Feedback * _dark;
                _right[_position] = left;
                _position = _position + 1 == _left.Length ? 0 : _position + 1;
                // A loop's lead-in only fills the lines.
                if (!heard)
                {
                    return;
                }

                mix.Left[frame] += left;
                mix.Right[frame] += right * 0.8f;
            },
            RingingSeconds);
    }

    /// <summary>
    /// One beat at tempo 120 gives half a second of frames.
    /// </summary>
    private static int Delay(Echo settings, float tempo) => (int)(settings.Beats * 60 / tempo * SynthRenderer.SampleRate);
}
