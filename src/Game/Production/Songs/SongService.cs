using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Concerts;
using R3;

namespace Korvalith.Game.Production.Songs;

/// <summary>The song in the making, and the album that it belongs to.</summary>
public sealed class SongService(SignalBus signals, ConcertService concerts, SongSettings settings)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private readonly ReactiveProperty<Currency> _lastSongIncome = new();
    private readonly ReactiveProperty<double> _remainSeconds = new();
    private readonly ReactiveProperty<int> _songsCreated = new();
    private readonly ReactiveProperty<Currency> _albumProgress = new();
    private readonly ReactiveProperty<Currency> _albumTarget = new();
    private readonly ReactiveProperty<bool> _canCreateSong = new();

    private IDisposable? _following;

    /// <summary>What the song in the making will pay.</summary>
    public Currency SongIncome { get; private set; }

    /// <summary>What the last song paid, or the present one will while there was none. Nothing before a label's first instrument.</summary>
    public Currency EarnedSongIncome => _lastSongIncome.Value.IsZero() ? SongIncome : _lastSongIncome.Value;

    /// <summary>The measure of Cash rewards. A small income stands in before a label's first instrument, so that none is empty.</summary>
    public Currency LastSongIncome => EarnedSongIncome.IsZero() ? GameDataHelper.DefaultLastIncome : EarnedSongIncome;

    public ReadOnlyReactiveProperty<Currency> LastSongIncomeProperty => _lastSongIncome;

    /// <summary>Seconds; bonuses shorten it.</summary>
    public double SongDuration { get; private set; }

    public ReadOnlyReactiveProperty<double> RemainSecondsToEndSong => _remainSeconds;

    /// <summary>All songs ever finished.</summary>
    public ReadOnlyReactiveProperty<int> SongsCreated => _songsCreated;

    /// <summary>The finished songs of the album.</summary>
    public int SongLevel { get; private set; }

    public ReadOnlyReactiveProperty<Currency> CurrentAlbumProgress => _albumProgress;

    /// <summary>The songs that the album needs.</summary>
    public ReadOnlyReactiveProperty<Currency> TargetAlbumAmount => _albumTarget;

    /// <summary>The songs of all albums of the label up to this one.</summary>
    public int SongNumber => GameDataHelper.CalculateSongNumber(concerts.TotalSongsByConcert, SongLevel, concerts.ConcertLevel);

    /// <summary>Whether a song that is finished now counts towards the album. After a failed concert it only pays.</summary>
    public bool CanCreateSong =>
        !concerts.IsConcertActive && _remainSeconds.Value <= 0 && (concerts.ConcertsFailedCounter <= 0 || concerts.AlbumsLeftCount() > 0);

    /// <summary>Follows with the album and the concerts.</summary>
    public ReadOnlyReactiveProperty<bool> CanCreateSongAsObservable => _canCreateSong;

    /// <summary>Lets developers watch songs being made during concerts.</summary>
    public bool GenerateSongsWhenConcert { get; set; }

    /// <summary>Whether the song in the making goes on.</summary>
    public bool CanFillSongProgress => GenerateSongsWhenConcert || !concerts.IsConcertActive;

    public void Initialize()
    {
        _following = Observable.Merge(
                _albumProgress.AsUnitObservable(),
                _albumTarget.AsUnitObservable(),
                signals.GetStream<ConcertSignals.ConcertUpdated>().AsUnitObservable(),
                concerts.CurrentConcertStateChanged)
            .Subscribe(_ => _canCreateSong.Value = CanCreateSong);
        signals.Subscribe<ConcertSignals.ConcertUpdated>(UpdateAlbumTarget);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateAlbumTarget);
    }

    public void SetSongIncome(Currency income)
    {
        SongIncome = income;
        if (_lastSongIncome.Value.IsZero())
        {
            // Until a song has paid, this is what rewards are measured by.
            _lastSongIncome.OnNext(Currency.Zero);
        }
    }

    public void SetLastSongIncome(Currency income) => _lastSongIncome.Value = income;

    public void SetSongDuration(double seconds) => SongDuration = seconds;

    public void SetRemainSecondsToEndSong(double seconds) => _remainSeconds.Value = Math.Clamp(seconds, 0, settings.SongMaxSeconds);

    public void SetSongLevel(int level)
    {
        SongLevel = level;
        _albumProgress.Value = new Currency(level);
    }

    public void IncreaseSongLevel()
    {
        // Who hears of the new song reads the album.
        SetSongLevel(SongLevel + 1);
        IncreaseCreatedSongsCount();
    }

    public void IncreaseCreatedSongsCount() => _songsCreated.Value++;

    public void PrestigeReset()
    {
        SetSongLevel(0);
        SetRemainSecondsToEndSong(SongDuration);
        SetSongIncome(Currency.Zero);
        SetLastSongIncome(Currency.Zero);
    }

    public void ResetProgress()
    {
        SetSongDuration(settings.SongMaxSeconds);
        PrestigeReset();
        _songsCreated.Value = 0;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.SongsCreated = _songsCreated.Value;
        playerData.SongLevel = SongLevel;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        SetLastSongIncome(Currency.Zero);
        SetSongLevel(playerData.SongLevel);
        _songsCreated.Value = playerData.SongsCreated;
        SetRemainSecondsToEndSong(SongDuration);
    }

    public void Dispose()
    {
        _following?.Dispose();
        _canCreateSong.Dispose();
        _lastSongIncome.Dispose();
        _remainSeconds.Dispose();
        _songsCreated.Dispose();
        _albumProgress.Dispose();
        _albumTarget.Dispose();
    }

    private void UpdateAlbumTarget() =>
        _albumTarget.Value = new Currency(concerts.GetConcertSettingsByLevel(concerts.ConcertLevel).SongsCountForConcert);
}
