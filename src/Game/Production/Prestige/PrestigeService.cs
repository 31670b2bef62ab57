using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Sets the prestige points of the running label aside, by where they came from, until a new label begins.</summary>
public sealed class PrestigeService : IGameService, IPlayerStateInitializer, IDisposable
{
    private readonly ReactiveProperty<Currency> _kept = new();
    private readonly ReactiveProperty<int> _totalTimes = new();
    private Dictionary<SourceType, Currency> _keptBySource = [];

    public ReadOnlyReactiveProperty<Currency> KeptPrestigePoints => _kept;

    /// <summary>How often the player began a new label.</summary>
    public ReadOnlyReactiveProperty<int> TotalPrestigeTimes => _totalTimes;

    public void KeepPrestigePoints(SourceType source, Currency points)
    {
        _keptBySource[source] = GetKeptPrestigePoints(source) + points;
        CountKept();
    }

    public Currency GetKeptPrestigePoints(SourceType source) => _keptBySource.GetValueOrDefault(source);

    public void SetKeptPrestigePoints(IReadOnlyDictionary<SourceType, Currency> points)
    {
        _keptBySource = new(points);
        CountKept();
    }

    public void PrestigeReset()
    {
        _totalTimes.Value++;
        ResetProgress();
    }

    public void ResetProgress() => SetKeptPrestigePoints(new Dictionary<SourceType, Currency>());

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.TotalPrestigeTimes = _totalTimes.Value;
        playerData.KeptPrestigePoints = _keptBySource.ToDictionary(kept => kept.Key, kept => kept.Value.ToString());
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _totalTimes.Value = playerData.TotalPrestigeTimes;
        SetKeptPrestigePoints(playerData.KeptPrestigePoints.ToDictionary(kept => kept.Key, kept => new Currency(kept.Value)));
    }

    public void Dispose()
    {
        _kept.Dispose();
        _totalTimes.Dispose();
    }

    private void CountKept() => _kept.Value = _keptBySource.Values.Sum(CurrencyType.Prestige);
}
