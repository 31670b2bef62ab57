using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Songs;
using R3;

namespace Korvalith.Game.Production.Concerts;

/// <summary>Works out what the current concert pays. Its Cash follows the songs, so a run and a win look again.</summary>
public sealed class UpdateConcertRewardRule(
    SignalBus signals, ConcertService concerts, CommonBonusesService bonuses, GeneralConcertSettings settings, SongService songs)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        bonuses.BonusesUpdated.Subscribe(_ => MarkDue());
        signals.Subscribe<ConcertSignals.ConcertUpdated>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        concerts.CurrentConcertStateChanged.Subscribe(_ =>
        {
            if (concerts.IsConcertActive)
            {
                UpdateNow();
            }
        });
    }

    protected override void Update()
    {
        var isReplay = concerts.IsConcertComplete(concerts.CurrentConcertId);
        var rewards = (concerts.CurrentConcertSettings?.CurrencyRewards ?? [])
            .Where(reward => !isReplay || settings.AlwaysApplyRewards?.Contains(reward.Type) == true)
            .Select(reward => new RewardItem(reward.Type.ToString(), RewardTypes.Currency, GetAmount(reward)));
        concerts.SetConcertRewards([.. rewards.Where(reward => !reward.RewardGain.IsZero())]);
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
