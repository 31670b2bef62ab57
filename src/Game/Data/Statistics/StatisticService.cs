/*
 * Keeps lifetime counters in memory and copies them to and from PlayerData. Game code calls the
 * Increase methods, and observers subscribe to the reactive counters to follow the changes.
 * Nothing is stored by counting alone: the values reach PlayerData only when SaveToPlayerState
 * runs. Loading and resetting share one path, because ResetProgress loads a fresh PlayerData.
 */
using Korvalith.Game.Core.Bootstrap;
using R3;

namespace Korvalith.Game.Data.Statistics;

/// <summary>Counts what the player has done in all the time of play. A prestige leaves the counts alone.</summary>
public sealed class StatisticService : IGameService, IPlayerStateInitializer
{
    /// <summary>
    /// The counters have no setter, so each instance lives as long as the service, and
    /// subscriptions survive a load or a reset.
    /// </summary>
    public ReactiveProperty<int> TapsOnConcert { get; } = new();
    public ReactiveProperty<int> TapsOnStudio { get; } = new();
    public ReactiveProperty<int> UseActiveAbilityTimes { get; } = new();
    public ReactiveProperty<int> LootBoxes { get; } = new();
    public ReactiveProperty<int> FreeLootBoxes { get; } = new();
    public ReactiveProperty<int> PhoneBonuses { get; } = new();
    public ReactiveProperty<int> Spin { get; } = new();
    public ReactiveProperty<int> Slots { get; } = new();
    public ReactiveProperty<int> Dice { get; } = new();
    public ReactiveProperty<int> QuestsCompleted { get; } = new();
    public ReactiveProperty<int> AdsWatched { get; } = new();
    public ReactiveProperty<int> InAppPurchasesDone { get; } = new();

    /// <summary>Map gifts doubled since the last prestige.</summary>
    public int DoubleMapGiftTimes { get; set; }

    public void IncreaseConcertTap() => TapsOnConcert.Value++;

    public void IncreaseStudioTap() => TapsOnStudio.Value++;

    public void IncreaseUseActiveAbilityTimes() => UseActiveAbilityTimes.Value++;

    public void IncreaseLootBoxes() => LootBoxes.Value++;

    public void IncreaseFreeLootBoxes() => FreeLootBoxes.Value++;

    public void IncreasePhoneBonuses() => PhoneBonuses.Value++;

    public void IncreaseSpin() => Spin.Value++;

    public void IncreaseSlots() => Slots.Value++;

    public void IncreaseDice() => Dice.Value++;

    public void IncreaseQuests() => QuestsCompleted.Value++;

    public void IncreaseAdsWatched() => AdsWatched.Value++;

    public void IncreaseInAppPurchasesDone() => InAppPurchasesDone.Value++;

    /// <summary>
    /// This count is a plain int, so unlike the other counters it notifies nobody when it changes.
    /// </summary>
    public void IncreaseDoubleMapBoxTimes() => DoubleMapGiftTimes++;

    /// <summary>
    /// Replaces the count instead of adding to it: after five gifts, passing 0 leaves 0.
    /// </summary>
    public void SetDoubleMapBoxTimes(int doubleMapGiftTimes) => DoubleMapGiftTimes = doubleMapGiftTimes;

    /// <summary>
    /// DoubleMapGiftTimes is not cleared here either; starting it again takes a call to
    /// SetDoubleMapBoxTimes or a direct assignment.
    /// </summary>
    public void PrestigeReset()
    {
    }

    /// <summary>
    /// The counters take the defaults of a new PlayerData. DoubleMapGiftTimes is copied into it
    /// first, because the load would otherwise overwrite it: a count of 3 is still 3 afterwards.
    /// </summary>
    public void ResetProgress()
    {
        LoadFromPlayerState(new PlayerData { DoubleMapGiftTimes = DoubleMapGiftTimes });
    }

    /// <summary>
    /// Must mirror LoadFromPlayerState. A counter saved but not loaded is lost at the next start,
    /// and one loaded but not saved comes back with an outdated value.
    /// </summary>
    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.TapsOnConcert = TapsOnConcert.Value;
        playerData.TapsOnStudio = TapsOnStudio.Value;
        // Some names differ between the two sides: this one, PhoneBonusesCollected and
        // RewardedAdsWatchedCount. Match them by these pairs, not by name.
        playerData.AbilityUsedCount = UseActiveAbilityTimes.Value;
        playerData.LootBoxes = LootBoxes.Value;
        playerData.FreeLootBoxes = FreeLootBoxes.Value;
        playerData.PhoneBonusesCollected = PhoneBonuses.Value;
        playerData.Spin = Spin.Value;
        playerData.Slots = Slots.Value;
        playerData.Dice = Dice.Value;
        playerData.QuestsCompleted = QuestsCompleted.Value;
        playerData.RewardedAdsWatchedCount = AdsWatched.Value;
        playerData.InAppPurchasesDone = InAppPurchasesDone.Value;
        playerData.DoubleMapGiftTimes = DoubleMapGiftTimes;
    }

    /// <summary>
    /// Assigns into the existing properties, which notify subscribers one by one as their values
    /// change. A subscriber woken by TapsOnConcert therefore still sees the old TapsOnStudio.
    /// </summary>
    public void LoadFromPlayerState(PlayerData playerData)
    {
        TapsOnConcert.Value = playerData.TapsOnConcert;
        TapsOnStudio.Value = playerData.TapsOnStudio;
        UseActiveAbilityTimes.Value = playerData.AbilityUsedCount;
        LootBoxes.Value = playerData.LootBoxes;
        FreeLootBoxes.Value = playerData.FreeLootBoxes;
        PhoneBonuses.Value = playerData.PhoneBonusesCollected;
        Spin.Value = playerData.Spin;
        Slots.Value = playerData.Slots;
        Dice.Value = playerData.Dice;
        QuestsCompleted.Value = playerData.QuestsCompleted;
        AdsWatched.Value = playerData.RewardedAdsWatchedCount;
        InAppPurchasesDone.Value = playerData.InAppPurchasesDone;
        DoubleMapGiftTimes = playerData.DoubleMapGiftTimes;
    }
}
