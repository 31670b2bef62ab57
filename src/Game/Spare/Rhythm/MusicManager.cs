using Korvalith.Engine.Audio;

namespace Korvalith.Game.Production.Taps.Rhythm;

/// <summary>Plays a track and tells how far it is, so that beats can follow it.</summary>
public sealed class MusicManager(AudioSource output)
{
    public bool IsPlaying => output.IsPlaying;

    public float Playhead => output.IsPlaying ? output.Time : 0;

    public float Length => output.Clip?.Length ?? 0;

    public void Play() => output.Play();

    public void Play(Clip track)
    {
        output.Clip = track;
        Play();
    }

    public void Stop() => output.Stop();
}
