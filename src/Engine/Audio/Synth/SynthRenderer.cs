namespace Korvalith.Engine.Audio.Synth;

/// <summary>
/// Turns a score into sound. The same score always gives the same samples. The innermost loops ask to be optimised at once:
/// while a program starts, the runtime puts that off until the first song is over.
/// </summary>
public sealed class SynthRenderer(IReadOnlyDictionary<string, Patch> patches, Scratch? scratch = null)
{
    public const int SampleRate = 44100;

    /// <summary>Natural logarithm of a thousand: a fall that the ear takes for silence.</summary>
    internal const float SixtyDecibels = 6.9f;

    private const float LongestTail = 3;

    private readonly Scratch _scratch = scratch ?? new Scratch();

    public Clip Render(string name, Score score) =>
        new(name, Mastering.Finish(MixDown(name, score), score.Loudness), SampleRate, 2);

    internal Mix MixDown(string name, Score score)
    {
        var parts = score.Tracks.ToDictionary(track => track.Key, track => new List<PlayedNote>());
        var seconds = Arrange(score, parts);
        _scratch.Begin();
        var mix = new Mix((int)Math.Round((seconds + (score.Loops ? 0 : LongestTail)) * SampleRate), score.Loops, _scratch);
        var pump = score.PumpedBy == null ? null : TracePump(mix, parts[score.PumpedBy]);

        foreach (var (trackName, track) in score.Tracks)
        {
            var patch = patches.GetValueOrDefault(track.Patch) ?? throw new FormatException($"{name}: there is no patch \"{track.Patch}\".");
            parts[trackName].ForEach(new NotePlayer(mix, track, patch).Play);
            mix.AddTrack(track, pump);
        }

        if (score.Tracks.Values.Any(track => track.Echo > 0))
        {
            new EchoEffect(score.Echo, score.Tempo).AddTo(mix);
        }

        if (score.Tracks.Values.Any(track => track.Room > 0))
        {
            new RoomEffect(score.Room).AddTo(mix);
        }

        return mix;
    }

    /// <summary>Lays the sections one after another and returns the length in seconds.</summary>
    private static double Arrange(Score score, Dictionary<string, List<PlayedNote>> parts)
    {
        var notation = new Notation(score.Chords);
        var clock = new ScoreClock(score);
        var start = 0;
        foreach (var stack in score.Song ?? [.. score.Sections.Keys])
        {
            var lines = stack.Split('+').SelectMany(section => score.Sections[section]).ToList();
            var bars = lines.Max(line => Notation.CountBars(line.Value));
            foreach (var (trackName, line) in lines)
            {
                var part = parts[trackName];
                foreach (var note in notation.Read(line, bars))
                {
                    part.Add(clock.Time(note, start, score.Tracks[trackName], (uint)part.Count));
                }
            }

            start += bars * Notation.BeatsPerBar;
        }

        return clock.ToSeconds(start);
    }

    /// <summary>How far the mix is pushed down at each block: all the way at a hit, then back within a fifth of a second.</summary>
    private static float[] TracePump(Mix mix, List<PlayedNote> hits)
    {
        const int blocksToPush = 6;
        const int blocksToRecover = SampleRate / 5 / NotePlayer.BlockLength;
        var pump = new float[mix.Frames / NotePlayer.BlockLength + 1];
        foreach (var hit in hits)
        {
            var first = mix.Wrap((long)(hit.Start * SampleRate)) / NotePlayer.BlockLength;
            for (var i = 0; i < blocksToRecover; i++)
            {
                var push = hit.Velocity * Math.Min((i + 1f) / blocksToPush, 1 - (float)i / blocksToRecover);
                ref var block = ref pump[(first + i) % pump.Length];
                block = Math.Max(block, push * push);
            }
        }

        return pump;
    }
}
