namespace Korvalith.Engine.Audio.Synth;

/// <summary>The working memory of one rendering, which the next one takes over: a song needs a hundred megabytes of it.</summary>
public sealed class Scratch
{
    /// <summary>Samples that are worth the time to give their memory back.</summary>
    private const long Much = 5_000_000;

    private readonly List<float[]> _used = [];
    private readonly List<float[]> _free = [];

    /// <summary>Silence of at least this length, until the next rendering begins.</summary>
    internal float[] Take(int length)
    {
        var index = _free.FindIndex(buffer => buffer.Length >= length);
        float[] taken;
        if (index < 0)
        {
            ForgetSmall();
            taken = new float[length];
        }
        else
        {
            taken = _free[index];
            _free.RemoveAt(index);
            Array.Clear(taken, 0, length);
        }

        _used.Add(taken);
        return taken;
    }

    // Larger ones take their place. Without a hint the runtime would keep both for a while.
    private void ForgetSmall()
    {
        var isMuch = _free.Sum(buffer => (long)buffer.Length) > Much;
        _free.Clear();
        if (isMuch)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        }
    }

    internal void Begin()
    {
        _free.AddRange(_used);
        _used.Clear();
    }
}
