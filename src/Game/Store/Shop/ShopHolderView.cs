using Korvalith.Engine.Composition;
using Korvalith.Engine.Scene;
using Korvalith.Game.Events.Live;
using Korvalith.Game.Production.Wallet;
using Korvalith.Game.Ui.Pools;
using R3;

namespace Korvalith.Game.Store.Shop;

/// <summary>A department of the shop: the rows of one store type. It hides while there is nothing to see.</summary>
public abstract class AbstractShopHolderView(StoreTypes storeType, Node container) : Component
{
    private GeneralPool _pool = null!;

    /// <summary>The department has looked whether it is open.</summary>
    public event Action? ActivityUpdated;

    protected List<IShopItemView> Items { get; } = [];

    [Inject]
    public void Construct(GeneralPool pool) => _pool = pool;

    /// <summary>Takes the rows of its store type; those that it shows already stay where they are, and say what they cost now.</summary>
    public void Initialize(IReadOnlyList<StoreItemSettings> shop)
    {
        var rows = shop.Where(row => row.StoreType == storeType && row.Id.Length > 0).ToArray();
        foreach (var gone in Items.Where(item => !Array.Exists(rows, row => row.Id == item.Id)).ToArray())
        {
            Items.Remove(gone);
            _pool.Despawn(gone);
        }

        foreach (var row in rows)
        {
            if (Items.Find(item => item.Id == row.Id) is not { } item)
            {
                item = _pool.Spawn<IShopItemView>(container, storeType);
                Items.Add(item);
            }

            item.Initialize(storeType, row);
        }

        UpdateActivity();
    }

    public void UpdateViews() => Items.ForEach(item => item.UpdateView());

    protected abstract bool GetActivityState();

    protected void UpdateActivity()
    {
        Node.SetActive(GetActivityState());
        ActivityUpdated?.Invoke();
    }
}

/// <summary>Open while it has anything to sell.</summary>
public sealed class ShopHolderView(StoreTypes storeType, Node container) : AbstractShopHolderView(storeType, container)
{
    protected override bool GetActivityState() => Items.Count > 0;
}

/// <summary>Open while the event whose currency it sells has a use for more of it.</summary>
public sealed class XmasShopHolderView(StoreTypes storeType, Node container) : AbstractShopHolderView(storeType, container)
{
    private XMasService _event = null!;

    [Inject]
    public void Construct(XMasService christmas, CurrencyService wallet)
    {
        _event = christmas;
        Life.Add(christmas.GameEventsUpdated.Merge(wallet.GetCurrencyAsUnitObservable(CurrencyType.Ticket)!).Subscribe(_ => UpdateActivity()));
    }

    protected override bool GetActivityState() => _event.HasUseForTickets;
}
