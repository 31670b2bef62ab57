using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Songs;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Knows what winning a concert pays at this moment.</summary>
public sealed class ConcertPay(ConcertService concerts, CommonBonusesService bonuses, GeneralConcertSettings settings, SongService songs)
{
    /// <summary>A concert that was won before pays less.</summary>
    public RewardItem[] Of(int level)
    {
        var isReplay = concerts.IsConcertComplete(concerts.GetConcertId(level));
        return
        [
            .. concerts.GetConcertSettingsByLevel(level).CurrencyRewards
                .Where(reward => !isReplay || settings.AlwaysApplyRewards?.Contains(reward.Type) == true)
                .Select(reward => new RewardItem(reward.Type.ToString(), RewardTypes.Currency, GetAmount(level, isReplay, reward)))
                .Where(reward => !reward.RewardGain.IsZero()),
        ];
    }

    private Currency GetAmount(int level, bool isReplay, CurrencyRewards reward) => reward.Type switch
    {
        CurrencyType.Cash =>
            GameDataHelper.CalculateConcertCashRewardValue(songs.LastSongIncome, reward.Amount, GetBonuses(BonusTypes.IncomeCashMultiplier)),
        CurrencyType.Prestige => GetPrestige(level, isReplay, reward.Amount),
        _ => new Currency(reward.Amount),
    };

    /// <summary>
    /// Only whole points are paid, and what a bonus adds to a single concert is mostly less. So it adds up from concert to concert: each
    /// pays the whole points of all up to it, less those of all before it.
    /// </summary>
    private Currency GetPrestige(int level, bool isReplay, double amount)
    {
        // The first win of a concert with a chest pays that chest and no points.
        var paying = Enumerable.Range(0, level).Select(concerts.GetConcertSettingsByLevel).Where(concert => isReplay || string.IsNullOrEmpty(concert.ChestId));
        var before = paying.SelectMany(concert => concert.CurrencyRewards).Where(reward => reward.Type == CurrencyType.Prestige).Sum(reward => reward.Amount);
        var bonus = GetBonuses(BonusTypes.IncomePrestigeMultiplier);
        return GameDataHelper.CalculateConcertPrestigeRewardValue(before + amount, bonus) - GameDataHelper.CalculateConcertPrestigeRewardValue(before, bonus);
    }

    private List<double> GetBonuses(BonusTypes type) => bonuses.GetBonuses(UpgradeCategories.Concert).FilterBonuses(type);
}
