/*
 * Fills the gaps in the slot inventories when player state is loaded: shop rows of three store
 * types get a slot, already drawn, if they lack one. Saving does nothing here, since the
 * inventories' adapters write the slots. A progress reset redraws the slots that exist.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Inventories;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Store.Slots;

/// <summary>Sees to it that every row of the shop that needs a slot has one. The inventories, which load first, keep the slots.</summary>
public sealed class StoreSlotService(
    RandomItemStoreSlotInventory itemSlots, RandomGroupStoreSlotInventory groupSlots, StoreSettings store, StoreItemSettings[] items)
    : IGameService, IGameDataInitialize, IPlayerStateInitializer
{
    private StoreSettings _store = store;
    private StoreItemSettings[] _items = items;

    public void UpdateGameData(GameData gameData)
    {
        // Null in the new data keeps the present value, whereas an empty item list does replace
        // the old one.
        _store = gameData.Store ?? _store;
        _items = gameData.StoreItems?.OfType<StoreItemSettings>().ToArray() ?? _items;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        var shop = _store.StoreItemIds.Select(id => _items.GetSettings(id)).OfType<StoreItemSettings>().ToArray();
        CreateSlotModels(itemSlots, shop, StoreTypes.Managers);
        CreateSlotModels(itemSlots, shop, StoreTypes.Clothes);
        CreateSlotModels(groupSlots, shop, StoreTypes.SpecialOffer);
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress()
    {
        Array.ForEach(groupSlots.Models, slot => slot.Refresh());
        Array.ForEach(itemSlots.Models, slot => slot.Refresh());
    }

    private static void CreateSlotModels<TModel>(
        AbstractInventory<TModel, StoreSlotSettings, StoreSlotData> slots, StoreItemSettings[] shop, StoreTypes storeType)
        where TModel : AbstractStoreSlotModel
    {
        // ContainsModel spares slots that were already restored, and a row without slot settings
        // is passed over.
        foreach (var row in shop.Where(row => row.StoreType == storeType && !slots.ContainsModel(row.ItemId) && slots.ContainsSettings(row.ItemId)))
        {
            // A new model has no group, rewards or refresh time until its first Refresh.
            slots.CreateModelById(row.ItemId)?.Refresh();
        }
    }
}
