using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Events.Live;

/// <summary>Keeps which tasks of the running events are done.</summary>
/// <param name="settings">The table that the build ships.</param>
/// <param name="table">The table in new balance data.</param>
/// <param name="read">The kind's place in the progress.</param>
/// <param name="write">Fills it.</param>
public abstract class GameEventDataAdapter<TModel, TSettings, TSaveData>(
    TSettings[] settings, Func<GameData, TSettings[]?> table, Func<PlayerData, TSaveData[]> read, Action<PlayerData, TSaveData[]> write)
    : DataAdapter<TModel, TSettings, TSaveData>(settings, table)
    where TModel : class, IGameEventModel
    where TSettings : GameEventSettings
    where TSaveData : GameEventData, new()
{
    // Their service then has no events either, and would never end one that a load brings back.
    protected override bool CanBeEmpty => true;

    public override IEnumerable<TSaveData> GetSaveDataFromPlayerData(PlayerData data) => read(data);

    // One that today's tables lack belongs to another year than the clock says, and goes on with what the service knows of it.
    public override void SaveToPlayerData(PlayerData data, TSaveData[] saveData)
    {
        var rows = GetSettings();
        write(data, [.. saveData.Where(record => rows.ContainsKey(record.Id ?? ""))]);
    }

    public override TSaveData ModelToSaveData(TModel model) => new() { Id = model.Id, RewardedTaskIds = [.. model.RewardedTaskIds] };

    public override void SaveDataToModel(TModel model, TSaveData saveData) => model.SetInitialState(saveData.RewardedTaskIds ?? []);
}
