namespace Korvalith.Game.Progression.Chests;

public sealed partial class LootboxWindowPresenter
{
    /// <param name="Id">The chest.</param>
    public sealed record Data(string Id, IReadOnlyList<RewardItem> RewardItems, SourceType SourceType);
}
