/*
 * Brings settings rows, saved records and computed chest gains into one shape: an id, a type and
 * an amount. Constructors with parameters all end in the one that takes id, type and gain; those
 * handed an income or a cash modifier then multiply the gain, but only where the reward is Cash.
 * The static methods leave the amount to GameDataHelper. Scaling belongs to construction alone, so
 * copies and rewards read back from a save keep their amount.
 */
using Korvalith.Game.Data.Utils;

namespace Korvalith.Game.Data.Formulas;

/// <summary>
/// One granted thing, whatever granted it. Where settings name Cash, most of them hold a factor of the last song's income,
/// so that rewards keep pace with the player.
/// </summary>
public sealed class RewardItem : ICloneable
{
    public RewardItem() { }

    public RewardItem(string? rewardId, RewardTypes rewardType, Currency rewardGain = default)
    {
        RewardId = rewardId;
        RewardType = rewardType;
        RewardGain = rewardGain;
    }

    /// <summary>
    /// Rounds to whole units, halves to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    public RewardItem(string? rewardId, double rewardGain, RewardTypes rewardType)
        : this(rewardId, rewardType, new Currency(Math.Round(rewardGain))) { }

    public RewardItem(DailyRewardSettings reward)
        : this(reward.ItemId, reward.RewardType, new Currency(reward.Income)) { }

    /// <summary>
    /// Income is a factor here, applied whatever the reward type: a custom gain of 500 and an
    /// Income of 2 give 1000.
    /// </summary>
    public RewardItem(DailyRewardSettings reward, Currency customGain)
        : this(reward.ItemId, reward.RewardType, customGain * reward.Income) { }

    public RewardItem(AvatarItemSettings avatarItem) : this(avatarItem.Id, RewardTypes.AvatarItem) { }

    public RewardItem(CurrencyRewards reward, Currency lastSongIncome)
        : this(reward.Type.ToString(), RewardTypes.Currency)
    {
        // IsCash reads the id and type that the chained constructor has just set. With a last
        // income of 200 and an Amount of 3, Cash gives 600 and another currency 3.
        RewardGain = IsCash ? lastSongIncome * reward.Amount : new Currency(reward.Amount);
    }

    public RewardItem(AchievementRewardSettings reward)
        : this(reward.RewardId, reward.RewardType, new Currency(reward.RewardValue)) { }

    public RewardItem(StoreItemSettings storeItem)
        : this(storeItem.ItemId, storeItem.StoreType.ToRewardType(), new Currency(storeItem.Amount)) { }

    public RewardItem(RoadToGloryRouteSettings route)
        : this(route.RewardId, route.RewardType, new Currency(route.RewardAmount)) { }

    public RewardItem(RoadToGloryCitySettings city)
        : this(city.RewardId, city.RewardType, new Currency(city.RewardAmount)) { }

    public RewardItem(StoreSlotItemSettings slotItem, Currency lastSongIncome)
        : this(slotItem.ItemId, slotItem.RewardType, new Currency(slotItem.DropAmount)) => ScaleCash(lastSongIncome);

    public RewardItem(STEventRewardSettings reward, Currency cashModifier)
        : this(reward.RewardId, reward.RewardType, new Currency(reward.RewardAmount)) => ScaleCash(cashModifier);

    public RewardItem(GameEventRewardSettings reward, Currency lastSongIncome)
        : this(reward.RewardId, reward.RewardType, new Currency(reward.RewardAmount)) => ScaleCash(lastSongIncome);

    /// <summary>
    /// The quest modifier applies to every type, the cash modifier on top of it to Cash alone: an
    /// amount of 10 with modifiers 2 and 3 gives 60 for Cash and 20 otherwise.
    /// </summary>
    public RewardItem(QuestRewardSettings reward, double questModifier, double cashModifier)
        : this(reward.ItemId, reward.RewardType, new Currency(reward.RewardAmount * questModifier))
    {
        if (IsCash)
        {
            RewardGain *= cashModifier;
        }
    }

    /// <summary>
    /// Takes the stored gain as it is; applying an income here would scale a Cash reward again on
    /// each load.
    /// </summary>
    public RewardItem(RewardItemData saved)
        : this(saved.RewardId, saved.RewardType, new Currency(saved.RewardGain)) { }

    public RewardItem(RewardPlayerData saved)
        : this(saved.RewardId, saved.RewardType, new Currency(saved.RewardGain)) { }

    /// <summary>A currency's name, or the id of a manager, an avatar item, a chest or an effect.</summary>
    public string? RewardId { get; set; }

    public RewardTypes RewardType { get; set; }

    /// <summary>An amount, in thousandths for the multiplied currencies, or a number of cards or items.</summary>
    public Currency RewardGain { get; set; }

    /// <summary>
    /// Worked out on each read, since id and type can be set later. The type is tested first, so
    /// the id of a chest or manager isn't parsed as a currency.
    /// </summary>
    private bool IsCash =>
        RewardType == RewardTypes.Currency && RewardId.ToEnum(CurrencyType.Nope) == CurrencyType.Cash;

    public static RewardItem CreateChestRewards(ChestItemSettings chestItemSettings, IEnumerable<double>? gainBonuses) =>
        new(chestItemSettings.RewardId, chestItemSettings.RewardType,
            GameDataHelper.CaclulateLootboxGain(chestItemSettings, gainBonuses));

    public static RewardItem CreateLootboxRewardsCustomCash(
        ChestItemSettings chestItemSettings, Currency customGain, double gainModifier, IEnumerable<double>? gainBonuses) =>
        new(chestItemSettings.RewardId, chestItemSettings.RewardType,
            GameDataHelper.CaclulateLootboxCashGain(chestItemSettings, customGain, gainModifier, gainBonuses));

    public static RewardItem CreateLootboxRewardsByRatio(
        ChestItemSettings chestItemSettings,
        int concertLevel,
        int maxConcertLevel,
        float ratio,
        IEnumerable<double>? gainBonuses) =>
        new(chestItemSettings.RewardId, chestItemSettings.RewardType,
            GameDataHelper.CaclulateLootboxGainByRatio(
                chestItemSettings.AverageValue, concertLevel, maxConcertLevel, ratio, gainBonuses));

    public RewardItem Copy() => new(RewardId, RewardType, RewardGain);

    public object Clone() => Copy();

    public override string ToString() => FormattableString.Invariant($"{RewardId}, {RewardGain.ToDouble()}, {RewardType}");

    /// <summary>
    /// Must run only once for a reward, after id and type are set: a factor of 2 with an income of
    /// 500 becomes 1000, and a second call would make it 500000.
    /// </summary>
    private void ScaleCash(Currency income)
    {
        if (IsCash)
        {
            RewardGain *= income;
        }
    }
}
