using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Logging;
using R3;

namespace Korvalith.Game.Data.Inventories;

/// <summary>
/// The live models of one feature, at most one for an id. It makes and disposes them, takes them from a loaded progress and writes
/// them into a saved one. A load replaces every model by a new object, so holders look theirs up again or follow the streams.
/// </summary>
public abstract class AbstractInventory<TModel, TSettings, TSaveData> : IInventory<TModel>, IPlayerStateInitializer
    where TModel : class, IModel
    where TSettings : class, IRegistryData
    where TSaveData : class, ISaveData
{
    private readonly Func<TSettings, string, TModel> _factory;
    private readonly IInventoryAdapter<TModel, TSettings, TSaveData> _dataAdapter;
    private readonly List<TModel> _models = [];
    private readonly List<TSaveData> _unread = [];
    private readonly Subject<TModel> _added = new();
    private readonly Subject<TModel> _initialized = new();
    private readonly Subject<TModel> _removed = new();
    private IReadOnlyDictionary<string, TSettings> _settings;

    protected AbstractInventory(Func<TSettings, TModel> factory, IInventoryAdapter<TModel, TSettings, TSaveData> dataAdapter)
        : this((settings, _) => factory(settings), dataAdapter)
    {
    }

    protected AbstractInventory(Func<TSettings, string, TModel> factory, IInventoryAdapter<TModel, TSettings, TSaveData> dataAdapter)
    {
        _factory = factory;
        _dataAdapter = dataAdapter;
        _settings = dataAdapter.GetSettings();
        dataAdapter.SettingsChanged += () => _settings = dataAdapter.GetSettings();
        InventoryChanged = _added.Merge(_removed).AsUnitObservable();
    }

    public Observable<Unit> InventoryChanged { get; }

    /// <summary>A model joined; during a load it has yet to get its saved state.</summary>
    public Observable<TModel> ModelAdded => _added;

    /// <summary>A model got its saved state.</summary>
    public Observable<TModel> ModelInitialized => _initialized;

    /// <summary>A model left, already disposed.</summary>
    public Observable<TModel> ModelRemoved => _removed;

    public bool Any => _models.Count > 0;

    public TModel[] Models => [.. _models];

    public List<TModel>.Enumerator GetEnumerator() => _models.GetEnumerator();

    public TModel? GetModelById(string? modelId)
    {
        foreach (var model in _models)
        {
            if (model.Id == modelId)
            {
                return model;
            }
        }

        return null;
    }

    public bool ContainsModel(string? modelId) => GetModelById(modelId) is not null;

    public TModel? ResolveModelById(string? modelId) => GetModelById(modelId) ?? CreateModelById(modelId);

    /// <returns>Nothing where the tables lack the settings, or hold some that no model can be made from.</returns>
    public TModel? CreateModelById(string? modelId)
    {
        var settings = SettingsOfModel(modelId);
        if (GetModelById(modelId) is { } present)
        {
            PlatformLog.Warning($"Model with id {modelId} already exists!");
            return present;
        }

        if (settings is null || string.IsNullOrEmpty(modelId))
        {
            return null;
        }

        TModel? model = null;
        Try(modelId, () => model = _factory(settings, modelId));
        if (model is not null)
        {
            _models.Add(model);
            _added.OnNext(model);
        }

        return model;
    }

    public void RemoveModel(string? modelId)
    {
        if (GetModelById(modelId) is { } model)
        {
            model.Dispose();
            _models.Remove(model);
            _removed.OnNext(model);
        }
    }

    public void ResetInventory()
    {
        _unread.Clear();
        foreach (var model in Models)
        {
            RemoveModel(model.Id);
        }
    }

    public bool ContainsSettings(string? id) => id is not null && _settings.ContainsKey(id);

    public TSettings? GetSettings(string? id)
    {
        if (id is not null && _settings.TryGetValue(id, out var settings))
        {
            return settings;
        }

        PlatformLog.Warning($"[{GetType().Name}] can't find item with id: {id}");
        return null;
    }

    public TSettings[] GetCopyOfSettings() => [.. _settings.Values];

    public TSaveData[] GetCurrentData() => [.. _models.Select(_dataAdapter.ModelToSaveData)];

    /// <summary>What today's tables lack or spoil is the player's all the same, and goes on when they are right again.</summary>
    public void SaveToPlayerState(PlayerData playerData) =>
        _dataAdapter.SaveToPlayerData(playerData, [.. GetCurrentData(), .. _unread.Where(record => !ContainsModel(record.Id))]);

    public void LoadFromPlayerState(PlayerData playerData) => LoadFromData(_dataAdapter.GetSaveDataFromPlayerData(playerData));

    /// <summary>No records leave the models as they are; whoever resets a feature empties its inventory first.</summary>
    public void LoadFromData(IEnumerable<TSaveData?> saveData)
    {
        TSaveData[] records = [.. saveData.OfType<TSaveData>()];
        if (records.Length == 0)
        {
            return;
        }

        ResetInventory();
        foreach (var record in records)
        {
            if (!TryLoad(record) && !string.IsNullOrEmpty(record.Id))
            {
                _unread.Add(record);
            }
        }
    }

    public override string ToString() => $"{GetType().Name}: {string.Concat(_models.Select(model => $"{model.Id}, "))}";

    /// <summary>The settings that a model of this id is made from.</summary>
    protected virtual TSettings? SettingsOfModel(string? modelId) => GetSettings(modelId);

    private bool TryLoad(TSaveData record)
    {
        if (ResolveModelById(record.Id) is not { } model)
        {
            return false;
        }

        if (!Try(record.Id, () => _dataAdapter.SaveDataToModel(model, record)))
        {
            RemoveModel(record.Id);
            return false;
        }

        _initialized.OnNext(model);
        return true;
    }

    private bool Try(string? id, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception problem)
        {
            new Log().PlayerData().Custom($"{GetType().Name} can't make {id}: {problem}").PrintError(assert: true);
            return false;
        }
    }
}
