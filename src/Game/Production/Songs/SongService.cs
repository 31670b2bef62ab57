using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Production.Songs;

/// <summary>What songs pay.</summary>
public sealed class SongService : IGameService, IDisposable
{
    private readonly ReactiveProperty<Currency> _lastSongIncome = new();

    /// <summary>What the song in the making will pay.</summary>
    public Currency SongIncome { get; private set; }

    /// <summary>The measure of most Cash rewards: what the last song paid, or the present one will while there was none.</summary>
    public Currency LastSongIncome => _lastSongIncome.Value.IsZero() ? SongIncome : _lastSongIncome.Value;

    public ReadOnlyReactiveProperty<Currency> LastSongIncomeProperty => _lastSongIncome;

    public void SetSongIncome(Currency income) => SongIncome = income;

    public void SetLastSongIncome(Currency income) => _lastSongIncome.Value = income;

    public void PrestigeReset()
    {
        SetSongIncome(Currency.Zero);
        SetLastSongIncome(Currency.Zero);
    }

    public void ResetProgress() => PrestigeReset();

    public void Dispose() => _lastSongIncome.Dispose();
}
