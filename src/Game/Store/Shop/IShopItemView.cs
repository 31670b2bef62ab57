using Korvalith.Game.Ui.Pools;

namespace Korvalith.Game.Store.Shop;

/// <summary>A row of the shop on its shelf.</summary>
public interface IShopItemView : IPoolable
{
    /// <summary>The row's id; empty before there is a row.</summary>
    string Id { get; }

    void Initialize(StoreTypes storeType, StoreItemSettings item);

    /// <summary>Looks again because something was bought or the shop was opened.</summary>
    void UpdateView();
}
