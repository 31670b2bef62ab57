/*
 * Initialize begins with the studio's songs; from then on each change of the concert's state goes
 * through FollowConcert to Play, which fires a request when the set of songs changes.
 */
using Korvalith.Engine;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Core.Audio;

/// <summary>Chooses the music: one set of songs for the studio, another while a concert is on.</summary>
public sealed class AudioPlayRule(SignalBus signalBus, IConcerts concerts) : IGameRule, IInitializable
{
    private readonly string[] _concertMusicNames = [GameConstants.MUSIC_CONCERT1, GameConstants.MUSIC_CONCERT2];
    private readonly string[] _studioMusicNames = [GameConstants.MUSIC_STUUDIO1, GameConstants.MUSIC_STUUDIO2];
    private string[]? _playing;

    public void Initialize()
    {
        concerts.CurrentConcertStateChanged.Subscribe(_ => FollowConcert());
        Play(_studioMusicNames);
    }

    private void FollowConcert()
    {
        // A state without a case leaves the music as it is.
        switch (concerts.CurrentConcertState)
        {
            case ConcertState.Pending:
                Play(_concertMusicNames);
                break;
            case ConcertState.Confirmed or ConcertState.Failed:
                Play(_studioMusicNames);
                break;
        }
    }

    private void Play(string[] names)
    {
        // Compares references, so a second Pending in a row doesn't start the songs anew; null
        // lets the first call through.
        if (names != _playing)
        {
            _playing = names;
            // The shuffled songs go into a new array, and the fields keep their order.
            signalBus.Fire(new AudioSignals.PlayAudioRequest([.. names.OrderBy(_ => SharedRandom.Range(0f, 1f))]));
        }
    }
}
