/*
 * Ties an id to a dot that can be clicked and marked. A selection group listens to EmitButton and
 * calls ChangeState, which only switches the mark.
 */
using Korvalith.Engine.Scene;
using Korvalith.Engine.Ui;
using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Ui.Toggles;

/// <summary>One of the dots below something that is leafed through.</summary>
public abstract class BaseDotView<TId> : BasePoolable, ISelectableButton
    where TId : struct
{
    public TId Id { get; private set; }

    public Button EmitButton { get; init; } = null!;

    public bool IsActiveToSelect => true;

    protected Node ActiveImage { get; init; } = null!;

    public void Initialize(TId id) => Id = id;

    public void ChangeState(bool isSelected) => ActiveImage.SetActive(isSelected);

    /// <summary>
    /// Done here and not in a constructor, because ActiveImage is set by the object initializer,
    /// which runs after it.
    /// </summary>
    protected override void OnCreated() => ChangeState(false);
}
