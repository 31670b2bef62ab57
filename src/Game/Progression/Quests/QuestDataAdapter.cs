/*
 * Translates quests between the running model and the saved player data. Saving takes the id, the
 * reward, the target and the two flags; loading hands all but the id back to the model through
 * SetInitialState.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Progression.Quests;

public sealed class QuestDataAdapter(QuestSettings[] settings) : DataAdapter<QuestModel, QuestSettings, QuestData>(settings, data => data.Quest)
{
    public override IEnumerable<QuestData> GetSaveDataFromPlayerData(PlayerData data) => data.QuestData;

    public override void SaveToPlayerData(PlayerData data, QuestData[] saveData) => data.QuestData = saveData;

    public override QuestData ModelToSaveData(QuestModel model) => new()
    {
        Id = model.Id,
        RewardId = model.RewardId,
        TargetProgress = model.TargetProgress.ToDouble(),
        IsCompleted = model.IsCompleted,
        IsRewardCollected = model.IsRewardCollected,
    };

    public override void SaveDataToModel(QuestModel model, QuestData saveData) =>
        model.SetInitialState(saveData.RewardId, saveData.TargetProgress, saveData.IsCompleted, saveData.IsRewardCollected);
}
