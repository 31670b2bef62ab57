using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Which concert comes next, and which ones were ever won.</summary>
public sealed partial class ConcertService
{
    private const string ConcertIdKey = "concert";
    private const int WinsToUnlockShop = 6;

    private readonly ReactiveProperty<int> _level = new();
    private readonly ReactiveProperty<bool> _isShopUnlocked = new();
    private List<string> _completed = [];

    /// <summary>The concert that comes next, or runs. It may lie past the end of the table, whose last row then stands in.</summary>
    public int ConcertLevel => _level.Value;

    public ReadOnlyReactiveProperty<int> ConcertLevelReactiveProperty => _level;

    /// <summary>All wins, replays included; a new label keeps them.</summary>
    public int ConcertsPassed { get; private set; }

    /// <summary>Failures since the last win.</summary>
    public int ConcertsFailedCounter { get; private set; }

    public ConcertSettings? CurrentConcertSettings { get; private set; }

    /// <summary>The stage of the next concert.</summary>
    public ConcertType CurrentConcertType { get; private set; }

    /// <summary>The songs of each concert's album, at least up to the present one.</summary>
    public int[] TotalSongsByConcert { get; private set; } = [];

    public ReadOnlyReactiveProperty<bool> UnlockShopStream => _isShopUnlocked;

    public string CurrentConcertId => GetConcertId(ConcertLevel);

    /// <summary>Whether the concert is won with a chest, which it gives only once.</summary>
    public bool IsMilestoneConcert => !string.IsNullOrEmpty(CurrentConcertSettings?.ChestId) && !IsConcertComplete(CurrentConcertId);

    /// <summary>The number of different concerts ever won.</summary>
    public int MaxCompletedConcertNumber => _completed.Count;

    public int UniqueConcertsCount => table.GetItems().Length;

    public bool IsConcertComplete(string id) => _completed.Contains(id);

    public bool IsConcertWithQuonto(string? concertId) => concertSettings.ConcertIdsWithQuonto?.Contains(concertId) == true;

    /// <param name="ids">All concerts when there are none.</param>
    public int CompletedConcertsCount(IReadOnlyCollection<string>? ids = null) =>
        ids is { Count: > 0 } ? _completed.Count(ids.Contains) : _completed.Count;

    /// <summary>The concerts of earlier labels that the present one has yet to repeat.</summary>
    public int AlbumsLeftCount() => Math.Max(_completed.Count - ConcertLevel, 0);

    public bool IsMaxCompletedConcertInRange(int min, int max) => _completed.Count >= min && _completed.Count <= max;

    public ConcertSettings? GetConcertSettingsByIndex(int index) => table.GetItems().ElementAtOrDefault(index);

    public ConcertSettings GetConcertSettingsByLevel(int level) => GameDataHelper.GetConcertSettings(table.GetItems(), level);

    public string[] GetConcertLootBoxesIds() => [.. table.GetItems().Select(concert => concert.ChestId)];

    public Currency GetConcertTargetValue(int level) => GameDataHelper.CalculateConcertTargetValue(
        table.GetItems(), concertSettings.Concert400RequiredHype, concertSettings.MaxCalculationConcertLevel, level);

    public void SetConcertLevel(int level) => _level.Value = level;

    public void CompleteConcert(string id) => AddCompletedConcerts(1, [id]);

    /// <summary>Counts the next concerts as won.</summary>
    public void AddCompletedConcerts(int count) =>
        AddCompletedConcerts(count, Enumerable.Range(ConcertLevel, count).Select(GetConcertId));

    public void AddCompletedConcerts(int count, IEnumerable<string> ids)
    {
        _completed = [.. _completed.Union(ids)];
        ConcertsPassed += count;
        SetConcertLevel(ConcertLevel + count);
    }

    /// <summary>Forgets the past and counts these concerts as won.</summary>
    public void SetCompletedConcerts(int count, IEnumerable<string> ids)
    {
        _completed = [.. ids];
        ConcertsPassed = count;
        SetConcertLevel(count);
    }

    public void IncrementFailsCount() => ConcertsFailedCounter++;

    public void ResetFailsCount() => ConcertsFailedCounter = 0;

    public void InitializeConcertSettings(int level)
    {
        ReadConcertSettings(level);
        InitializeTimeToStartConcert();
    }

    /// <summary>Looks the present concert up again. The wait for it goes on.</summary>
    private void RefreshConcertSettings()
    {
        if (CurrentConcertSettings is null)
        {
            InitializeConcertSettings(ConcertLevel);
        }
        else
        {
            ReadConcertSettings(ConcertLevel);
        }
    }

    private void ReadConcertSettings(int level)
    {
        CurrentConcertSettings = GetConcertSettingsByLevel(level);
        CurrentConcertType = GetConcertType(ConcertsPassed + 1);
        TotalSongsByConcert =
            [.. Enumerable.Range(0, Math.Max(UniqueConcertsCount, level + 1)).Select(i => GetConcertSettingsByLevel(i).SongsCountForConcert)];
        _isShopUnlocked.Value = ConcertsPassed >= WinsToUnlockShop;
    }

    public string GetConcertId(int level) => GetConcertSettingsByIndex(level)?.Id ?? $"{ConcertIdKey}{level}";

    // Counted by wins, so that the stages go on changing with a new label.
    private ConcertType GetConcertType(int number) =>
        concertSettings.ConcertTypeExceptions?.FirstOrDefault(exception => exception.ConcertLevel == number)?.ConcertType
        ?? concertSettings.ConcertBackgroundTypes?.ElementAtOrDefault(number % 10)
        ?? ConcertType.Simple;
}
