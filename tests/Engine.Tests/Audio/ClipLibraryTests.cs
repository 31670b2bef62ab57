/*
 * Tests how `ClipLibrary` finds scores, renders them and keeps the results in a cache folder. Each
 * test works in a temporary folder with one patch and one short score, written by the constructor
 * and removed by `Dispose`. A later start of the program is played by a new library over the same
 * folders, so whatever it knows of earlier work must come from the files in `Cache`.
 */
using Korvalith.Engine.Audio.Synth;

namespace Korvalith.Engine.Tests.Audio;

public sealed class ClipLibraryTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("clips").FullName;

    public ClipLibraryTests()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "audio", "Sound"));
        // A single layer with a short decay keeps the rendering quick.
        File.WriteAllText(Path.Combine(_folder, "audio", "patches.json"), """{ "ping": { "layers": [ { "decay": 0.1 } ] } }""");
        WriteScore("a4");
    }

    private string Cache => Path.Combine(_folder, "cache");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public async Task Finds_its_sounds_and_nothing_else()
    {
        var library = new ClipLibrary(_folder, Cache);

        // The list holds the score alone: `patches.json` lies in the audio folder too but is no
        // sound.
        Assert.Equal(["Audio/Sound/ping"], library.Paths);
        Assert.Equal("ping", (await library.PrepareAsync("Audio/Sound/ping"))?.Name);
        Assert.Null(await library.PrepareAsync("Audio/Sound/pong"));
        Assert.Null(library.Load("patches"));
    }

    [Fact]
    public void A_later_start_reads_the_kept_sound_until_the_score_changes()
    {
        var rendered = new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!;
        var kept = Assert.Single(Directory.GetFiles(Cache));
        var written = File.GetLastWriteTimeUtc(kept);

        Assert.Equal(rendered.ReadAll(), new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!.ReadAll());
        // An unchanged write time shows that the second library read the file and did not render
        // it again.
        Assert.Equal(written, File.GetLastWriteTimeUtc(kept));

        // A leftover for the same sound under another name. After the score changes, a single file
        // may remain, and it is neither this one nor the first.
        File.WriteAllText(Path.Combine(Cache, "Audio-Sound-ping=of an earlier version.pcm"), "");
        WriteScore("a5");
        Assert.NotEqual(rendered.ReadAll(), new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!.ReadAll());
        Assert.NotEqual(kept, Assert.Single(Directory.GetFiles(Cache)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void A_sound_that_was_cut_short_is_rendered_anew(int length)
    {
        var whole = new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!.ReadAll();
        // The block closes the file before the next library opens it.
        using (var kept = File.OpenWrite(Assert.Single(Directory.GetFiles(Cache))))
        {
            kept.SetLength(length);
        }

        Assert.Equal(whole, new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!.ReadAll());
        Assert.Single(Directory.GetFiles(Cache));
    }

    [Fact]
    public async Task An_effect_does_not_wait_for_a_song()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "audio", "Music"));
        // 100,000 notes make the rendering long enough for the effects to be loaded meanwhile.
        WriteScore(string.Join(' ', Enumerable.Repeat("a4", 100_000)), "Music/song");
        var library = new ClipLibrary(_folder, Cache);
        var song = Task.Run(() => library.Load("Audio/Music/song"), TestContext.Current.CancellationToken);

        // The first ones may come before the song has begun.
        var effects = 0;
        // Each round needs a new sound, since one already rendered could come from the cache. The
        // loop also stops when the song is done, which the check below then reports.
        for (; effects < 3 && !song.IsCompleted; effects++)
        {
            WriteScore("b4", $"Sound/pong{effects}");
            library.Load($"Audio/Sound/pong{effects}");
        }

        Assert.False(song.IsCompleted);
        // Waits for the song, so that `Dispose` doesn't delete the folder while it is still being
        // rendered.
        await song;
    }

    [Fact]
    public void A_cache_that_is_emptied_during_play_leaves_silence()
    {
        var clip = new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping")!;
        Assert.Contains(clip.ReadAll(), sample => sample != 0);
        // The clip has been read once, yet its samples come from the cache file again at each
        // reading; without the file they must be zero and not an exception.
        Directory.Delete(Cache, recursive: true);
        Assert.DoesNotContain(clip.ReadAll(), sample => sample != 0);
    }

    [Fact]
    public void Plays_on_when_nothing_can_be_kept()
    {
        // A file of this name keeps the cache folder from being created, so the clip has to come
        // without being stored.
        File.WriteAllText(Cache, "a file where the folder should be");

        Assert.NotNull(new ClipLibrary(_folder, Cache).Load("Audio/Sound/ping"));
    }

    /// <summary>
    /// Writes a score of one track and one section. The default path replaces the score of "ping",
    /// which is how a test changes it.
    /// </summary>
    private void WriteScore(string notes, string sound = "Sound/ping") => File.WriteAllText(
        Path.Combine(_folder, "audio", sound + ".json"),
        $$"""{ "tracks": { "t": { "patch": "ping" } }, "sections": { "s": { "t": "{{notes}}" } } }""");
}
