using Korvalith.Engine.Audio;
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>The sounds of a beat that was hit or missed.</summary>
public sealed class SoundManager(AudioSource output, Clip beat, Clip fail) : Component
{
    /// <summary>The one that started last.</summary>
    public static SoundManager? Instance { get; private set; }

    public void SpawnBeat() => Play(beat);

    public void SpawnFail() => Play(fail);

    protected override void OnStarted() => Instance = this;

    private void Play(Clip clip)
    {
        output.Clip = clip;
        output.Play();
    }
}
