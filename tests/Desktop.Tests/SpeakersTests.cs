/*
 * Plays a clip through `AudioMixer` and `Speakers` while no sound device can be opened, then lets
 * one appear. Mixer time comes from a fake clock, so the clip's progress is exact, whereas the
 * search for a device runs on real time. The one `Speakers` object lives through both halves, so
 * it has to find the device that comes later.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Korvalith.Desktop.Sound;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Scene;
using Microsoft.Extensions.Time.Testing;

namespace Korvalith.Desktop.Tests;

public partial class SpeakersTests
{
    [Fact]
    public void Without_a_sound_device_a_clip_takes_its_time_until_one_comes()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here can the device be taken away");
        _ = SetEnvironment("ALSOFT_DRIVERS", "none", 1);
        using var stage = new Stage(new Vector2(1125, 2436));
        var clock = new FakeTimeProvider();
        var speakers = new Speakers();
        // At 44,100 samples a second on one channel this lasts one second: it still plays at 0.75
        // and has ended at 1.25.
        var clip = new Clip("tap", new short[44_100], 44_100, 1);
        var source = new AudioMixer(speakers, clock).CreateSource();
        source.Clip = clip;
        source.Play();
        clock.Advance(TimeSpan.FromSeconds(0.75));
        Assert.True(source.IsPlaying);
        Assert.Equal(0.75f, source.Time, 3);
        clock.Advance(TimeSpan.FromSeconds(0.5));
        Assert.False(source.IsPlaying);
        Assert.False(HasSoundWithin(TimeSpan.FromSeconds(1)));

        // The last argument makes `setenv` replace the value set above; with 0 the old one would
        // stay.
        _ = SetEnvironment("ALSOFT_DRIVERS", "null", 1);
        Assert.True(HasSoundWithin(TimeSpan.FromMinutes(1)));

        // Tries about every 10 ms and stops at the first voice, so only a failure uses up the
        // whole time.
        bool HasSoundWithin(TimeSpan time) => SpinWait.SpinUntil(
            () =>
            {
                Thread.Sleep(10);
                stage.Advance(0.1f);
                using var voice = speakers.Open(clip, loop: false);
                return voice is not null;
            },
            time);
    }

    // The runtime keeps its own copy of the environment, which native libraries don't see.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
