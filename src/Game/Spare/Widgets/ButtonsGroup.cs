using Korvalith.Engine.Scene;

namespace Korvalith.Game.Ui.Pools;

/// <summary>A list that has a row for each of its models.</summary>
public sealed class ButtonsGroup<TItem, TModel>(Node itemContainer, GeneralPool pool)
    where TItem : ModelItemPresenter<TModel>
{
    private readonly List<TItem> _createdItems = [];

    public IReadOnlyList<TItem> Items => _createdItems;

    /// <summary>Adds rows to those of earlier calls.</summary>
    public void PopulateItems(IEnumerable<TModel>? models)
    {
        foreach (var model in models ?? [])
        {
            var item = pool.Spawn<TItem>(itemContainer);
            item.BindTo(model);
            _createdItems.Add(item);
        }
    }

    public void Clear() => pool.DespawnAll(_createdItems);
}
