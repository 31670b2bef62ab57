using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Conditions;
using R3;

namespace Korvalith.Game.Progression.Quests;

/// <summary>A quest that a city hands out, with its own goal. Its id names the city and the settings that it was made from.</summary>
public sealed class QuestModel(QuestSettings settings, string id, ConditionService conditions, SongService songs) : IModel
{
    private readonly ReactiveProperty<Currency> _progress = new();
    private readonly SerialDisposable _counting = new();

    public string Id => id;

    public string SettingId => settings.Id;

    public GoalTypes GoalType => settings.GoalType;

    public string? RewardId { get; set; }

    public Currency TargetProgress { get; private set; }

    /// <summary>A completed quest stays at its target.</summary>
    public Currency CurrentProgress => _progress.Value;

    /// <summary>Begins with the present progress.</summary>
    public Observable<Currency> ProgressUpdated => _progress;

    public bool IsCompleted { get; private set; }

    /// <summary>Whether its reward lies in the chest of the daily mission.</summary>
    public bool IsRewardCollected { get; set; }

    /// <summary>Sets the goal of a new quest.</summary>
    public void Initialize(string? rewardId, double questModifier)
    {
        RewardId = rewardId;
        var amount = settings.MultipliedGoalAmount * questModifier;
        TargetProgress = ConditionService.NeedToSaveGoalValue(GoalType) ? songs.LastSongIncome * amount : new Currency(amount);
        FollowProgress();
    }

    /// <summary>Takes up a quest where it was saved.</summary>
    public void SetInitialState(string? rewardId, double targetProgress, bool isCompleted, bool isRewardCollected)
    {
        (RewardId, IsRewardCollected) = (rewardId, isRewardCollected);
        var kept = ConditionService.NeedToSaveGoalValue(GoalType) ? conditions.GetConditionTargetValue(Id) : Currency.Zero;
        TargetProgress = kept > Currency.Zero ? kept : new Currency(targetProgress);
        FollowProgress();
        if (isCompleted)
        {
            CompleteQuest();
        }
    }

    public void CompleteQuest()
    {
        IsCompleted = true;
        _progress.OnNext(TargetProgress);
    }

    /// <summary>Looks how far the player is, for whoever must know before the quest hears of it.</summary>
    public void Measure() => conditions.Measure(Id);

    public string GetProgressText() => $"{ToAbbreviation(CurrentProgress)}/{ToAbbreviation(TargetProgress)}";

    public string ToAbbreviation(Currency value) => value.ToAbbreviation(GoalType.ToCurrencyType());

    public void Dispose()
    {
        _counting.Dispose();
        _progress.Dispose();
        conditions.RemoveCondition(Id);
    }

    private void FollowProgress() => _counting.Disposable = conditions
        .CreateConditionProgress(Id, TargetProgress, GoalType, settings.TargetIds)?
        .Where(_ => !IsCompleted)
        .Subscribe(progress => _progress.Value = progress);
}
