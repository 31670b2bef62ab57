/*
 * Tests how `AudioSource` and `AudioMixer` keep a clip's position, without sound and without
 * waiting. `Pass` moves the fake clock, from which the position follows, and `FakeDevice` writes
 * down what it is told to do. Each test gets a fresh mixer with one source in the group "Music",
 * and compares the source's time with the clock or the device's record with the expected calls.
 */
using Korvalith.Engine.Audio;
using Microsoft.Extensions.Time.Testing;

namespace Korvalith.Engine.Tests.Audio;

public class AudioSourceTests
{
    private readonly FakeTimeProvider _clock = new();
    private readonly FakeDevice _device = new();
    private readonly AudioMixer _mixer;
    private readonly AudioSource _source;

    public AudioSourceTests()
    {
        _mixer = new AudioMixer(_device, _clock, "Music", "Sound");
        _source = _mixer.CreateSource(_mixer.FindGroup("Music"));
        // 20,000 samples on two channels are 10,000 frames, which at 1000 a second last 10
        // seconds. The times expected below rest on this length.
        _source.Clip = new Clip("song", new short[20_000], 1000, 2);
    }

    /// <summary>
    /// After 11 seconds the clip has either ended, with its time back at 0, or is 1 second into its
    /// second round.
    /// </summary>
    [Theory]
    [InlineData(false, 4, 4, true)]
    [InlineData(false, 11, 0, false)]
    [InlineData(true, 11, 1, true)]
    public void A_clip_runs_on_real_time_until_it_ends_or_loops(bool loop, double seconds, float time, bool isPlaying)
    {
        _source.Loop = loop;
        _source.Play();
        Pass(seconds);
        Assert.Equal(time, _source.Time, 3);
        Assert.Equal(isPlaying, _source.IsPlaying);
    }

    [Fact]
    public void Play_goes_on_after_a_pause_and_begins_anew_after_a_stop()
    {
        _source.Play();
        Pass(3);
        _source.Pause();
        Pass(100);
        Assert.False(_source.IsPlaying);
        _source.Play();
        Pass(1);
        Assert.Equal(4, _source.Time, 3);
        // The pause kept its voice: going on did not open another one.
        Assert.Equal(1, _device.Opened);

        _source.Stop();
        _source.Play();
        Pass(1);
        Assert.Equal(1, _source.Time, 3);
    }

    [Fact]
    public void A_suspended_mixer_holds_what_plays_and_leaves_what_was_paused()
    {
        _source.Play();
        Pass(3);
        _mixer.IsSuspended = true;
        Pass(100);
        // The 100 suspended seconds must not count, so one more second after the 3 played gives 4.
        Assert.Equal("play pause", _device.Heard);
        _mixer.IsSuspended = false;
        Pass(1);
        Assert.Equal(4, _source.Time, 3);
        Assert.Equal("play pause play", _device.Heard);

        // The source is paused by its own call before the mixer is suspended, so lifting the
        // suspension must not start it.
        _source.Pause();
        _mixer.IsSuspended = true;
        _mixer.IsSuspended = false;
        Assert.False(_source.IsPlaying);
        Assert.EndsWith("pause", _device.Heard);
    }

    /// <summary>
    /// A number is the position at which the voice was opened again. The loop stands at 13 - 10 =
    /// 3; a paused clip is opened but not played, and one that has ended is not opened.
    /// </summary>
    [Theory]
    [InlineData(false, 4, true, "4 play")]
    [InlineData(true, 13, true, "3 play")]
    [InlineData(false, 4, false, "4")]
    [InlineData(false, 11, true, "")]
    public void In_a_device_that_has_changed_a_clip_goes_on_where_it_stands(bool loop, double seconds, bool isPlaying, string heard)
    {
        _source.Loop = loop;
        _source.Play();
        Pass(seconds);
        if (!isPlaying)
        {
            _source.Pause();
        }

        _device.Change();
        Assert.Equal(heard, _device.Heard);
    }

    [Fact]
    public void The_groups_volume_counts_at_once()
    {
        _source.Volume = 0.5f;
        _source.Play();
        _mixer.FindGroup("Music")!.Volume = 0.5f;
        // Source and group multiply: 0.5 * 0.5 = 0.25. The group changes after `Play`, so the
        // voice already open must be updated.
        Assert.Equal(0.25f, _device.Volume);
        Assert.Null(_mixer.FindGroup("Speech"));
    }

    private void Pass(double seconds) => _clock.Advance(TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// Device and voice in one: `Open` returns the object itself, so the calls to both end up in
    /// one record.
    /// </summary>
    private sealed class FakeDevice : IAudioDevice, IVoice
    {
        public int Opened { get; private set; }

        public string Heard { get; private set; } = "";

        public float Volume { get; set; }

        public event Action? Changed;

        /// <summary>
        /// Clears the record before raising the event, so that it holds only what the change brings
        /// about.
        /// </summary>
        public void Change()
        {
            Heard = "";
            Changed?.Invoke();
        }

        public IVoice Open(Clip clip, bool loop, float from = 0)
        {
            Opened++;
            // A start at 0 leaves the record alone; a later one replaces it with the position,
            // rounded to whole seconds.
            Heard = from > 0 ? $"{from:0}" : Heard;
            return this;
        }

        public void Play() => Heard = $"{Heard} play".Trim();

        public void Pause() => Heard = $"{Heard} pause".Trim();

        public void Dispose()
        {
        }
    }
}
