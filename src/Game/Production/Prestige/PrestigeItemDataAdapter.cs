/*
 * Carries the bonus buildings between their models and the player's save data, with the id and the
 * level as the saved state.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Prestige;

public sealed class PrestigeItemDataAdapter(PrestigeItemSettings[] settings)
    : DataAdapter<PrestigeItemModel, PrestigeItemSettings, PrestigeItemData>(settings, data => data.PrestigeItems)
{
    public override IEnumerable<PrestigeItemData> GetSaveDataFromPlayerData(PlayerData data) => data.PrestigeItems;

    public override void SaveToPlayerData(PlayerData data, PrestigeItemData[] saveData) => data.PrestigeItems = saveData;

    public override PrestigeItemData ModelToSaveData(PrestigeItemModel model) => new() { Id = model.Id, UpgradeNumber = model.UpgradeNumber };

    /// <summary>
    /// The bonuses are not saved; SetInitialState picks them again from the settings by the level.
    /// </summary>
    public override void SaveDataToModel(PrestigeItemModel model, PrestigeItemData saveData) => model.SetInitialState(saveData.UpgradeNumber);
}
