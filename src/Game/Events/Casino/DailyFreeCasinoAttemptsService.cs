using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Progression.Rewards;
using R3;

namespace Korvalith.Game.Events.Casino;

/// <summary>The free games of the day, which the slot machine and the dice share. Those left over are not carried into the next day.</summary>
public sealed class DailyFreeCasinoAttemptsService(SignalBus signals, GameTimeTimer timer, TimeService time, GeneralSettings general)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private const long Day = GameConstants.SECONDS_IN_DAY;

    private long _endTime;

    public ReactiveProperty<int> FreeAttemptsLeft { get; } = new();

    /// <summary>Seconds of game time until the games come back.</summary>
    public ReactiveProperty<long> TimeLeft { get; } = new();

    public GameTimeTimer CasinoGamesCooldown => timer;

    public void Initialize() => timer.TimeChanged += left =>
    {
        TimeLeft.Value = left;

        // The first end that is set belongs to a progress that is still being loaded.
        if (timer.IsTimeEnded && timer.IsInitialized)
        {
            signals.Fire<RewardSignals.RestoreFreeCasinoAttemptsRequest>();
        }
    };

    public void RestoreFreeAttempts()
    {
        SetEndTime(time.GameNowTotalSeconds + Day);
        FreeAttemptsLeft.Value = general.CasinoFreeAttempts;
    }

    public void SpendFreeAttempts(int attemptsCount) => FreeAttemptsLeft.Value = Math.Max(0, FreeAttemptsLeft.Value - attemptsCount);

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => SetEndTime(0);

    public void SaveToPlayerState(PlayerData playerData) =>
        (playerData.CasinoFreeAttemptsTimeLeft, playerData.CasinoFreeAttemptsLeft) = (_endTime, FreeAttemptsLeft.Value);

    public void LoadFromPlayerState(PlayerData playerData)
    {
        FreeAttemptsLeft.Value = playerData.CasinoFreeAttemptsLeft;

        // An end that has passed gives the next day's games at once.
        SetEndTime(playerData.CasinoFreeAttemptsTimeLeft);
    }

    public void Dispose()
    {
        FreeAttemptsLeft.Dispose();
        TimeLeft.Dispose();
        timer.Dispose();
    }

    /// <summary>Nobody waits longer than a day, whatever happened to the clock.</summary>
    private void SetEndTime(long end)
    {
        _endTime = Math.Min(end, time.GameNowTotalSeconds + Day);
        timer.Initialize(_endTime);
    }
}
