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
                .Select(reward => new RewardItem(reward.Type.ToString(), RewardTypes.Currency, GetAmount(reward)))
                .Where(reward => !reward.RewardGain.IsZero()),
        ];
    }

    private Currency GetAmount(CurrencyRewards reward) => reward.Type switch
    {
        CurrencyType.Cash =>
            GameDataHelper.CalculateConcertCashRewardValue(songs.LastSongIncome, reward.Amount, GetBonuses(BonusTypes.IncomeCashMultiplier)),
        CurrencyType.Prestige =>
            GameDataHelper.CalculateConcertPrestigeRewardValue(reward.Amount, GetBonuses(BonusTypes.IncomePrestigeMultiplier)),
        _ => new Currency(reward.Amount),
    };

    private List<double> GetBonuses(BonusTypes type) => bonuses.GetBonuses(UpgradeCategories.Concert).FilterBonuses(type);
}
