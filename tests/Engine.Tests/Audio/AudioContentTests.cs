using System.Collections.Concurrent;
using Korvalith.Engine.Audio.Synth;

namespace Korvalith.Engine.Tests.Audio;

public class AudioContentTests
{
    private const int OneDecibelBelowFull = 29200;
    private const int Silence = 3000;

    private static readonly string AudioFolder = Path.Combine(FindContent(), "audio");

    [Fact]
    public void Every_sound_can_be_heard_and_none_is_too_loud()
    {
        var renderer = new SynthRenderer(ScoreReader.ReadPatches(File.ReadAllBytes(Path.Combine(AudioFolder, "patches.json"))));
        var scores = Directory.EnumerateDirectories(AudioFolder).SelectMany(Directory.EnumerateFiles).ToList();

        var peaks = Partitioner.Create(scores, EnumerablePartitionerOptions.NoBuffering).AsParallel().Select(file => (file, Peak: FindPeak(renderer, file))).ToList();

        Assert.NotEmpty(peaks);
        Assert.DoesNotContain(peaks, sound => sound.Peak is < Silence or > OneDecibelBelowFull);
    }

    private static int FindPeak(SynthRenderer renderer, string file)
    {
        const int hurry = 16; // a whole song in a few seconds
        var score = ScoreReader.ReadScore(File.ReadAllBytes(file));
        var clip = renderer.Render(file, score.Loops ? score with { Tempo = score.Tempo * hurry } : score);
        return clip.Samples.Max(sample => Math.Abs((int)sample));
    }

    private static string FindContent()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("content");
        return Path.Combine(folder, "content");
    }
}
