/*
 * Translates between live instrument models and the entries saved in the player's data.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Instruments;

public sealed class InstrumentDataAdapter(InstrumentSettings[] settings)
    : DataAdapter<InstrumentModel, InstrumentSettings, InstrumentData>(settings, data => data.Instruments)
{
    public override IEnumerable<InstrumentData> GetSaveDataFromPlayerData(PlayerData data) => data.Instruments;

    public override void SaveToPlayerData(PlayerData data, InstrumentData[] saveData) => data.Instruments = saveData;

    /// <summary>
    /// Only the id and level are stored, so anything else in a model has to follow from its
    /// settings and SetInitialState.
    /// </summary>
    public override InstrumentData ModelToSaveData(InstrumentModel model) => new() { Id = model.Id, UpgradeNumber = model.UpgradeNumber };

    public override void SaveDataToModel(InstrumentModel model, InstrumentData saveData) => model.SetInitialState(saveData.UpgradeNumber);
}
