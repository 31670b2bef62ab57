/*
 * Renders each score in the content folder with the real patches and checks that its loudest
 * sample lies between two limits. `FindContent` locates the folder, `FindPeak` renders one file,
 * and `Hurry` shortens the patches for looping scores. The files are rendered in parallel and
 * share only the patches, which are read once beforehand.
 */
using System.Collections.Concurrent;
using Korvalith.Engine.Audio.Synth;

namespace Korvalith.Engine.Tests.Audio;

public class AudioContentTests
{
    /// <summary>
    /// Of a 16-bit full scale of 32,768 this is about 0.891, or -1 dB.
    /// </summary>
    private const int OneDecibelBelowFull = 29200;
    private const int Silence = 3000;

    /// <summary>Whole songs are played this much faster, to be heard in a few seconds.</summary>
    private const int Haste = 16;

    private static readonly string AudioFolder = Path.Combine(FindContent(), "audio");

    [Fact]
    public void Every_sound_can_be_heard_and_none_is_too_loud()
    {
        var patches = ScoreReader.ReadPatches(File.ReadAllBytes(Path.Combine(AudioFolder, "patches.json")));
        // Only subfolders are searched, so `patches.json`, which lies beside them, is not taken
        // for a score.
        var scores = Directory.EnumerateDirectories(AudioFolder).SelectMany(Directory.EnumerateFiles).ToList();

        // Without buffering each worker takes one file at a time, so short sounds don't queue
        // behind a long song.
        var peaks = Partitioner.Create(scores, EnumerablePartitionerOptions.NoBuffering).AsParallel().Select(file => (file, Peak: FindPeak(patches, file))).ToList();

        // With no files at all the next check would pass without testing anything.
        Assert.NotEmpty(peaks);
        Assert.DoesNotContain(peaks, sound => sound.Peak is < Silence or > OneDecibelBelowFull);
    }

    private static int FindPeak(IReadOnlyDictionary<string, Patch> patches, string file)
    {
        var score = ScoreReader.ReadScore(File.ReadAllBytes(file));
        var clip = score.Loops
            ? new SynthRenderer(patches.ToDictionary(patch => patch.Key, patch => Hurry(patch.Value))).Render(file, score with { Tempo = score.Tempo * Haste })
            : new SynthRenderer(patches).Render(file, score);
        // Widened to int first, because `Math.Abs` throws for a short of -32,768.
        return clip.ReadAll().Max(sample => Math.Abs((int)sample));
    }

    /// <summary>
    /// Notes that come 16 times as fast must also fade 16 times as fast, or far more of them would
    /// overlap and raise the peak.
    /// </summary>
    private static Patch Hurry(Patch patch) =>
        patch with { Layers = [.. patch.Layers.Select(layer => layer with { Decay = layer.Decay / Haste, Release = layer.Release / Haste })] };

    private static string FindContent()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("content");
        return Path.Combine(folder, "content");
    }
}
