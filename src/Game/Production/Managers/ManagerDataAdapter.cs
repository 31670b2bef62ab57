/*
 * Carries managers between their models and the player's save. Only the state that can't be
 * derived is written; the bonuses and the next step are worked out again from the level in
 * SetInitialState.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Production.Managers;

public sealed class ManagerDataAdapter(ManagerSettings[] settings)
    : DataAdapter<ManagerModel, ManagerSettings, ManagerData>(settings, data => data.Managers)
{
    public override IEnumerable<ManagerData> GetSaveDataFromPlayerData(PlayerData data) => data.Managers;

    public override void SaveToPlayerData(PlayerData data, ManagerData[] saveData) => data.Managers = saveData;

    public override ManagerData ModelToSaveData(ManagerModel model) => new()
    {
        Id = model.Id,
        UpgradeNumber = model.UpgradeNumber,
        ExperienceNumber = model.ExperienceNumber,
        RemainSeconds = model.RemainTimeToCollect.TotalSeconds,
        AbilityRechargeTime = model.AbilityStartRechargeTime,
        AbilityUsingSeconds = model.AbilityUsingSeconds.CurrentValue,
    };

    /// <summary>
    /// The arguments go by position: the first two are both int and the last two both long, so a
    /// swap within either pair would still compile.
    /// </summary>
    public override void SaveDataToModel(ManagerModel model, ManagerData saveData) => model.SetInitialState(
        saveData.UpgradeNumber, saveData.ExperienceNumber, saveData.RemainSeconds, saveData.AbilityRechargeTime, saveData.AbilityUsingSeconds);
}
