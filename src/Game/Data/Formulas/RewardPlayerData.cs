namespace Korvalith.Game.Data.Formulas;

/// <summary>A slot machine reward waiting in the player's progress.</summary>
public sealed class RewardPlayerData : ISaveData
{
    public string? Id { get; set; }
    public string? RewardId { get; set; }
    public RewardTypes RewardType { get; set; }
    public double RewardGain { get; set; }
}
