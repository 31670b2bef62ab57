/*
 * Connects boxing requests and service events to the store, the rewards and the notification
 * badges. Each rule subscribes or registers its reaction at start-up and keeps no state of its
 * own; BoxingGameEventService holds the bets, the result and the payout. A bet request becomes a
 * store purchase whose action registers the bet, and the service's BetPlaced stream then drives
 * the first-bet gift. A collect request turns what the service owes into a reward. Both reward
 * paths end by asking for a forced save.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Production.Songs;
using Korvalith.Game.Profile.Avatar;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;
using Korvalith.Game.Ui.Badges;
using Korvalith.Game.Ui.Effects;
using R3;

namespace Korvalith.Game.Events.Boxing;

/// <summary>Takes the stake and registers the bet.</summary>
public sealed class MakeBetRule(SignalBus signals, StoreService store, BoxingGameEventService boxing) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.Boxing.MakeBetRequest>(request =>
    {
        if (!boxing.CanDoBets.CurrentValue)
        {
            new Log().GameEvent(boxing.CurrentEventId).Custom("betting isn't available! (CanDoBets is FALSE)!").PrintError(assert: true);
            return;
        }

        // Read once, so the price and the registered bet use the same stake even if the chosen
        // amount changes before the payload action runs.
        var stake = boxing.CurrentBetAmount.CurrentValue;
        store.StartPurchase(new StoreService.StoreItemData
        {
            ItemId = $"boxing-game-event-bet-{request.BetOutcome}",
            Price = new PricePair(CurrencyType.Hard, stake),
            PayloadAction = () => boxing.RegisterBet(request.BetOutcome, stake),
        });
    });
}

/// <summary>
/// Only forwards the request. Nothing is checked here, so any limit on the amount has to be kept by
/// IncreaseBetAmount.
/// </summary>
public sealed class IncreaseBetAmountRule(SignalBus signals, BoxingGameEventService boxing) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.Boxing.IncreaseBetAmountRequest>(boxing.IncreaseBetAmount);
}

/// <summary>Pays a bet that was right, or gives back all stakes on a fight that didn't take place. Once.</summary>
public sealed class CollectBetPayoutRule(SignalBus signals, BoxingGameEventService boxing, SongService songs) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<GameEventsSignals.Boxing.CollectBetPayoutRequest>(Collect);

    private void Collect()
    {
        if (!boxing.OwesPayout)
        {
            return;
        }

        // A cancelled fight is settled by the total of the bets made, without looking at the
        // outcome. Any other status pays by BetOutcomeResult, so OwesPayout must have been checked
        // first.
        var amount = boxing.Status.CurrentValue == EventStatus.Cancelled
            ? boxing.GetSumBetMadeAmount()
            : boxing.GetBetMadePayout(boxing.BetOutcomeResult.CurrentValue);
        var reward = new RewardItem(new CurrencyRewards { Type = CurrencyType.Hard, Amount = amount.ToDouble() }, songs.LastSongIncome);
        // The payout is recorded after the amount has been worked out and before any reward signal
        // goes out. The save request comes last, behind both the record and the reward.
        boxing.RecievePayout();

        // The card shows the balance as it was, and counts the payout into it.
        signals.RunEffectSingleReward(reward);
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.GameEvent));
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    }
}

/// <summary>Whoever bets for the first time gets the cap for it.</summary>
public sealed class FirstMadeBetRewardRule(SignalBus signals, BoxingGameEventService boxing, AvatarItemInventory clothes)
    : IGameRule, IInitializable
{
    private const string CapId = "baseballCap_Box";

    public void Initialize() => boxing.BetPlaced.Subscribe(_ =>
    {
        // A count of 1 still passes, since the bet just placed may already be included; from 2 on
        // nothing is given. An owned cap, or one without settings, ends the rule silently.
        if (boxing.MadeBetsCount() > 1 || clothes.ContainsModel(CapId) || clothes.GetSettings(CapId) is not { } cap)
        {
            return;
        }

        var reward = new RewardItem(cap);
        signals.RunEffectSingleReward(reward);
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.GameEvent));
        signals.Fire(new ProgressSignals.ForceSaveStateRequest());
    });
}

/// <summary>Calls the player to what a fight owes him.</summary>
public sealed class BoxingNotificationRule(IngameNotificationSystem badges, SignalBus signals, BoxingGameEventService boxing)
    : BaseNotificationRule(badges, signals, IngameNotificationType.BoxingPayout)
{
    /// <summary>
    /// OwesPayout is passed as a function so that it can be asked afresh, and the streams name the
    /// occasions for it: status, result, payout and bets. If OwesPayout comes to depend on
    /// something else, add its stream here.
    /// </summary>
    protected override void RegisterIngameNotifications() => Register(
        nameof(IngameNotificationType.BoxingPayout), immortal: true, () => boxing.OwesPayout,
        boxing.Status.AsUnitObservable(), boxing.BetOutcomeResult.AsUnitObservable(), boxing.PayoutRecivedUpdated.AsUnitObservable(), boxing.MadeBetsUpdated);
}
