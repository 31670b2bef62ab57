/*
 * Base for pooled rows: BindTo stores the model, which stays until the next BindTo, and subclasses
 * can extend it.
 */
using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>A pooled row that shows a model.</summary>
public abstract class ModelItemPresenter<TModel> : BasePoolable
{
    public TModel? Model { get; private set; }

    public virtual void BindTo(TModel model) => Model = model;

    public void SetParent(Node parent, bool preserveWorldPosition) => Node.SetParent(parent, preserveWorldPosition);
}
