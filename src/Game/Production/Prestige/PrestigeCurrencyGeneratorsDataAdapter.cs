/*
 * Carries the generators between their models and the player's save data. ModelToSaveData and
 * SaveDataToModel mirror each other, so a further saved value has to be added to both.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Prestige;

public sealed class PrestigeCurrencyGeneratorsDataAdapter(PrestigeCurrencyGeneratorsSettings[] settings)
    : DataAdapter<PrestigeCurrencyGeneratorModel, PrestigeCurrencyGeneratorsSettings, PrestigeCurrencyGeneratorsData>(
        settings, data => data.PrestigeCurrencyGenerators)
{
    public override IEnumerable<PrestigeCurrencyGeneratorsData> GetSaveDataFromPlayerData(PlayerData data) => data.PrestigeGenerators;

    public override void SaveToPlayerData(PlayerData data, PrestigeCurrencyGeneratorsData[] saveData) => data.PrestigeGenerators = saveData;

    public override PrestigeCurrencyGeneratorsData ModelToSaveData(PrestigeCurrencyGeneratorModel model) => new()
    {
        Id = model.Id,
        UpgradeNumber = model.UpgradeNumber,
        GenerationEndTime = model.GenerationEndTime,
        StorageProgress = model.StorageProgress.CurrentValue,
    };

    /// <summary>
    /// The end time is restored as saved, even if it has passed, so that MoveIncomeToStorage can
    /// count what was missed: end 100, period 60 and now 230 give 130 / 60 + 1 = 3 periods.
    /// </summary>
    public override void SaveDataToModel(PrestigeCurrencyGeneratorModel model, PrestigeCurrencyGeneratorsData saveData) =>
        model.SetInitialState(saveData.UpgradeNumber, saveData.GenerationEndTime, saveData.StorageProgress);
}
