using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Backend.Achievements;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Progression.Conditions;
using R3;

namespace Korvalith.Game.Progression.Achievements;

/// <summary>
/// The ladders of goals that accompany the whole career. Every step that the player hasn't collected counts from the start, not only the
/// next one of its ladder.
/// </summary>
public sealed class AchievementService(
    AchievementSettingsRegistry achievements, AchievementRewardSettingsRegistry steps, ConditionService conditions, SignalBus signals)
    : IAchievements, IGameService, IPlayerStateInitializer, IGameDataInitialize, IInitializable, IDisposable
{
    private readonly List<string> _collected = [];
    private readonly Subject<Unit> _collectedAchievements = new();

    public Observable<Unit> CollectedAchievementsSubject => _collectedAchievements;

    // What the goals measure has to be loaded first.
    public void Initialize() => signals.Subscribe<ProgressSignals.LoadPlayerData>(() =>
    {
        CreateConditions();
        _collectedAchievements.OnNext(Unit.Default);
    });

    public bool IsAchievementRewardCollected(string rewardId) => _collected.Contains(rewardId);

    public bool IsAchievementComplete(string achievementId) => GetCurrentStep(achievementId) is null;

    /// <summary>The steps of a ladder from the bottom up.</summary>
    public AchievementRewardSettings[] GetSteps(string achievementId) =>
        [.. (achievements.GetById(achievementId)?.RewardsIds ?? []).Where(id => id.Length > 0).Select(steps.GetById).OfType<AchievementRewardSettings>()];

    /// <summary>The step that the player is on; none at the top.</summary>
    public AchievementRewardSettings? GetCurrentStep(string achievementId) =>
        Array.Find(GetSteps(achievementId), step => !IsAchievementRewardCollected(step.Id));

    /// <summary>Where the step that the player is on stands in the table; -1 at the top.</summary>
    public int GetUncompletedRewardIndex(string achievementId) =>
        Array.IndexOf(achievements.GetById(achievementId)?.RewardsIds ?? [], GetCurrentStep(achievementId)?.Id);

    /// <param name="goalId">Any step of a ladder.</param>
    /// <returns>How much of the ladder's present step is done; nothing for one that is finished.</returns>
    public ReadOnlyReactiveProperty<double>? GetGoalProgressProperty(string goalId)
    {
        if (FindByStep(goalId) is { } achievement && GetCurrentStep(achievement.Id) is { } step && GetProgress(step) is { } progress)
        {
            var target = new Currency(step.MultipliedGoalValue);
            return progress.Select(reached => reached / target).ToReadOnlyReactiveProperty(progress.CurrentValue / target);
        }

        PlatformLog.Warning($"[{nameof(AchievementService)}] cant find achievement or achievement reward settings for achivement {goalId}");
        return null;
    }

    public ReadOnlyReactiveProperty<Currency>? GetProgress(AchievementRewardSettings step) => conditions.GetConditionProgress(step.Id);

    public bool IsReached(AchievementRewardSettings step) =>
        GetProgress(step) is { } progress && progress.CurrentValue >= new Currency(step.MultipliedGoalValue);

    public bool CanCollectCurrentAchievementReward(string achievementId) => GetCurrentStep(achievementId) is { } step && IsReached(step);

    /// <returns>The reward of a step that is reached and the next of its ladder; nothing for any other, and for one collected already.</returns>
    public AchievementRewardSettings? CollectAchievementReward(string? rewardId)
    {
        if (FindByStep(rewardId) is not { } achievement || GetCurrentStep(achievement.Id) is not { } step || step.Id != rewardId || !IsReached(step))
        {
            return null;
        }

        _collected.Add(step.Id);
        conditions.RemoveCondition(step.Id);
        new Log().Achievement(step.Id).Collect().PrintLog();
        _collectedAchievements.OnNext(Unit.Default);
        return step;
    }

    public IReadOnlyCollection<string> GetCollectedAchievementRewards() => _collected;

    public void UpdateGameData(GameData gameData)
    {
        CreateConditions();
        _collectedAchievements.OnNext(Unit.Default);
    }

    public void PrestigeReset()
    {
    }

    // The new game that follows is loaded like any other.
    public void ResetProgress() => _collected.Clear();

    public void SaveToPlayerState(PlayerData playerData) => playerData.CollectedAchievementRewards = [.. _collected];

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _collected.Clear();
        _collected.AddRange(playerData.CollectedAchievementRewards);
    }

    public void Dispose() => _collectedAchievements.Dispose();

    private AchievementSettings? FindByStep(string? stepId) => Array.Find(achievements.GetItems(), achievement => achievement.RewardsIds.Contains(stepId));

    private void CreateConditions()
    {
        foreach (var step in achievements.GetItems().SelectMany(achievement => GetSteps(achievement.Id)).Where(step => !IsAchievementRewardCollected(step.Id)))
        {
            conditions.CreateConditionProgress(step.Id, new Currency(step.MultipliedGoalValue), step.GoalType);
        }
    }
}
