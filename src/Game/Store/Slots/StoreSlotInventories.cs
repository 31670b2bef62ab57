/*
 * Keeps the shop's slots in two inventories, one for each way of drawing, and carries their state
 * to and from the player's save. Each adapter only picks which list of PlayerData is its own. The
 * shared base turns a model into StoreSlotData and hands saved data back through SetInitialState,
 * which draws what is missing.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Store.Slots;

/// <summary>The slots with managers and clothes.</summary>
public sealed class RandomItemStoreSlotInventory(Func<StoreSlotSettings, RandomItemStoreSlotModel> factory, RandomItemStoreSlotDataAdapter adapter)
    : AbstractInventory<RandomItemStoreSlotModel, StoreSlotSettings, StoreSlotData>(factory, adapter);

/// <summary>The slots with special offers.</summary>
public sealed class RandomGroupStoreSlotInventory(Func<StoreSlotSettings, RandomGroupStoreSlotModel> factory, RandomGroupStoreSlotDataAdapter adapter)
    : AbstractInventory<RandomGroupStoreSlotModel, StoreSlotSettings, StoreSlotData>(factory, adapter);

public sealed class RandomItemStoreSlotDataAdapter(StoreSlotSettings[] settings) : BaseStoreSlotDataAdapter<RandomItemStoreSlotModel>(settings)
{
    public override IEnumerable<StoreSlotData> GetSaveDataFromPlayerData(PlayerData data) => data.ManagerStoreSlotData;

    public override void SaveToPlayerData(PlayerData data, StoreSlotData[] saveData) => data.ManagerStoreSlotData = saveData;
}

public sealed class RandomGroupStoreSlotDataAdapter(StoreSlotSettings[] settings) : BaseStoreSlotDataAdapter<RandomGroupStoreSlotModel>(settings)
{
    public override IEnumerable<StoreSlotData> GetSaveDataFromPlayerData(PlayerData data) => data.OfferStoreSlotData;

    public override void SaveToPlayerData(PlayerData data, StoreSlotData[] saveData) => data.OfferStoreSlotData = saveData;
}

public abstract class BaseStoreSlotDataAdapter<TModel>(StoreSlotSettings[] settings)
    : DataAdapter<TModel, StoreSlotSettings, StoreSlotData>(settings, data => data.StoreSlots)
    where TModel : AbstractStoreSlotModel
{
    /// <summary>
    /// RefreshTime is a point in game time, not the seconds left, so the time left is counted
    /// afresh on loading. Price isn't saved, because SetInitialState works it out again.
    /// </summary>
    public override StoreSlotData ModelToSaveData(TModel model) => new()
    {
        Id = model.Id,
        RefreshTime = model.RefreshTime,
        Rewards = model.RewardIds,
        Purchased = model.Purchased.CurrentValue,
        GroupId = model.GroupId,
    };

    /// <summary>
    /// An empty reward list is drawn anew and loses the purchased mark; a reward the balance no
    /// longer knows makes the whole slot refresh.
    /// </summary>
    public override void SaveDataToModel(TModel model, StoreSlotData saveData) =>
        model.SetInitialState(saveData.RefreshTime, saveData.Rewards, saveData.Purchased, saveData.GroupId);
}
