using System.Diagnostics;
using System.Numerics;
using Korvalith.Engine.Audio;
using Korvalith.Engine.Audio.Synth;
using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Tests.Ui;

namespace Korvalith.Game.Tests.Core;

public sealed class AudioTests : IAudioDevice, IDisposable
{
    private const float SongLength = 10;
    private const string Score = """{ "tempo": 24, "tracks": { "t": { "patch": "ping" } }, "sections": { "s": { "t": "a4 . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . . a4" } } }""";

    private readonly string _folder = Directory.CreateTempSubdirectory("sounds").FullName;
    private readonly Stage _stage = new(new Vector2(1125, 2436));
    private readonly SignalBus _signals = new();
    private readonly List<Voice> _voices = [];
    private readonly AudioService _audio;
    private readonly Concerts _concerts = new();

    public AudioTests()
    {
        foreach (var sound in (string[])["Music/musicStudio1", "Music/musicStudio2", "Music/musicConcert1", "Music/musicConcert2", "Sound/win", "Speech/hello"])
        {
            var file = Path.Combine(_folder, "audio", sound + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, Score);
        }

        File.WriteAllText(Path.Combine(_folder, "audio", "patches.json"), """{ "ping": { "layers": [ { "decay": 0.1 } ] } }""");
        _audio = TurnOn(_signals);
    }

    event Action? IAudioDevice.Changed
    {
        add { }
        remove { }
    }

    private string Heard => string.Join(" ", _voices.Where(voice => voice.IsHeard).Select(voice => voice.Clip.Name));

    public IVoice Open(Clip clip, bool loop, float from = 0)
    {
        var voice = new Voice(clip, loop);
        _voices.Add(voice);
        return voice;
    }

    public void Dispose()
    {
        _stage.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void StudioSongsTakeTurnsWithoutSilenceUntilAConcertBegins()
    {
        new AudioPlayRule(_signals, _concerts).Initialize();
        Assert.Equal("", Heard);
        _audio.LoadFromPlayerState(new PlayerData());
        var songs = new List<string>();
        for (var second = 0; second < 600; second++)
        {
            _stage.Play(1);
            Assert.StartsWith("musicStudio", Heard, StringComparison.Ordinal);
            songs.Add(Heard);
        }

        var turns = songs.Where((song, second) => second == 0 || song != songs[second - 1]).Count();
        Assert.InRange(turns, 600 / SongLength - 1, (600 / SongLength) + 2);

        _concerts.Enter(ConcertState.Pending);
        Assert.StartsWith("musicConcert", Heard, StringComparison.Ordinal);
        _concerts.Enter(ConcertState.Completed);
        Assert.StartsWith("musicConcert", Heard, StringComparison.Ordinal);
        _concerts.Enter(ConcertState.Confirmed);
        Assert.StartsWith("musicStudio", Heard, StringComparison.Ordinal);
    }

    [Fact]
    public void MusicSwitchedOffWhileATrackEndsStillPassesOnToTheNext()
    {
        new AudioPlayRule(_signals, _concerts).Initialize();
        _audio.LoadFromPlayerState(new PlayerData());
        var first = Heard;
        _stage.Play(SongLength - 0.4);
        Assert.Equal(first, Heard);
        _signals.Fire(new AudioSignals.SwitchAudioStateRequest(AudioType.Music));
        _stage.Play(5);
        Assert.Equal("", Heard);
        _signals.Fire(new AudioSignals.SwitchAudioStateRequest(AudioType.Music));
        _stage.Play(2);
        Assert.NotEqual(first, Heard);
    }

    [Fact]
    public void TheSoundSwitchRulesSpeechAndLeavesTheMusic()
    {
        _audio.LoadFromPlayerState(new PlayerData());
        Request("musicStudio1");
        Request("win");
        Request("hello");
        Assert.Equal("musicStudio1 win hello", Heard);

        _signals.Fire(new AudioSignals.SwitchAudioStateRequest(AudioType.Sound));
        _stage.Play(1);
        Assert.Equal("musicStudio1", Heard);
        var saved = new PlayerData();
        _audio.SaveToPlayerState(saved);
        Assert.Equal((true, false), (saved.MusicState, saved.SoundState));
    }

    [Theory]
    [InlineData("heard to its end")]
    [InlineData("stopped in the middle")]
    [InlineData("cut off by switching the sounds off, and wanted while they are")]
    public void ASoundBeginsAnewWheneverItIsAskedFor(string before)
    {
        _audio.LoadFromPlayerState(new PlayerData());
        Request("hello");

        // In frames so long that the last fade is over before the sound is.
        _stage.Play(before == "heard to its end" ? SongLength + 1 : SongLength - 3, 0.25f);
        if (before.StartsWith("stopped", StringComparison.Ordinal))
        {
            _signals.Fire(new AudioSignals.StopAudioRequest(AudioType.Speech));
        }
        else if (before.StartsWith("cut off", StringComparison.Ordinal))
        {
            _signals.Fire(new AudioSignals.SwitchAudioStateRequest(AudioType.Sound));
        }

        _stage.Play(1);
        Request("hello");
        if (!_audio.SoundState.CurrentValue)
        {
            _signals.Fire(new AudioSignals.SwitchAudioStateRequest(AudioType.Sound));
        }

        _stage.Play(SongLength - 2);
        Assert.True(_audio.IsAudioPlaying("hello"));
    }

    [Theory]
    [InlineData("Sound/win.json")]
    [InlineData("patches.json")]
    public async Task ASoundThatFailedToLoadIsTriedAgain(string lockedFile)
    {
        var resources = new AudioResourcesService(new ClipLibrary(_folder, Path.Combine(_folder, "cache")));
        using (Lock(lockedFile))
        {
            Assert.Null(await resources.GetAudioClip("Audio/Sound/win"));
        }

        Assert.NotNull(await resources.GetAudioClip("Audio/Sound/win"));
    }

    [Fact]
    public void MusicThatCouldntBeReadAtTheStartIsHeardAWhileLater()
    {
        using var log = new RecordedLog();
        var signals = new SignalBus();
        using (Lock("Music/musicStudio1.json"))
        using (Lock("Music/musicStudio2.json"))
        {
            TurnOn(signals).LoadFromPlayerState(new PlayerData());
            new AudioPlayRule(signals, _concerts).Initialize();
            WaitFor(() => log.Lines.Exists(line => line.Contains("Clips not found", StringComparison.Ordinal)));
            _stage.Play(10);
            Assert.Equal("", Heard);
        }

        _stage.Play(60);
        WaitFor(() => Heard.StartsWith("musicStudio", StringComparison.Ordinal));
    }

    [Fact]
    public void MusicBeginsWithTheFirstSongThatIsReadyAndTheOtherTakesItsTurnLater()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Only elsewhere a file can keep its reader waiting.");
        var late = Path.Combine(_folder, "audio", "Music", "musicStudio2.json");
        File.Delete(late);
        MakePipes(late);

        var signals = new SignalBus();
        TurnOn(signals, isPrepared: false).LoadFromPlayerState(new PlayerData());
        new AudioPlayRule(signals, _concerts).Initialize();
        WaitFor(() => Heard == "musicStudio1");

        File.WriteAllText(late, Score);
        WaitFor(() => Heard == "musicStudio2");
        WaitFor(() => Heard == "musicStudio1");
    }

    [Fact]
    public async Task HoweverManySongsAreStillOnTheirWayAnEffectComesAtOnce()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Only elsewhere a file can keep its reader waiting.");
        string[] songs = [.. Enumerable.Range(0, Environment.ProcessorCount + 40).Select(song => $"late{song}")];
        string[] files = [.. songs.Select(song => Path.Combine(_folder, "audio", "Music", song + ".json"))];
        MakePipes(files);

        var resources = new AudioResourcesService(new ClipLibrary(_folder, Path.Combine(_folder, "cache")));
        Task[] late = [.. songs.Select(song => resources.GetAudioClip("Audio/Music/" + song))];
        var effect = resources.GetAudioClip("Audio/Sound/win");
        var isThere = SpinWait.SpinUntil(() => effect.IsCompleted, TimeSpan.FromSeconds(10));

        Array.ForEach(files, file => File.WriteAllText(file, Score));
        await Task.WhenAll(late);
        Assert.True(isThere);
    }

    [Fact]
    public void ASoundThatCantBeLoadedIsTriedOnceEachTimeItIsWanted()
    {
        using var log = new RecordedLog();
        var signals = new SignalBus();
        using var locked = Lock("Sound/win.json");
        TurnOn(signals).LoadFromPlayerState(new PlayerData());
        for (var time = 1; time <= 3; time++)
        {
            log.Lines.Clear();
            signals.Fire(new AudioSignals.PlayAudioRequest("win"));
            WaitFor(() => log.Lines.Exists(line => line.Contains("Clips not found", StringComparison.Ordinal)));
            _stage.Play(60);
            Thread.Sleep(50);

            // The first time may still hear of the sound's preparation, which failed as well.
            if (time > 1)
            {
                Assert.Single(log.Lines, line => line.Contains("can't be loaded", StringComparison.Ordinal));
            }
        }
    }

    [Fact]
    public void ALoopedSoundGoesOnUntilItIsStopped()
    {
        _audio.LoadFromPlayerState(new PlayerData());
        _signals.Fire(new AudioSignals.PlayAudioRequest("win", isLooped: true));
        _stage.Play(3 * SongLength);
        Assert.True(_audio.IsAudioPlaying("win"));
        _signals.Fire(new AudioSignals.StopAudioRequest("win"));
        Assert.Equal("", Heard);
    }

    [Fact]
    public void OnlyWhoeverWantsToHearASoundThatWasNeverMadeIsWarned()
    {
        using var log = new RecordedLog();
        _signals.Fire(new AudioSignals.StopAudioRequest("clatter"));
        Assert.Empty(log.Lines);
        _signals.Fire(new AudioSignals.PlayAudioRequest("clatter"));
        Assert.Equal(["warning [Audio] AudioHolder not found: clatter"], log.Lines);
    }

    private AudioService TurnOn(SignalBus signals, bool isPrepared = true)
    {
        var library = new ClipLibrary(_folder, Path.Combine(_folder, "cache"));
        var registry = new AudioSettingsRegistry(library, new AudioMixer(this, _stage.Clock, AudioChannels.Names));
        var resources = new AudioResourcesService(library);
        var audio = new AudioService(signals, resources, registry);
        if (isPrepared)
        {
            Task.WaitAll([.. registry.GetItems().Select(row => resources.PreloadAudioClipAsync(row.Path))], TestContext.Current.CancellationToken);
        }

        var channels = AudioChannels.Build();
        channels.SetInjector(component => (component as AudioHolder)?.Construct(audio, registry));
        _stage.Persistent.Children.Add(channels);
        return audio;
    }

    private static void MakePipes(params string[] files)
    {
        using var maker = Process.Start("mkfifo", files);
        maker.WaitForExit();
    }

    private FileStream Lock(string file) => new(Path.Combine(_folder, "audio", file), FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    private void WaitFor(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            _stage.Play(0.05);
            return condition();
        },
        TimeSpan.FromSeconds(20)));

    private void Request(string key) => _signals.Fire(new AudioSignals.PlayAudioRequest(key));

    private sealed class Voice(Clip clip, bool loop) : IVoice
    {
        private bool _isPlaying;

        public Clip Clip => clip;

        public float Volume { get; set; } = 1;

        public bool IsHeard => _isPlaying;

        public bool IsLooped => loop;

        public void Play() => _isPlaying = true;

        public void Pause() => _isPlaying = false;

        public void Dispose() => _isPlaying = false;
    }
}
