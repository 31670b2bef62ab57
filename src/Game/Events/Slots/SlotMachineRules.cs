/*
 * Answers the slot machine's signals: a spin request, a change of multiplier and the opening of
 * the chest. Spins are settled before they are shown: Play draws symbols, applies rewards through
 * the slot service, asks for a save and only then fires ReadySpinResults. The service's
 * RewardItems wait there until the chest rule moves them into a chest. The rules subscribe in
 * Initialize, so it has to run before the first button press.
 */
using Korvalith.Engine.Composition;
using Korvalith.Engine.Platform;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Events.Casino;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.Rewards;
using Korvalith.Game.Store;

namespace Korvalith.Game.Events.Slots;

/// <summary>Spins the slot machine: first the spins that it has given, then the free games of the day, then for money.</summary>
public sealed class SlotMachineSpinRule(
    SignalBus signals,
    SlotMachineService slots,
    DailyFreeCasinoAttemptsService attempts,
    StoreService store,
    StatisticService statistics,
    GeneralSettings general)
    : IGameRule, IInitializable
{
    private const string ItemKey = "purchase-slot-spin_x";

    public void Initialize() => signals.Subscribe<SlotMachineSignals.SpinRequest>(request =>
    {
        // Cleared first, so that rewards of an earlier request are not counted or shown again; a
        // request that leads to no spin still leaves the list empty.
        slots.SpinSessionRewardItems.Clear();
        // Free spins are used up one at a time, whatever multiplier was asked for.
        if (slots.FreeSpinsEnabled.Value > 0)
        {
            slots.FreeSpinsEnabled.Value--;
            Play(1, isFree: true);
        }
        else if (attempts.FreeAttemptsLeft.Value > 0)
        {
            signals.Fire<RewardSignals.SpendFreeCasinoAttemptRequest>();
            Play(1, isFree: true);
        }
        else if (request.Multiplier > 0)
        {
            // For a multiplier of 5 the item is purchase-slot-spin_x5 at five times the price.
            // Play goes along as the payload and is not called here.
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"{ItemKey}{request.Multiplier}",
                Price = new PricePair(general.SpinSlotsCurrencyType, new Currency(general.SpinSlotsPrice) * request.Multiplier),
                PayloadAction = () => Play(request.Multiplier, isFree: false),
            });
        }
    });

    private void Play(int spins, bool isFree)
    {
        // One array serves all the spins, so the signal carries the symbols of the last one, on
        // which the reels stop.
        var symbols = new string[Const.SlotsCount];
        var rewardIds = new List<string>(spins);
        for (var spin = 0; spin < spins; spin++)
        {
            statistics.IncreaseSlots();
            for (var i = 0; i < symbols.Length; i++)
            {
                symbols[i] = slots.GetRandomItem();
            }

            // A combination without a reward is logged and passed over, so rewardIds can be
            // shorter than spins.
            if (slots.GetRewardSettingsFromSlotItems(symbols) is { } reward)
            {
                rewardIds.Add(reward.Id);
                slots.ApplyRewardSettings(reward);
            }
            else
            {
                PlatformLog.Warning("error getting SlotMachine reward settings!");
            }
        }

        slots.ApplyCashRewardMultiplication(slots.SpinSessionRewardItems);
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        signals.Fire(new SlotMachineSignals.ReadySpinResults(spins, symbols));
        signals.Fire(new SlotMachineSignals.SpinRewardsGenerated(spins, rewardIds, isFree));
    }
}

/// <summary>
/// Sets the first configured multiplier before subscribing, so the first change steps on from that
/// value.
/// </summary>
public sealed class SlotMachineMultiplierRule(SignalBus signals, SlotMachineService slots, GeneralSettings general) : IGameRule, IInitializable
{
    public void Initialize()
    {
        slots.SpinCountMultiplier.Value = general.SlotMachineMultipliers.FirstOrDefault();
        signals.Subscribe<SlotMachineSignals.ChangeMultiplier>(() =>
            slots.SpinCountMultiplier.Value = general.SlotMachineMultipliers.After(slots.SpinCountMultiplier.Value));
    }
}

/// <summary>Hands the winnings over in a chest, which keeps them even if the game ends before it is emptied.</summary>
public sealed class SlotMachineOpenChestRule(SignalBus signals, SlotMachineService slots, ChestInventory chests) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<SlotMachineSignals.OpenRewardsChestRequest>(() =>
    {
        // With nothing won, or no chest model found, the winnings stay in storage.
        if (slots.RewardItems.Count == 0 || chests.ResolveModelById(slots.GetCurrentChestSetting()?.Id) is not { } chest)
        {
            return;
        }

        slots.ApplyCashRewardMultiplication(slots.RewardItems);

        // A chest of this kind that the player has yet to empty gives its rewards along with these.
        chest.SetRewards(SourceType.SlotMachine, [.. chest.CurrentRewardItems, .. slots.RewardItems]);
        // The chest has been given a new list, so emptying the storage does not shorten it. The
        // save is asked for after both steps; between them the winnings would stand in the chest
        // and in the storage at once.
        slots.EmptyStorage();
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.CasinoChestReward));
        signals.Fire(new ChestSignals.GenerateChestRequest { Param = chest.Id, SourceType = SourceType.SlotMachine });
    });
}
