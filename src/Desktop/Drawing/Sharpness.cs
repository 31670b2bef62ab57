namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Decides at which scale a picture or letter is rasterised. What stands still gets exactly the scale at which it is shown; what is
/// growing or shrinking makes do with a few scales, each twice the last, since drawing every size anew would cost more than anyone
/// could see.
/// </summary>
internal sealed class Sharpness
{
    private readonly Dictionary<float, (long First, long Last)> _seen = [];
    private readonly List<float> _gone = [];
    private long _frame;
    private (int Width, int Height) _window;
    private long _windowSince;

    /// <summary>Pixels in a canvas unit when nothing is scaled.</summary>
    public float Natural { get; private set; }

    /// <summary>For how many frames a scale must last before it counts as still.</summary>
    public int Patience { get; set; } = 10;

    public void NextFrame()
    {
        _frame++;
        foreach (var (scale, life) in _seen)
        {
            if (life.Last < _frame - 1)
            {
                _gone.Add(scale);
            }
        }

        foreach (var scale in _gone)
        {
            _seen.Remove(scale);
        }

        _gone.Clear();
    }

    /// <summary>Whether the window is being resized by hand, so that whatever it stretches has another size in every frame.</summary>
    public bool IsResizing => Natural > 0 && _frame - _windowSince < Patience;

    /// <summary>Takes over the window's scale, though not before a resizing by hand has come to rest. True when all rasters are outdated.</summary>
    public bool Follow(int width, int height, float scale)
    {
        if ((width, height) != _window)
        {
            (_window, _windowSince) = ((width, height), Natural > 0 ? _frame : _frame - Patience);
        }

        if (scale == Natural || IsResizing)
        {
            return false;
        }

        Natural = scale;
        return true;
    }

    public float For(float shown)
    {
        if (MathF.Abs((shown / Natural) - 1) < 0.002f)
        {
            return Natural;
        }

        var first = _seen.TryGetValue(shown, out var life) ? life.First : _frame;
        _seen[shown] = (first, _frame);
        if (_frame - first >= Patience)
        {
            return shown;
        }

        // What has no size yet is about to grow to its natural one.
        if (shown == 0)
        {
            return Natural;
        }

        // Half a step too coarse is not seen in motion, while the next finer raster costs four times as much. Small ones cost little; and
        // shrunk by more than one step, a raster would lose pixels, so that small people would look coarse.
        var steps = MathF.Log2(shown / Natural);
        return Natural * MathF.Pow(2, MathF.Ceiling(steps > 0 ? steps - 0.5f : steps));
    }
}
