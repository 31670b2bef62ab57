/*
 * Turns a CreateSongRequest into a finished song, at once or after the requested delay. CreateSong
 * pays the income, counts the song and restarts the countdown in SongService.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Songs;

/// <summary>Finishes songs: each pays, and most also count towards the album.</summary>
public sealed class CreateSongRule(SignalBus signals, SongService songs, SongSettings settings, CurrencyService currencies)
    : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _delay = new();

    public void Initialize() => signals.Subscribe<StudioSignals.CreateSongRequest>(request =>
    {
        // A new request cancels one that is still waiting, so at most one delayed song is pending.
        _delay.Disposable = null;
        if (request.Delay > 0)
        {
            _delay.Disposable = Observable.Timer(TimeSpan.FromSeconds(request.Delay)).Subscribe(_ => CreateSong());
        }
        else
        {
            CreateSong();
        }
    });

    public void Dispose() => _delay.Dispose();

    private void CreateSong()
    {
        currencies.AddBufferCurrency(settings.IncomeCurrencyType, songs.SongIncome);
        songs.SetLastSongIncome(songs.SongIncome);
        // CanCreateSong needs a countdown at zero, so the countdown is refilled only at the end.
        // IncreaseSongLevel also raises the overall count, which is why only the other branch does
        // so itself.
        if (songs.CanCreateSong)
        {
            songs.IncreaseSongLevel();
            signals.Fire<StudioSignals.SongCreated>();
        }
        else
        {
            songs.IncreaseCreatedSongsCount();
        }

        songs.SetRemainSecondsToEndSong(songs.SongDuration);
    }
}
