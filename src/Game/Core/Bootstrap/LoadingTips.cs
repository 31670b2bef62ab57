using Korvalith.Engine;
using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Core.Bootstrap;

/// <summary>The tips of the loading screens. One that praises a feature waits until the game has it.</summary>
public static class LoadingTips
{
    private static readonly Dictionary<int, string> Praised = new()
    {
        [11] = "WheelOfFortuneRule",
        [13] = "QuestService",
        [17] = "MapGiftService",
        [19] = "RoadToGloryService",
        [20] = "DailyRewardService",
        [22] = "ContractInventory",
    };

    /// <summary>The numbers of the tips that hold true.</summary>
    public static IReadOnlyList<int> Known { get; } = FindKnown();

    public static int Pick() => Known[SharedRandom.Range(0, Known.Count)];

    private static int[] FindKnown()
    {
        var classes = typeof(LoadingTips).Assembly.GetTypes().Select(type => type.Name).ToHashSet();
        return [.. Enumerable.Range(GameConstants.MinTooltopIndex, GameConstants.MaxTooltopIndex - GameConstants.MinTooltopIndex)
            .Where(tip => !Praised.TryGetValue(tip, out var feature) || classes.Contains(feature))];
    }
}
