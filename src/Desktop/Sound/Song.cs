/*
 * Streams a clip to a dynamic sound instance in pieces of one second, each read into the same
 * buffer. Open queues three pieces and then leaves the feeding to BufferNeeded, whose handler is
 * what holds on to the Song. Feed moves the read position on; a clip that doesn't loop submits
 * nothing more once its end is reached.
 */
using System.Runtime.InteropServices;
using Korvalith.Engine.Audio;
using Microsoft.Xna.Framework.Audio;

namespace Korvalith.Desktop.Sound;

/// <summary>A long clip on its way to the sound device, a second at a time and always a few ahead.</summary>
internal sealed class Song
{
    private const int PiecesAhead = 3;

    private readonly Clip _clip;
    private readonly bool _loops;
    private readonly byte[] _piece;
    private int _next;

    private Song(Clip clip, bool loops, float from)
    {
        (_clip, _loops) = (clip, loops);
        // Seconds are cut to whole frames before the channels count in, so playing starts on the
        // first channel: 1.5 s of stereo at 44100 give 66150 frames, sample 132300. A start beyond
        // the end wraps around.
        _next = (int)(from * clip.SampleRate) * clip.Channels % clip.SampleCount;
        _piece = new byte[clip.SampleRate * clip.Channels * sizeof(short)];
    }

    public static SoundEffectInstance Open(Clip clip, bool loops, float from)
    {
        var song = new Song(clip, loops, from);
        var instance = new DynamicSoundEffectInstance(clip.SampleRate, clip.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo);
        for (var i = 0; i < PiecesAhead; i++)
        {
            song.Feed(instance);
        }

        instance.BufferNeeded += (_, _) => song.Feed(instance);
        return instance;
    }

    private void Feed(DynamicSoundEffectInstance instance)
    {
        var samples = MemoryMarshal.Cast<byte, short>(_piece.AsSpan());
        var filled = 0;
        while (filled < samples.Length && _next < _clip.SampleCount)
        {
            var count = Math.Min(samples.Length - filled, _clip.SampleCount - _next);
            _clip.Read(_next, samples.Slice(filled, count));
            filled += count;
            _next += count;
            if (_loops)
            {
                // Wrapping inside the loop lets a clip's end and its new beginning share one
                // piece.
                _next %= _clip.SampleCount;
            }
        }

        if (filled > 0)
        {
            instance.SubmitBuffer(_piece, 0, filled * sizeof(short));
        }
    }
}
