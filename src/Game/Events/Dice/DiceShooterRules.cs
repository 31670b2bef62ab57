/*
 * Decides throws and pays for them, apart from what the window shows. A request becomes a free
 * throw or a purchase, and either way Throw draws the faces, stores the winnings in
 * DiceShooterService and only then announces the result. The winnings wait there until
 * ApplyDiceShooterRewardRule hands them on. The multiplier in the service is shared: one rule
 * steps it, and a free throw borrows it for a moment.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;
using R3;

namespace Korvalith.Game.Events.Dice;

/// <summary>Throws the dice, for nothing while the player has free games. What is won waits until the player takes it.</summary>
public sealed class DiceShooterRollRule(
    SignalBus signals, DiceShooterService dice, DailyFreeCasinoAttemptsService attempts, StoreService store, StatisticService statistics)
    : IGameRule, IInitializable
{
    private const string ItemKey = "purchase-dice_rolls_x";

    public void Initialize() => signals.Subscribe<DiceShooterSignals.ThrowDiceRequest>(request =>
    {
        if (attempts.FreeAttemptsLeft.Value > 0)
        {
            ThrowFree(request);
        }
        else if (request.Multiplier > 0)
        {
            // The throw is the purchase's payload, and the price grows with the multiplier: 100 a
            // roll at 5 costs 500. A multiplier of 0 or less starts no purchase.
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"{ItemKey}{request.Multiplier}",
                Price = new PricePair(dice.Settings.RollPriceCurrency, new Currency(dice.Settings.RollPrice) * request.Multiplier),
                PayloadAction = () => Throw(request.DiceBet),
            });
        }
    });

    /// <summary>
    /// GetReward reads the service's multiplier, so the request's own is put there for the throw
    /// and the player's choice comes back even if the throw fails. With 5 chosen and 1 requested,
    /// the win counts once and 5 returns.
    /// </summary>
    private void ThrowFree(DiceShooterSignals.ThrowDiceRequest request)
    {
        var multiplier = dice.Multiplier.Value;
        dice.SetMultiplier(request.Multiplier);
        try
        {
            signals.Fire<RewardSignals.SpendFreeCasinoAttemptRequest>();
            Throw(request.DiceBet);
        }
        finally
        {
            dice.SetMultiplier(multiplier);
        }
    }

    private void Throw(int bet)
    {
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.CasinoRouletteLaunch));
        statistics.IncreaseDice();
        int[] faces = [.. Enumerable.Range(0, Const.DiceCount).Select(_ => dice.GetRandomDice())];
        var matches = faces.Count(face => face == bet);
        // Bet 3 with faces 3, 5, 3 makes two matches. A count without an entry in the settings
        // gives null, and nothing is added.
        if (dice.GetReward(matches) is { } amount)
        {
            dice.AddReward(new RewardItem(nameof(CurrencyType.Hard), RewardTypes.Currency, amount));
        }

        // The save is asked for after the winnings are stored and before the dice roll on screen,
        // so they don't depend on the animation reaching its end.
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        signals.Fire(new DiceShooterSignals.DiceResult(faces, dice.GetMatchMultiplier(matches)));
    }
}

public sealed class ChangeDiceShooterMultiplierRule(SignalBus signals, DiceShooterService dice) : IGameRule, IInitializable
{
    public void Initialize()
    {
        // An empty list gives 0, with which no paid throw starts.
        dice.SetMultiplier(dice.Settings.Multipliers.FirstOrDefault());
        signals.Subscribe<DiceShooterSignals.ChangeMultiplier>(() => dice.SetMultiplier(dice.Settings.Multipliers.After(dice.Multiplier.Value)));
    }
}

/// <summary>Pays the winnings when the player takes them, and with the next start when the game ended before.</summary>
public sealed class ApplyDiceShooterRewardRule(SignalBus signals, DiceShooterService dice) : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _progress;

    public void Initialize()
    {
        signals.Subscribe<DiceShooterSignals.DiceApplyRewardsRequest>(Pay);
        // Winnings restored from a save are paid here, without a click.
        _progress = signals.ProgressBegun().Subscribe(_ => Pay());
    }

    public void Dispose() => _progress?.Dispose();

    private void Pay()
    {
        if (dice.AccumulatedRewards is { Count: > 0 } rewards)
        {
            // The service hands out its own list, so it is copied before it is cleared. Clearing
            // before the signal means a request that arrives during the payment finds nothing to
            // pay twice.
            RewardItem[] paid = [.. rewards];
            dice.ClearRewards();
            signals.Fire(new RewardSignals.ApplyRewardRequest(paid, SourceType.DiceShooter));
        }
    }
}
