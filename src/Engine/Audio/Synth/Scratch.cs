namespace Korvalith.Engine.Audio.Synth;

/// <summary>The working memory of one rendering, which the next one takes over: a song needs a hundred megabytes of it.</summary>
public sealed class Scratch
{
    private readonly List<float[]> _used = [];
    private readonly List<float[]> _free = [];

    /// <summary>Silence of at least this length, until the next rendering begins.</summary>
    internal float[] Take(int length)
    {
        var index = _free.FindIndex(buffer => buffer.Length >= length);
        float[] taken;
        if (index < 0)
        {
            // A larger one takes the place of one that is too small.
            if (_free.Count > 0)
            {
                _free.RemoveAt(_free.Count - 1);
            }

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

    internal void Begin()
    {
        _free.AddRange(_used);
        _used.Clear();
    }
}
