using System.Runtime.CompilerServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>A burst of noise that runs round a loop as long as one wave and grows duller with every round.</summary>
internal sealed class PluckedString
{
    private const float Loss = 0.996f;

    private readonly float[] _loop;
    private int _write;
    private float _last;

    public PluckedString(float period, ref NoiseSource noise)
    {
        _loop = new float[(int)(period * 2) + 4];
        var length = (int)period;
        var soft = 0f;
        for (var i = 0; i < length; i++)
        {
            soft += 0.5f * (noise.Next() - soft);
            _loop[i] = soft * 2;
        }

        // A lean to one side would hum on as a constant push.
        var lean = _loop.Take(length).Sum() / length;
        for (var i = 0; i < length; i++)
        {
            _loop[i] -= lean;
        }

        _write = length;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(Span<float> block, float period)
    {
        // The averaging below holds the wave back by half a sample.
        var delay = Math.Min(period - 0.5f, _loop.Length - 2);
        var whole = (int)delay;
        var part = delay - whole;
        for (var i = 0; i < block.Length; i++)
        {
            var near = _loop[Wrap(_write - whole)];
            var far = _loop[Wrap(_write - whole - 1)];
            var sample = near + part * (far - near);
            _loop[_write] = Loss * 0.5f * (sample + _last);
            _last = sample;
            _write = Wrap(_write + 1);
            block[i] = sample;
        }
    }

    private int Wrap(int index) => index < 0 ? index + _loop.Length : index >= _loop.Length ? index - _loop.Length : index;
}
