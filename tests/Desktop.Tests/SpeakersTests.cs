using System.Runtime.InteropServices;
using Korvalith.Desktop.Sound;
using Korvalith.Engine.Audio;
using Microsoft.Extensions.Time.Testing;

namespace Korvalith.Desktop.Tests;

public partial class SpeakersTests
{
    [Fact]
    public void Without_a_sound_device_a_clip_still_takes_its_time()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only here can the device be taken away");
        _ = SetEnvironment("ALSOFT_DRIVERS", "none", 1);
        var clock = new FakeTimeProvider();
        var source = new AudioMixer(new Speakers(), clock).CreateSource();
        source.Clip = new Clip("tap", new short[44_100], 44_100, 1);
        source.Play();
        clock.Advance(TimeSpan.FromSeconds(0.75));
        Assert.True(source.IsPlaying);
        Assert.Equal(0.75f, source.Time, 3);
        clock.Advance(TimeSpan.FromSeconds(0.5));
        Assert.False(source.IsPlaying);
    }

    // The runtime keeps its own copy of the environment, which native libraries don't see.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
