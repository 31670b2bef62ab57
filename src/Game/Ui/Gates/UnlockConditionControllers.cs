/*
 * Gathers the unlock conditions on a node, combines them by UnlockType and lets a subclass apply
 * the result to a node or a tab. OnCreated subscribes to each condition, and every value that
 * arrives leads to UpdateTargetActivity, which reads IsUnlocked afresh.
 */
using Korvalith.Engine.Platform;
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Toggles;
using R3;

namespace Korvalith.Game.Ui.Gates;

public enum UnlockConditionsType
{
    All = 0,
    Any = 1,
}

/// <summary>Opens something by the conditions that stand beside it.</summary>
public abstract class BaseUnlockConditionController : Component
{
    private IUnlockCondition[] _conditions = [];

    public UnlockConditionsType UnlockType { get; init; }

    /// <summary>
    /// Reads the current values instead of keeping a count. With one condition of two met, All
    /// gives false and Any gives true.
    /// </summary>
    protected bool IsUnlocked => UnlockType switch
    {
        UnlockConditionsType.All => Array.TrueForAll(_conditions, condition => condition.IsUnlocked.CurrentValue),
        UnlockConditionsType.Any => Array.Exists(_conditions, condition => condition.IsUnlocked.CurrentValue),
        _ => false,
    };

    protected override void OnCreated()
    {
        // Filled before subscribing, because a reactive property emits its current value at once
        // and UpdateTargetActivity then already reads the whole array.
        _conditions = [.. Node.Components.OfType<IUnlockCondition>()];
        if (_conditions.Length == 0)
        {
            PlatformLog.Error("There is no unlock conditions. This script is useless! Remove it!");
            // Without conditions nothing is subscribed, so the target keeps the state it has.
            return;
        }

        foreach (var condition in _conditions)
        {
            Life.Add(condition.IsUnlocked.Subscribe(_ => UpdateTargetActivity()));
        }
    }

    protected abstract void UpdateTargetActivity();
}

/// <param name="target">Hidden until it is unlocked; not the node of the conditions, which sleep when hidden.</param>
public sealed class SceneObjectUnlockConditionController(Node target) : BaseUnlockConditionController
{
    protected override void UpdateTargetActivity() => target.SetActive(IsUnlocked);
}

/// <param name="tab">By default the one on which it lies.</param>
public sealed class TabUnlockConditionController(ToggleButtonCommand? tab = null) : BaseUnlockConditionController
{
    protected override void UpdateTargetActivity()
    {
        // Looked up at each update when no tab was given; if none is found, nothing happens.
        if ((tab ?? Node.GetInParents<ToggleButtonCommand>()) is { } target)
        {
            target.IsAvailable = IsUnlocked;
        }
    }
}
