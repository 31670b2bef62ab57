/*
 * Translates chests between the running game and the save. ModelToSaveData writes down the rewards
 * already drawn, so a chest comes back with the same contents, and SaveDataToModel gives them back
 * through SetInitialState.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Progression.Chests;

public sealed class ChestDataAdapter(ChestSettings[] settings) : DataAdapter<ChestModel, ChestSettings, ChestData>(settings, data => data.Chests)
{
    public override IEnumerable<ChestData> GetSaveDataFromPlayerData(PlayerData data) => data.FactionChests;

    public override void SaveToPlayerData(PlayerData data, ChestData[] saveData) => data.FactionChests = saveData;

    /// <summary>
    /// Gains are stored as text and sources as numbers. An empty queue is stored as null, which
    /// SetInitialState reads as no waiting sources.
    /// </summary>
    public override ChestData ModelToSaveData(ChestModel model) => new()
    {
        Id = model.Id,
        EndTimeSeconds = model.EndTimeSeconds,
        RewardItemData = [.. model.CurrentRewardItems.Select(reward => new RewardItemData
        {
            RewardId = reward.RewardId,
            RewardType = reward.RewardType,
            RewardGain = reward.RewardGain.ToString(),
        })],
        SourceType = (int)model.SourceType,
        IsOwed = model.IsOwed,
        WaitingSourceTypes = model.Waiting.Count > 0 ? [.. model.Waiting.Select(source => (int)source)] : null,
    };

    /// <summary>
    /// Expects a fresh model, since the saved sources are added to its queue.
    /// </summary>
    public override void SaveDataToModel(ChestModel model, ChestData saveData) => model.SetInitialState(saveData);
}
