namespace Korvalith.Game.Data.Formulas;

/// <summary>A reward waiting in a saved chest; the gain is exact decimal text.</summary>
public sealed class RewardItemData
{
    public string? RewardId { get; set; }
    public RewardTypes RewardType { get; set; }
    public string? RewardGain { get; set; }
}
