using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Progression.Conditions;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>Counts the collected quests. Each mission of a day wants more of them than the one before.</summary>
public sealed class DailyMissionService(ConditionService conditions, TimeService time, GeneralQuestSettings general, Func<GameTimeTimer> createTimer)
    : IPlayerStateInitializer, IDisposable
{
    private readonly ReactiveProperty<int> _completedTimes = new();
    private readonly ReactiveProperty<int> _progress = new();
    private readonly Subject<GameTimeTimer> _resetEngaged = new();
    private readonly Subject<Unit> _completion = new();
    private readonly SerialDisposable _counting = new();

    /// <summary>The missions collected since the day began.</summary>
    public ReadOnlyReactiveProperty<int> CompletedDailyMissionTimes => _completedTimes;

    /// <summary>The quests collected for the present mission.</summary>
    public ReadOnlyReactiveProperty<int> RelativeProgressReactiveProperty => _progress;

    /// <summary>Emits each time a mission reaches its target.</summary>
    public Observable<Unit> CompletionStream => _completion;

    /// <summary>Counts down to the next day; replaced when that begins.</summary>
    public GameTimeTimer? ResetTimer { get; private set; }

    public Observable<GameTimeTimer> ResetEngagedEntryStream => _resetEngaged;

    public int ResetTimeOutLimit => general.DailyMissionTimeoutSeconds;

    public string CurrentDailyMissionId => $"dailyMissionProgress_{_completedTimes.Value}";

    public int TargetProgress => GameExtensions.CalculateDailyMissionTargetProgress(general.DailyMissionGoalAmount, _completedTimes.Value);

    public bool IsCompleted() => _progress.Value >= TargetProgress;

    /// <summary>Goes on with the present mission, or begins it.</summary>
    public void FollowQuestsProgress() => _counting.Disposable = conditions
        .CreateConditionProgress(CurrentDailyMissionId, new Currency(TargetProgress), GoalTypes.CompleteAnyQuest)?
        .Subscribe(progress =>
        {
            var wasCompleted = IsCompleted();
            _progress.Value = progress.ToInteger();
            if (!wasCompleted && IsCompleted())
            {
                _completion.OnNext(Unit.Default);
            }
        });

    public void Reset()
    {
        _progress.Value = 0;
        conditions.RemoveCondition(CurrentDailyMissionId);
    }

    public void Deactivate()
    {
        _counting.Disposable = null;
        Reset();
    }

    public void Complete() => _completedTimes.Value++;

    public void ResetDailyMission()
    {
        _completedTimes.Value = 0;
        EngageReset();
    }

    public void EngageReset() => EngageResetTimer(time.GameNowTotalSeconds + ResetTimeOutLimit);

    /// <param name="endTime">No further ahead than a whole day, whatever the clock said when it was saved.</param>
    public void EngageResetTimer(long endTime)
    {
        ResetTimer?.Dispose();
        ResetTimer = createTimer();
        ResetTimer.Initialize(Math.Min(endTime, time.GameNowTotalSeconds + ResetTimeOutLimit));
        _resetEngaged.OnNext(ResetTimer);
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.DailyMissionCooldownEndTime = ResetTimer?.TimerEndSeconds ?? 0;
        playerData.CompletedDailyMissionTimes = _completedTimes.Value;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _counting.Disposable = null;
        _progress.Value = 0;
        _completedTimes.Value = playerData.CompletedDailyMissionTimes;
        EngageResetTimer(playerData.DailyMissionCooldownEndTime);
    }

    public void Dispose()
    {
        _counting.Dispose();
        ResetTimer?.Dispose();
        _completedTimes.Dispose();
        _progress.Dispose();
        _resetEngaged.Dispose();
        _completion.Dispose();
    }
}
