namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    /// <summary>A lone reward that is worth a card of its own.</summary>
    public static bool IsSingleRewardEffect(this RewardItem[] rewards) =>
        rewards is [{ RewardType: not (RewardTypes.Currency or RewardTypes.Lootbox) }];

    public static bool IsSingleNonLootBox(this RewardItem[] rewards) => rewards is [var reward] && reward.IsNonLootBoxReward();

    public static bool IsNonLootBoxReward(this RewardItem reward) => reward.RewardType != RewardTypes.Lootbox;

    /// <summary>Players count concerts from 1.</summary>
    public static int GetDisplayedConcertNumber(this int number) => number + 1;
}
