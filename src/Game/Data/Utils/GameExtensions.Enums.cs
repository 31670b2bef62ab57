/*
 * Parses enum members from text and maps members of one enum to another. Inputs without a
 * counterpart never throw in the mappings: some quietly give None or Nope, while ToRewardType and
 * the avatar methods log the case and return an ordinary member.
 */
using Korvalith.Engine.Platform;

namespace Korvalith.Game.Data.Utils;

public static partial class GameExtensions
{
    /// <exception cref="ArgumentException">The text names no member.</exception>
    public static TEnum ToEnum<TEnum>(this string? text)
        where TEnum : struct, Enum => Enum.Parse<TEnum>(text!);

    /// <summary>
    /// Case matters and null gives the default. Digits are parsed as well: for CurrencyType "Gems"
    /// gives Gems, "gems" the default, and "99" a value that no member has.
    /// </summary>
    public static TEnum ToEnum<TEnum>(this string? text, TEnum defaultValue)
        where TEnum : struct, Enum => Enum.TryParse<TEnum>(text, out var value) ? value : defaultValue;

    /// <summary>All members but the excluded ones, by rising value; negative ones come last.</summary>
    public static TEnum[] ToEnumArray<TEnum>(params TEnum[] excluded)
        where TEnum : struct, Enum => [.. Enum.GetValues<TEnum>().Where(value => !excluded.Contains(value))];

    public static RewardTypes ToRewardType(this StoreTypes storeType)
    {
        switch (storeType)
        {
            case StoreTypes.Chests:
                return RewardTypes.Lootbox;
            case StoreTypes.Managers:
                return RewardTypes.Manager;
            case StoreTypes.EventPass:
                return RewardTypes.EventPass;
            case StoreTypes.SpecialOffer or StoreTypes.HardCoins or StoreTypes.SpecialCoins:
                return RewardTypes.Currency;
            // Studio, Contract, Clothes, NoAdsOffer and InGameEventCurrency end here. Their result
            // equals that of the coin shelves, so only the log tells them apart.
            default:
                PlatformLog.Error($"There is no StoreType {storeType} associated to RewardType!");
                return RewardTypes.Currency;
        }
    }

    /// <summary>
    /// Nope stands for a goal that is tied to no currency here, and is returned without a log
    /// entry.
    /// </summary>
    public static CurrencyType ToCurrencyType(this GoalTypes goalType) => goalType switch
    {
        GoalTypes.EarnCash or GoalTypes.EarnedCashByLastSongIncome or GoalTypes.SpendCash => CurrencyType.Cash,
        GoalTypes.EarnedTalent => CurrencyType.Talent,
        GoalTypes.HypePerSec => CurrencyType.Inspiration,
        _ => CurrencyType.Nope,
    };

    /// <summary>
    /// Rewards that are no bonus to a part of the economy, such as Lootbox, give None.
    /// </summary>
    public static UpgradeCategories ToUpgradeCategory(this RewardTypes rewardType) => rewardType switch
    {
        RewardTypes.BuildingBonus => UpgradeCategories.AllBuildings,
        RewardTypes.MinigameBonus => UpgradeCategories.Minigames,
        RewardTypes.FansBonus => UpgradeCategories.Fans,
        _ => UpgradeCategories.None,
    };

    /// <summary>
    /// Legendary gives None, as TextHintType has no member for a legendary card.
    /// </summary>
    public static TextHintType ToManagerTextHintType(this RarityTypes rarity) => rarity switch
    {
        RarityTypes.Common => TextHintType.ManagerCommonCard,
        RarityTypes.Rare => TextHintType.ManagerRareCard,
        RarityTypes.Epic => TextHintType.ManagerEpicCard,
        _ => TextHintType.None,
    };

    /// <summary>
    /// Legendary gives None here too, for want of a matching hint.
    /// </summary>
    public static TextHintType ToAvatarItemTextHintType(this RarityTypes rarity) => rarity switch
    {
        RarityTypes.Common => TextHintType.AvatarItemCommon,
        RarityTypes.Rare => TextHintType.AvatarItemRare,
        RarityTypes.Epic => TextHintType.AvatarItemEpic,
        _ => TextHintType.None,
    };

    /// <summary>
    /// AvatarType.None falls to the last arm, as in GetAvatarGender. It thus yields Black and Male,
    /// the same pair as MaleBlack, with a warning from each call.
    /// </summary>
    public static AvatarSkin GetAvatarSkin(this AvatarType avatarType) => avatarType switch
    {
        AvatarType.MaleWhite or AvatarType.FemaleWhite => AvatarSkin.White,
        AvatarType.MaleBlack or AvatarType.FemaleBlack => AvatarSkin.Black,
        _ => Unhandled(avatarType, AvatarSkin.Black),
    };

    public static AvatarGender GetAvatarGender(this AvatarType avatarType) => avatarType switch
    {
        AvatarType.MaleWhite or AvatarType.MaleBlack => AvatarGender.Male,
        AvatarType.FemaleWhite or AvatarType.FemaleBlack => AvatarGender.Female,
        _ => Unhandled(avatarType, AvatarGender.Male),
    };

    /// <summary>
    /// Generic in the result so that skin and gender share one warning; the switch calls it only
    /// when no other arm matches.
    /// </summary>
    private static TResult Unhandled<TResult>(AvatarType avatarType, TResult fallback)
    {
        PlatformLog.Warning($"There is no hadler for AvatarType {avatarType}");
        return fallback;
    }
}
