using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <summary>Keeps the conditions of all goals that are being worked on, by their owners' ids. A new label leaves them alone.</summary>
public sealed class ConditionService(ConditionsFactory factory, SignalBus signals)
    : IGameService, IPlayerStateInitializer, IInitializable, IDisposable
{
    private readonly List<ICondition> _conditions = [];

    /// <summary>Saved goals that count from the start; they need no record, and are made again when their owners ask for them.</summary>
    private HashSet<string> _zeroOffsetIds = [];
    private IDisposable? _loads;

    // What the goals count is loaded after them.
    public void Initialize() => _loads = signals.GetStream<ProgressSignals.LoadPlayerData>().Subscribe(_ => MeasureAll());

    public bool Contains(string id) => Find(id) is not null;

    public ReadOnlyReactiveProperty<Currency>? GetConditionProgress(string id) => Find(id)?.CurrentProgress;

    public Currency GetConditionTargetValue(string id) => Find(id)?.GoalValue ?? Currency.Zero;

    /// <summary>Such a target was worked out from the income that the player had then.</summary>
    public static bool NeedToSaveGoalValue(GoalTypes goalType) => goalType == GoalTypes.EarnedCashByLastSongIncome;

    /// <returns>The progress of the condition with this id, made if there is none yet; nothing for a goal that can't be measured.</returns>
    public ReadOnlyReactiveProperty<Currency>? CreateConditionProgress(
        string id, Currency goalValue, GoalTypes goalType, IReadOnlyCollection<string>? targetIds = null)
    {
        if (Find(id) is { } present)
        {
            return present.CurrentProgress;
        }

        Currency? offset = _zeroOffsetIds.Contains(id) ? Currency.Zero : null;
        return Add(goalType, id, offset, NeedToSaveGoalValue(goalType) ? goalValue : Currency.Zero, targetIds)?.CurrentProgress;
    }

    public void Measure(string id) => Find(id)?.Measure();

    public void RemoveCondition(string id)
    {
        _zeroOffsetIds.Remove(id);
        if (Find(id) is { } condition)
        {
            _conditions.Remove(condition);
            condition.Dispose();
        }
    }

    /// <summary>How far the goals with these ids are, for whoever may go on with them later.</summary>
    public ConditionData[] GetRecords(IEnumerable<string> ids) =>
        [.. ids.Select(id => Find(id)?.GetConditionData() ?? (_zeroOffsetIds.Contains(id) ? new ConditionData { Id = id, OffsetValue = "", GoalValue = "" } : null)).OfType<ConditionData>()];

    /// <summary>Goes on with goals from such records. Whoever watches a goal goes on watching.</summary>
    public void Restore(IEnumerable<ConditionData> records)
    {
        foreach (var record in records)
        {
            if (Find(record.Id ?? "") is { } present)
            {
                present.Initialize(present.Id, new Currency(record.OffsetValue), new Currency(record.GoalValue), record.TargetIds);
            }
            else if (IsPlain(record))
            {
                _zeroOffsetIds.Add(record.Id ?? "");
            }
            else
            {
                Add(record);
            }
        }
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        Clear();
        _zeroOffsetIds = [];
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        var records = _conditions.ConvertAll(condition => condition.GetConditionData());
        var plain = records.Where(IsPlain).ToArray();
        playerData.ConditionDatas = [.. records.Except(plain)];
        playerData.ZeroOffsetConditions = [.. plain.Select(record => record.Id!).Union(_zeroOffsetIds.Where(id => !Contains(id)))];
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        ResetProgress();
        Array.ForEach(playerData.ConditionDatas, record => Add(record));
        _zeroOffsetIds = [.. playerData.ZeroOffsetConditions];
    }

    public void Dispose()
    {
        _loads?.Dispose();
        Clear();
    }

    private static bool IsPlain(ConditionData record) => record is { OffsetValue: "", GoalValue: "" };

    // A goal that is reached may make way for the next.
    private void MeasureAll()
    {
        foreach (var condition in _conditions.ToArray().Where(_conditions.Contains))
        {
            condition.Measure();
        }
    }

    private void Clear()
    {
        _conditions.ForEach(condition => condition.Dispose());
        _conditions.Clear();
    }

    private ICondition? Find(string id) => _conditions.Find(condition => condition.Id == id);

    private ICondition? Add(ConditionData record) =>
        Add(record.GoalType, record.Id ?? "", new Currency(record.OffsetValue), new Currency(record.GoalValue), record.TargetIds);

    private ICondition? Add(GoalTypes goalType, string id, Currency? offset, Currency goalValue, IReadOnlyCollection<string>? targetIds)
    {
        if (factory.SpawnNewCondition(goalType) is not { } condition)
        {
            PlatformLog.Warning($"some error occured when creates {goalType} condition with id {id}");
            return null;
        }

        condition.Initialize(id, offset, goalValue, targetIds);
        _conditions.Add(condition);
        return condition;
    }
}
