using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Data.Inventories;

/// <summary>Keeps a feature's table up to date; a concrete adapter says where its records are saved and what they hold.</summary>
/// <param name="settings">The table that the build ships.</param>
/// <param name="table">The table in new balance data, or nothing to keep the present one.</param>
public abstract class DataAdapter<TModel, TSettings, TSaveData>(TSettings[] settings, Func<GameData, TSettings?[]?> table)
    : IInventoryAdapter<TModel, TSettings, TSaveData>, IGameDataInitialize
    where TModel : class, IModel
    where TSettings : class, IRegistryData
    where TSaveData : class, ISaveData
{
    private TSettings?[] _settings = settings;

    public event Action? SettingsChanged;

    /// <summary>Whether new balance data may leave the feature without any record. Otherwise an empty table counts as none, as it does for the table's registry.</summary>
    protected virtual bool CanBeEmpty => false;

    public void UpdateGameData(GameData gameData)
    {
        if (table(gameData) is { } rows && (CanBeEmpty || Array.Exists(rows, row => !string.IsNullOrEmpty(row?.Id))))
        {
            _settings = rows;
            SettingsChanged?.Invoke();
        }
    }

    /// <summary>Rows without an id belong to nobody; of rows that share one the first counts.</summary>
    public IReadOnlyDictionary<string, TSettings> GetSettings() => _settings.OfType<TSettings>()
        .Where(row => !string.IsNullOrEmpty(row.Id))
        .DistinctBy(row => row.Id)
        .ToDictionary(row => row.Id);

    public abstract IEnumerable<TSaveData> GetSaveDataFromPlayerData(PlayerData data);

    public abstract void SaveToPlayerData(PlayerData data, TSaveData[] saveData);

    public abstract TSaveData ModelToSaveData(TModel model);

    public abstract void SaveDataToModel(TModel model, TSaveData saveData);
}
