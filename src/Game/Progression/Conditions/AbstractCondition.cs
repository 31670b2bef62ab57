using R3;

namespace Korvalith.Game.Progression.Conditions;

/// <param name="goalType">The kind of goal that the class stands for.</param>
/// <param name="measure">What is reached now, all told, with the ids that count.</param>
/// <param name="changes">Emits when that may have changed.</param>
/// <param name="countsPast">Whether a new goal takes in what was reached before it was set.</param>
public abstract class AbstractCondition(
    GoalTypes goalType, Func<IReadOnlyCollection<string>, Currency> measure, Observable<Unit> changes, bool countsPast = false) : ICondition
{
    private readonly ReactiveProperty<Currency> _progress = new();
    private readonly SerialDisposable _watch = new();
    private Currency _offset;
    private IReadOnlyCollection<string> _targetIds = [];

    public string Id { get; private set; } = "";

    public GoalTypes GoalType => goalType;

    public ReadOnlyReactiveProperty<Currency> CurrentProgress => _progress;

    public Currency GoalValue { get; private set; }

    public void Initialize(string id, Currency? offset, Currency goalValue, IReadOnlyCollection<string>? targetIds)
    {
        (Id, GoalValue, _targetIds) = (id, goalValue, targetIds ?? []);
        _offset = offset ?? (countsPast ? Currency.Zero : measure(_targetIds));
        _watch.Disposable = changes.Subscribe(_ => Measure());
        Measure();
    }

    public void Measure() => _progress.Value = Currency.ClampMin(measure(_targetIds) - _offset, Currency.Zero);

    public ConditionData GetConditionData() => new()
    {
        Id = Id,
        GoalType = GoalType,
        OffsetValue = Write(_offset),
        GoalValue = Write(GoalValue),
        TargetIds = _targetIds.Count > 0 ? [.. _targetIds] : null,
    };

    public void Dispose()
    {
        _watch.Dispose();
        _progress.Dispose();
        GC.SuppressFinalize(this);
    }

    private static string Write(Currency amount) => amount.IsZero() ? "" : amount.ToString();
}
