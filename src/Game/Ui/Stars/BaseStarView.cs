/*
 * Keeps the state of one star in its checkmark node alone, and clears it on each spawn because a
 * pooled star may come back checked.
 */
using Korvalith.Engine.Scene;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Stars;

/// <summary>One of a row that fills up.</summary>
public abstract class BaseStarView(Node checkmark) : BasePoolable
{
    public bool IsChecked
    {
        // Reads false while a parent is inactive, even if the checkmark itself is switched on.
        get => checkmark.ActiveInHierarchy;
        set => checkmark.SetActive(value);
    }

    public override void OnSpawn(Node? parent)
    {
        base.OnSpawn(parent);
        IsChecked = false;
    }
}
