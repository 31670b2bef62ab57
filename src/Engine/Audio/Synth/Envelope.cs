namespace Korvalith.Engine.Audio.Synth;

/// <summary>How loud a note is over time. A layer without sustain is struck and rings out, however short the note.</summary>
internal readonly struct Envelope(Layer layer, float held)
{
    public float Length { get; } = layer.Sustain == 0
        ? layer.Attack + layer.Decay
        : Math.Max(held, layer.Attack) + layer.Release;

    public float At(float seconds)
    {
        if (seconds >= Length)
        {
            return 0;
        }

        if (layer.Sustain == 0 || seconds <= held)
        {
            return Sounding(seconds);
        }

        return Sounding(held) * MathF.Exp(-SynthRenderer.SixtyDecibels * (seconds - held) / layer.Release);
    }

    private float Sounding(float seconds)
    {
        if (seconds < layer.Attack)
        {
            return seconds / layer.Attack;
        }

        var fall = MathF.Exp(-SynthRenderer.SixtyDecibels * (seconds - layer.Attack) / layer.Decay);
        return layer.Sustain + (1 - layer.Sustain) * fall;
    }
}
