/*
 * Answers a request to collect the daily reward. DailyRewardService decides whether the reward is
 * due and moves the calendar on; only then is it paid here. A lootbox goes out as a chest request,
 * while other kinds become a RewardItem that is shown and applied. GetAmount is shared with the
 * calendar's view, so the player is paid by the same rule that he was shown.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Ui.Effects;

namespace Korvalith.Game.Progression.DailyRewards;

/// <summary>Pays the reward of the day, once.</summary>
public sealed class CollectDailyRewardRule(SignalBus signals, DailyRewardService dailyRewards, SongService songs) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<RewardSignals.CollectDailyRewardRequest>(request =>
    {
        // A second press gets null, because the first one has already restarted the timer.
        if (dailyRewards.CollectDailyReward(request.Param) is { } reward)
        {
            // The day has moved on by now, so the very first reward is logged as day 1.
            new Log().Daily(dailyRewards.DailyRewardDay.CurrentValue).Custom($"reward collecting {reward.RewardType}").PrintLog();
            Pay(reward);
        }
    });

    /// <summary>What a day pays in a currency; Cash by what the last song paid.</summary>
    public static Currency GetAmount(DailyRewardSettings reward, Currency lastSongIncome) => reward.ItemId.ToEnum(CurrencyType.Nope) switch
    {
        _ when reward.RewardType != RewardTypes.Currency => Currency.Zero,
        CurrencyType.Cash => GameDataHelper.CalculateCurrencyDailyRewardGain(lastSongIncome, reward.Income),
        _ => new Currency(reward.Income),
    };

    private void Pay(DailyRewardSettings reward)
    {
        // A chest has its own request and no RewardItem, so it must leave before the card.
        if (reward.RewardType == RewardTypes.Lootbox)
        {
            signals.Fire(new ChestSignals.GenerateChestRequest { Param = reward.ItemId, SourceType = SourceType.DailyReward });
            return;
        }

        // The card shows the balance as it was, and counts the reward into it.
        var item = new RewardItem(reward.ItemId, reward.RewardType, GetAmount(reward, songs.LastSongIncome));
        signals.RunEffectSingleReward(item);
        signals.Fire(new RewardSignals.ApplyRewardRequest([item], SourceType.DailyReward));
    }
}
