using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Offline;
using Korvalith.Game.Progression.Chests;
using Korvalith.Game.Progression.DailyRewards;

namespace Korvalith.Game.Progression.WelcomeBack;

/// <summary>The chests for a player who was away for long: one a day, and the whole row only once in a career.</summary>
public sealed class WelcomeBackService(
    SignalBus signals,
    WelcomeBackSettings settings,
    TimeService time,
    OfflineService offline,
    StatisticService statistics,
    ConcertService concerts,
    NetworkController network)
    : IGameService, IPlayerStateInitializer
{
    private long _giftCooldown;

    public bool WelcomeBackSequenceStarted { get; private set; }

    public int GiftsAwarded { get; private set; }

    public string[] GiftChestIds => settings.GiftChestIds;

    /// <summary>Whether the latest absence was long enough, and the player is one to be missed.</summary>
    public bool ShouldStartWelcomeBackSequence =>
        offline.OfflineSeconds > settings.OfflineSecondsForStartUp
        && statistics.InAppPurchasesDone.Value >= settings.IAPsMadeForStartUp
        && concerts.ConcertLevel >= settings.ConcertsPassed;

    public bool IsEligibleForGift =>
        WelcomeBackSequenceStarted && GiftsAwarded < GiftChestIds.Length && time.GameNowTotalSeconds >= _giftCooldown && network.IsInternetActive;

    /// <summary>The first gift is due at once.</summary>
    public void StartGiftSequence()
    {
        if (!WelcomeBackSequenceStarted)
        {
            WelcomeBackSequenceStarted = true;
            _giftCooldown = time.GameNowTotalSeconds;
            signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        }
    }

    /// <summary>Gives the player the chest of the day. It is his before anybody shows it.</summary>
    /// <returns>The chest to open; none when it isn't the time.</returns>
    public string? CollectGift()
    {
        if (!IsEligibleForGift)
        {
            return null;
        }

        var chestId = GiftChestIds[GiftsAwarded++];
        _giftCooldown = time.GameNowTotalSeconds + DailyRewardService.RechargeSeconds;
        signals.Fire(new ChestSignals.GenerateChestRequest { Param = chestId, SourceType = SourceType.WelcomeBackGift, OpensLater = true });
        signals.Fire(new AnalyticsSignals.SendEventRequest(new CollectedWelcomeBackGiftEvent(GiftsAwarded)));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
        return chestId;
    }

    public void PrestigeReset()
    {
    }

    public void ResetProgress() => LoadFromPlayerState(new PlayerData());

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.GiftSequenceStarted = WelcomeBackSequenceStarted;
        playerData.GiftsAwarded = GiftsAwarded;
        playerData.GiftCooldown = _giftCooldown;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        WelcomeBackSequenceStarted = playerData.GiftSequenceStarted;
        GiftsAwarded = playerData.GiftsAwarded;
        _giftCooldown = playerData.GiftCooldown;
    }
}
