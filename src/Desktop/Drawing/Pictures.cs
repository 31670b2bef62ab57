using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Drawing;
using Korvalith.Engine.Geometry;
using Microsoft.Xna.Framework.Graphics;

namespace Korvalith.Desktop.Drawing;

/// <summary>
/// Sprites as pixels: each is drawn once per size in which it is shown. Workers do that; a frame waits for them only so long that
/// nobody sees it stop, and shows what comes later in one of the next.
/// </summary>
internal sealed class Pictures(string folder, Atlas atlas)
{
    private const int Largest = 4096;

    // What a frame may spend on taking over finished pictures, and on waiting for the others.
    private static readonly TimeSpan TakingTime = TimeSpan.FromMilliseconds(12);
    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(15);

    // Frames, not seconds: a minimised window draws none and must find everything again.
    private const int BetweenCleanings = 60;
    private const int LongestUnasked = 900;
    private const int LongestUnaskedInNeed = 30;

    private readonly Drawings _drawings = new(folder);
    private readonly Dictionary<Sprite, List<Size>> _regions = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<(Sprite Sprite, int Width, int Height), Task<Raster?>> _coming = [];

    private Sprite? _shownSprite;
    private Region _shown;
    private TimeSpan _spent;
    private long _frame;
    private bool _isSecondTry;
    private bool _isLacking;

    /// <summary>Whether the running frame must have all its pictures, however long they take.</summary>
    public bool IsComplete { get; set; }

    /// <summary>Nothing is being drawn by the workers.</summary>
    public bool IsIdle { get; private set; }

    /// <summary>Lets a part of a texture be drawn like any picture, in place of the one shown before.</summary>
    public Sprite Show(Texture2D texture, Rect part, Vector2 size)
    {
        _shown = new Region(texture, texture.Width, texture.Height, Vector2.Zero, Vector2.One).Part(part);
        return _shownSprite = new Sprite("snapshot", size);
    }

    /// <summary>Takes over what the workers have finished.</summary>
    public void NextFrame()
    {
        var start = Stopwatch.GetTimestamp();
        IsIdle = true;
        foreach (var (key, raster) in _coming)
        {
            IsIdle &= raster.IsCompleted;
            if (raster is { IsCompletedSuccessfully: true, Result: { } pixels } && Stopwatch.GetElapsedTime(start) < TakingTime / 3)
            {
                Keep(key.Sprite, pixels);
                _coming.Remove(key);
            }
        }

        if (++_frame % BetweenCleanings == 0)
        {
            ForgetUnasked(LongestUnasked);
        }

        _spent = Stopwatch.GetElapsedTime(start) + (_isSecondTry ? _spent : TimeSpan.Zero);
        _isLacking = _isSecondTry = false;
    }

    /// <summary>Waits a little for what the frame lacked. True when it is worth being painted again.</summary>
    public bool CatchUp() => _isSecondTry = _isLacking && _spent < TakingTime
        && (Task.WaitAll([.. _coming.Values], Patience) || _coming.Values.Any(raster => raster.IsCompleted));

    /// <summary>The picture in this size, or what comes closest to it while it is being drawn.</summary>
    public Region? Find(Sprite sprite, Vector2 pixels)
    {
        if (ReferenceEquals(sprite, _shownSprite))
        {
            return _shown;
        }

        var (width, height) = Round(pixels);
        return FindExact(sprite, pixels) ?? Await(sprite, width, height) ?? FindNear(sprite, pixels);
    }

    /// <summary>What there is of a picture already, in the size that comes closest.</summary>
    public Region? FindNear(Sprite sprite, Vector2 pixels)
    {
        Size? nearest = null;
        if (_regions.TryGetValue(sprite, out var sizes))
        {
            foreach (var size in sizes)
            {
                if (nearest is null || MathF.Abs(size.Region.Width - pixels.X) < MathF.Abs(nearest.Region.Width - pixels.X))
                {
                    nearest = size;
                }
            }
        }

        return nearest?.AskedIn(_frame);
    }

    /// <summary>Has a picture drawn that will be wanted later.</summary>
    public void Prepare(Sprite sprite, Vector2 pixels)
    {
        if (FindExact(sprite, pixels) is null)
        {
            var (width, height) = Round(pixels);
            Order(sprite, width, height);
        }
    }

    /// <summary>Makes room by forgetting all large pictures that aren't seen just now.</summary>
    public void MakeRoom() => ForgetUnasked(LongestUnaskedInNeed);

    public void Clear()
    {
        _regions.Clear();
        foreach (var raster in _coming.Values)
        {
            raster.ContinueWith(late => late.Result?.Dispose(), TaskScheduler.Default);
        }

        _coming.Clear();
    }

    private static (int Width, int Height) Round(Vector2 pixels) =>
        (Math.Clamp((int)MathF.Round(pixels.X), 1, Largest), Math.Clamp((int)MathF.Round(pixels.Y), 1, Largest));

    /// <summary>The picture in just this size, if it has been drawn.</summary>
    public Region? FindExact(Sprite sprite, Vector2 pixels)
    {
        var (width, height) = Round(pixels);
        if (_regions.TryGetValue(sprite, out var sizes))
        {
            foreach (var size in sizes)
            {
                if (size.Region.Width == width && size.Region.Height == height)
                {
                    return size.AskedIn(_frame);
                }
            }
        }

        return null;
    }

    private Region? Await(Sprite sprite, int width, int height)
    {
        var raster = Order(sprite, width, height);
        var start = Stopwatch.GetTimestamp();
        if (IsComplete)
        {
            raster.Wait();
        }
        else if (!raster.IsCompleted || _spent >= TakingTime)
        {
            _isLacking = true;
            return null;
        }

        Region? region = null;
        if (raster.Result is { } pixels)
        {
            region = Keep(sprite, pixels);
            _coming.Remove((sprite, width, height));
        }

        _spent += Stopwatch.GetElapsedTime(start);
        return region;
    }

    private Task<Raster?> Order(Sprite sprite, int width, int height)
    {
        if (!_coming.TryGetValue((sprite, width, height), out var raster))
        {
            _coming[(sprite, width, height)] = raster = Task.Run(() => _drawings.Draw(sprite.Path, width, height));
            IsIdle = false;
        }

        return raster;
    }

    // A zoom leaves large pictures behind in each size in which they rested.
    private void ForgetUnasked(int longest)
    {
        foreach (var sizes in _regions.Values)
        {
            for (var i = sizes.Count - 1; i >= 0; i--)
            {
                if (_frame - sizes[i].LastAsked > longest && Atlas.IsAlone(sizes[i].Region))
                {
                    atlas.Forget(sizes[i].Region);
                    sizes.RemoveAt(i);
                }
            }
        }
    }

    private Region Keep(Sprite sprite, Raster raster)
    {
        if (!_regions.TryGetValue(sprite, out var sizes))
        {
            _regions[sprite] = sizes = [];
        }

        using (raster)
        {
            var region = atlas.Add(raster);
            sizes.Add(new Size(region) { LastAsked = _frame });
            return region;
        }
    }

    /// <summary>A picture in one of its sizes.</summary>
    private sealed class Size(Region region)
    {
        public Region Region => region;

        public long LastAsked { get; set; }

        public Region AskedIn(long frame)
        {
            LastAsked = frame;
            return region;
        }
    }
}
