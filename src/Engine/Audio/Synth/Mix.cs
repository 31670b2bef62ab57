using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// The sound being put together: what is heard directly and what is sent to the room and the echo.
/// In a loop, whatever rings past the end is heard at the start.
/// </summary>
internal sealed class Mix(int frames, bool loops, Scratch scratch)
{
    /// <summary>
    /// The track that is being played; <see cref="AddTrack"/> empties it. Its last block may run over the end.
    /// </summary>
    public float[] TrackLeft { get; } = scratch.Take(frames + NotePlayer.BlockLength);
    public float[] TrackRight { get; } = scratch.Take(frames + NotePlayer.BlockLength);

    public float[] Left { get; } = scratch.Take(frames);
    public float[] Right { get; } = scratch.Take(frames);
    public float[] Room { get; } = scratch.Take(frames);
    public float[] Echo { get; } = scratch.Take(frames);

    public int Frames => frames;
    public bool Loops => loops;

    public int Wrap(long frame) => (int)(((frame % frames) + frames) % frames);

    /// <param name="track">Says how much of it goes where.</param>
    /// <param name="pump">How far each block is pushed down, or none.</param>
    public void AddTrack(Track track, float[]? pump)
    {
        var level = MathF.Pow(10, track.Level / 20);
        FoldOverrun(TrackLeft);
        FoldOverrun(TrackRight);
        var gain = level;
        for (var start = 0; start < frames; start += NotePlayer.BlockLength)
        {
            var next = pump == null ? level : level * (1 - track.Pump * pump[start / NotePlayer.BlockLength]);
            AddBlock(new Range(start, Math.Min(start + NotePlayer.BlockLength, frames)), new Ramp(gain, (next - gain) / NotePlayer.BlockLength), track);
            gain = next;
        }

        Array.Clear(TrackLeft, 0, frames + NotePlayer.BlockLength);
        Array.Clear(TrackRight, 0, frames + NotePlayer.BlockLength);
    }

    private void AddBlock(Range block, Ramp gain, Track track)
    {
        var trackLeft = TrackLeft.AsSpan(block);
        var trackRight = TrackRight.AsSpan(block);
        AddTo(Left.AsSpan(block), trackLeft, gain);
        AddTo(Right.AsSpan(block), trackRight, gain);
        if (track.Room > 0)
        {
            AddTo(Room.AsSpan(block), trackLeft, gain.Times(track.Room));
            AddTo(Room.AsSpan(block), trackRight, gain.Times(track.Room));
        }

        if (track.Echo > 0)
        {
            AddTo(Echo.AsSpan(block), trackLeft, gain.Times(track.Echo));
            AddTo(Echo.AsSpan(block), trackRight, gain.Times(track.Echo));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void AddTo(Span<float> target, ReadOnlySpan<float> source, Ramp gain)
    {
        var lanes = MemoryMarshal.Cast<float, Vector<float>>(target);
        var sourceLanes = MemoryMarshal.Cast<float, Vector<float>>(source);
        for (var i = 0; i < lanes.Length; i++)
        {
            lanes[i] += sourceLanes[i] * gain.Lanes(i * Vector<float>.Count);
        }

        for (var i = lanes.Length * Vector<float>.Count; i < target.Length; i++)
        {
            target[i] += source[i] * gain.At(i);
        }
    }

    private void FoldOverrun(float[] track)
    {
        for (var i = 0; i < NotePlayer.BlockLength; i++)
        {
            track[i] += track[frames + i];
        }
    }

    /// <summary>Runs an effect over the whole sound; a loop's effect has already been ringing when the loop starts.</summary>
    public void Run(Action<int, bool> process, float ringingSeconds)
    {
        var ringing = loops ? (int)(ringingSeconds * SynthRenderer.SampleRate) : 0;
        for (var frame = -ringing; frame < 0; frame++)
        {
            process(Wrap(frame), false);
        }

        for (var frame = 0; frame < frames; frame++)
        {
            process(frame, true);
        }
    }
}
