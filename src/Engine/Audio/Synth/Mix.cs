namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// The sound being put together: what is heard directly and what is sent to the room and the echo.
/// In a loop, whatever rings past the end is heard at the start.
/// </summary>
internal sealed class Mix(int frames, bool loops)
{
    private const float PumpSmoothing = 0.01f;

    /// <summary>The track that is being played; <see cref="AddTrack"/> empties it.</summary>
    public float[] TrackLeft { get; } = new float[frames];
    public float[] TrackRight { get; } = new float[frames];

    public float[] Left { get; } = new float[frames];
    public float[] Right { get; } = new float[frames];
    public float[] Room { get; } = new float[frames];
    public float[] Echo { get; } = new float[frames];

    public int Frames => frames;
    public bool Loops => loops;

    public int Wrap(long frame) => (int)(((frame % frames) + frames) % frames);

    /// <param name="track">Says how much of it goes where.</param>
    /// <param name="pump">How far each block is pushed down, or none.</param>
    public void AddTrack(Track track, float[]? pump)
    {
        var level = MathF.Pow(10, track.Level / 20);
        var push = 0f;
        for (var frame = 0; frame < frames; frame++)
        {
            if (pump != null)
                push += PumpSmoothing * (pump[frame / NotePlayer.BlockLength] - push);
            var gain = level * (1 - track.Pump * push);
            var left = TrackLeft[frame] * gain;
            var right = TrackRight[frame] * gain;
            Left[frame] += left;
            Right[frame] += right;
            Room[frame] += (left + right) * track.Room;
            Echo[frame] += (left + right) * track.Echo;
        }

        Array.Clear(TrackLeft);
        Array.Clear(TrackRight);
    }

    /// <summary>Runs an effect over the whole sound; a loop's effect has already been ringing when the loop starts.</summary>
    public void Run(Action<int, bool> process, float ringingSeconds)
    {
        var ringing = loops ? (int)(ringingSeconds * SynthRenderer.SampleRate) : 0;
        for (var frame = -ringing; frame < 0; frame++)
            process(Wrap(frame), false);
        for (var frame = 0; frame < frames; frame++)
            process(frame, true);
    }
}
