namespace Korvalith.Game.Data.Inventories;

/// <summary>What an inventory can't know of its feature: its table, its place in the progress, and what of a model is kept.</summary>
public interface IInventoryAdapter<TModel, TSettings, TSaveData>
    where TModel : class, IModel
    where TSettings : class, IRegistryData
    where TSaveData : class, ISaveData
{
    event Action? SettingsChanged;

    IEnumerable<TSaveData> GetSaveDataFromPlayerData(PlayerData data);

    void SaveToPlayerData(PlayerData data, TSaveData[] saveData);

    /// <summary>The feature's table by id, in its own order.</summary>
    IReadOnlyDictionary<string, TSettings> GetSettings();

    TSaveData ModelToSaveData(TModel model);

    void SaveDataToModel(TModel model, TSaveData saveData);
}
