using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Registries;
using R3;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>The calendar of rewards, of which one may be collected a day. A missed day costs nothing: the calendar waits.</summary>
public sealed class DailyRewardService : IGameService, IPlayerStateInitializer, IDisposable
{
    /// <summary>A second less than a day, so that a player who comes at the same hour every day never comes too early.</summary>
    public const long RechargeSeconds = GameConstants.SECONDS_IN_DAY;

    private readonly DailyRewardSettingsRegistry _table;
    private readonly TimeService _time;
    private readonly ReactiveProperty<int> _day = new();
    private readonly ReactiveProperty<long> _remainTime = new();

    public DailyRewardService(DailyRewardSettingsRegistry table, TimeService time, GameTimeTimer timer)
    {
        (_table, _time, GetGameTimeTimer) = (table, time, timer);
        timer.TimeChanged += left => _remainTime.Value = left;
        StateUpdated = _day.AsUnitObservable().Merge(_remainTime.Select(left => left > 0).DistinctUntilChanged().AsUnitObservable());
    }

    /// <summary>How many rewards were ever collected.</summary>
    public ReadOnlyReactiveProperty<int> DailyRewardDay => _day;

    /// <summary>Seconds until the next reward.</summary>
    public ReadOnlyReactiveProperty<long> RemainTimeToCollect => _remainTime;

    public GameTimeTimer GetGameTimeTimer { get; }

    /// <summary>Another reward is next, or it may be collected now.</summary>
    public Observable<Unit> StateUpdated { get; }

    public int DaysSettingsTotal => _table.GetItems().Length;

    public bool CanCollectReward => GetGameTimeTimer is { IsInitialized: true, IsTimeEnded: true };

    /// <summary>The reward of a day; after the last row the calendar starts over.</summary>
    public DailyRewardSettings GetReward(int day) => _table.GetItems()[day % DaysSettingsTotal];

    /// <returns>The reward that was waiting; nothing when it is another one, or too early.</returns>
    public DailyRewardSettings? CollectDailyReward(string? id)
    {
        var reward = GetReward(_day.Value);
        if (!CanCollectReward || reward.Id != id)
        {
            return null;
        }

        SetDailyRewardEndTime(_time.GameNowTotalSeconds + RechargeSeconds);
        _day.Value++;
        return reward;
    }

    public void SetDailyRewardDay(int day) => _day.Value = day;

    /// <param name="endTime">A clock that was wrong once doesn't keep the reward away for longer than a day.</param>
    public void SetDailyRewardEndTime(long endTime) => GetGameTimeTimer.Initialize(Math.Min(endTime, _time.GameNowTotalSeconds + RechargeSeconds));

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => LoadFromPlayerState(new PlayerData());

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.DailyRewardDay = _day.Value;
        playerData.DailyRewardCollectTicks = GetGameTimeTimer.TimerEndSeconds;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        SetDailyRewardEndTime(playerData.DailyRewardCollectTicks);
        SetDailyRewardDay(playerData.DailyRewardDay);
    }

    public void Dispose()
    {
        GetGameTimeTimer.Dispose();
        _day.Dispose();
        _remainTime.Dispose();
    }
}
