/*
 * Keeps the signed contracts and moves them to and from the player's data through the adapter.
 * ModelToSaveData and SaveDataToModel mirror each other, so a new saved field has to go into both.
 */
using Korvalith.Game.Data.Inventories;

namespace Korvalith.Game.Store.Contracts;

/// <summary>The contracts that the player has signed. One that has ended stays until it is signed anew: the clock may be wrong today.</summary>
public sealed class ContractInventory(Func<ContractSettings, ContractModel> factory, ContractDataAdapter adapter)
    : AbstractInventory<ContractModel, ContractSettings, ContractData>(factory, adapter);

public sealed class ContractDataAdapter(ContractSettings[] settings) : DataAdapter<ContractModel, ContractSettings, ContractData>(settings, data => data.Contracts)
{
    public override IEnumerable<ContractData> GetSaveDataFromPlayerData(PlayerData data) => data.ContractsData;

    public override void SaveToPlayerData(PlayerData data, ContractData[] saveData) => data.ContractsData = saveData;

    /// <summary>
    /// The remaining time isn't saved, as the model works it out from the start. The claims are
    /// copied, so a later claim doesn't alter data already taken.
    /// </summary>
    public override ContractData ModelToSaveData(ContractModel model) => new()
    {
        Id = model.Id,
        RewardsPassed = model.RewardsPassed,
        ClaimedRewards = [.. model.ClaimedRewards],
        StartTime = model.StartTime,
        ProvisionalStart = model.ProvisionalStart,
    };

    /// <summary>
    /// Missing claims become an empty array, which SetInitialState fills up with false to the
    /// number of rewards.
    /// </summary>
    public override void SaveDataToModel(ContractModel model, ContractData saveData) =>
        model.SetInitialState(saveData.StartTime, saveData.RewardsPassed, saveData.ClaimedRewards ?? [], saveData.ProvisionalStart);
}
