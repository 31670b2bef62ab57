/*
 * Renders scores of one line with `SynthRenderer` and examines the samples themselves. `Write`
 * builds the score around a patch and a line of notation, and `Render` makes a new renderer for
 * each call, so nothing carries over between two renderings. The tests cover repeatability, the
 * seam of a loop, pitch and the refusal of bad notation.
 */
using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;

namespace Korvalith.Engine.Tests.Audio;

public class SynthRendererTests
{
    private static readonly Dictionary<string, Patch> Patches = new()
    {
        ["glass"] = new Patch { Layers = [new Layer { Decay = 1.5f }] },
        ["breath"] = new Patch { Layers = [new Layer { Wave = Wave.Noise, Decay = 0.3f }] },
    };

    [Fact]
    public void The_same_score_gives_the_same_samples()
    {
        // Noise is the wave most likely to differ between runs, so it is the one compared.
        var score = Write("breath", "xoxX", loops: false);

        Assert.Equal(Render(score).ReadAll(), Render(score).ReadAll());
    }

    [Fact]
    public void What_rings_past_the_end_of_a_loop_is_heard_at_its_start()
    {
        // The only note stands on the last of four steps and decays over 1.5, so its tail has to
        // run past the end.
        var once = Render(Write("glass", ". . . a4", loops: true)).ReadAll();
        var twice = Render(Write("glass", ". . . a4 | . . . a4", loops: true)).ReadAll();

        Assert.Equal(2 * once.Length, twice.Length);
        Assert.True(once.Take(4000).Max() > 500, "nothing rings over the seam");
        // The same bar written twice must equal the short loop played twice. A difference of 8
        // leaves room for rounding.
        for (var i = 0; i < twice.Length; i++)
            Assert.InRange(twice[i] - once[i % once.Length], -8, 8);
    }

    [Theory]
    [InlineData("a4", 440)]
    [InlineData("c4", 261.63)]
    [InlineData("eb5", 622.25)]
    [InlineData("f#2", 92.5)]
    public void A_written_note_sounds_at_its_pitch(string note, double hertz)
    {
        var clip = Render(Write("glass", note, loops: false));

        // Samples alternate between two channels; taking the even ones gives one channel, and
        // `SampleRate` of them make one second.
        var second = clip.ReadAll().Where((_, i) => i % 2 == 0).Take(clip.SampleRate).ToArray();
        // Each wave rises through zero once, so the crossings in one second are the pitch in
        // hertz: about 440 for a4.
        var waves = second.Zip(second.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
        Assert.InRange(waves, hertz - 2, hertz + 2);
    }

    [Theory]
    [InlineData("h4")]
    [InlineData("a")]
    [InlineData("Cmaj9")]
    [InlineData("- a4")]
    public void Notation_that_makes_no_sense_is_refused(string line) =>
        Assert.Throws<FormatException>(() => Render(Write("glass", line, loops: false)));

    private static Clip Render(Score score) => new SynthRenderer(Patches).Render("test", score);

    /// <summary>
    /// Room and echo are on in each score, so the seam of a loop is tested with their tails as
    /// well.
    /// </summary>
    private static Score Write(string patch, string line, bool loops) => new()
    {
        Loops = loops,
        Loudness = -12,
        Tracks = new Dictionary<string, Track> { ["part"] = new() { Patch = patch, Room = 0.3f, Echo = 0.3f } },
        Sections = new Dictionary<string, IReadOnlyDictionary<string, string>>
        {
            ["all"] = new Dictionary<string, string> { ["part"] = line },
        },
    };
}
