namespace Korvalith.Engine.Audio.Synth;

/// <summary>Random numbers that come out the same on every machine.</summary>
internal struct NoiseSource(uint seed)
{
    private uint _state = (seed + 1) * 2654435769u | 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }

    public bool Chance(float probability) => Next() > 1 - 2 * probability;
}
