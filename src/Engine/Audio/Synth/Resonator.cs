namespace Korvalith.Engine.Audio.Synth;

/// <summary>A hollow that rings at one frequency.</summary>
internal struct Resonator
{
    private float _loss;
    private float _near;
    private float _far;
    private float _last;
    private float _beforeLast;

    public void Tune(float hertz, float width)
    {
        var ring = MathF.Exp(-MathF.PI * width / SynthRenderer.SampleRate);
        _loss = 1 - ring;
        _near = 2 * ring * MathF.Cos(MathF.Tau * hertz / SynthRenderer.SampleRate);
        _far = -ring * ring;
    }

    /// <summary>Lets everything below the resonance through as well, as a mouth does.</summary>
    public float Next(float input)
    {
        var output = (1 - _near - _far) * input + _near * _last + _far * _beforeLast;
        _beforeLast = _last;
        return _last = output;
    }

    /// <summary>Lets only the resonance through.</summary>
    public float NextBand(float input)
    {
        var beforeLast = _beforeLast;
        var output = _loss * input + _near * _last + _far * beforeLast;
        _beforeLast = _last;
        _last = output;
        return output - beforeLast;
    }
}
