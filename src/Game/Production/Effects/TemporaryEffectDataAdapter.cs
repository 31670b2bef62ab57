/*
 * Converts boosts between their live model and the records in the player data. Only the id, the
 * end time and the extended flag are saved; the time left follows from the end time, which
 * SetInitialState hands to the timer on loading.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Effects;

public sealed class TemporaryEffectDataAdapter(TemporaryEffectSettings[] settings)
    : DataAdapter<TemporaryEffectModel, TemporaryEffectSettings, TemporaryEffectData>(settings, data => data.BonusEvents)
{
    public override IEnumerable<TemporaryEffectData> GetSaveDataFromPlayerData(PlayerData data) => data.TemporaryEffects;

    public override void SaveToPlayerData(PlayerData data, TemporaryEffectData[] saveData) => data.TemporaryEffects = saveData;

    public override TemporaryEffectData ModelToSaveData(TemporaryEffectModel model) =>
        new() { Id = model.Id, EndEffectTime = model.EndEffectTime, IsExtended = model.IsBonusExtended };

    public override void SaveDataToModel(TemporaryEffectModel model, TemporaryEffectData saveData) =>
        model.SetInitialState(saveData.EndEffectTime, saveData.IsExtended);
}
