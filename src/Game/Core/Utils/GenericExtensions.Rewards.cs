namespace Korvalith.Game.Core.Utils;

public static partial class GenericExtensions
{
    /// <summary>A lone reward that is worth a card of its own.</summary>
    public static bool IsSingleRewardEffect(this RewardItem[] rewards) =>
        rewards is [{ RewardType: not (RewardTypes.Currency or RewardTypes.Lootbox) }];

    public static bool IsSingleNonLootBox(this RewardItem[] rewards) => rewards is [var reward] && reward.IsNonLootBoxReward();

    public static bool IsNonLootBoxReward(this RewardItem reward) => reward.RewardType != RewardTypes.Lootbox;

    /// <summary>Adds a reward, which joins one of the same kind.</summary>
    public static RewardItem[] With(this IEnumerable<RewardItem> held, RewardItem reward)
    {
        RewardItem[] rewards = [.. held.Select(item => item.Copy())];
        if (Array.Find(rewards, item => item.RewardType == reward.RewardType && item.RewardId == reward.RewardId) is not { } same)
        {
            return [.. rewards, reward];
        }

        same.RewardGain += reward.RewardGain;
        return rewards;
    }

    /// <summary>Players count concerts from 1.</summary>
    public static int GetDisplayedConcertNumber(this int number) => number + 1;
}
