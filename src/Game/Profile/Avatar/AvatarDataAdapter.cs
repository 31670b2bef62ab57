/*
 * Translates owned avatar items between models and saved progress, which keeps only the id and the
 * level of each.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Profile.Avatar;

public sealed class AvatarDataAdapter(AvatarItemSettings[] settings)
    : DataAdapter<AvatarItemModel, AvatarItemSettings, AvatarItemData>(settings, data => data.AvatarItems)
{
    public override IEnumerable<AvatarItemData> GetSaveDataFromPlayerData(PlayerData data) => data.AvatarItems;

    public override void SaveToPlayerData(PlayerData data, AvatarItemData[] saveData) => data.AvatarItems = saveData;

    public override AvatarItemData ModelToSaveData(AvatarItemModel model) => new() { Id = model.Id, Level = model.Level };

    /// <summary>
    /// Goes through SetInitialState so that the bonuses are rebuilt for the loaded level.
    /// </summary>
    public override void SaveDataToModel(AvatarItemModel model, AvatarItemData saveData) => model.SetInitialState(saveData.Level);
}
