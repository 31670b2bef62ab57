using Korvalith.Engine.Composition;
using Korvalith.Game.Analytics;
using Korvalith.Game.Analytics.Events;
using Korvalith.Game.Backend;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;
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
    NetworkController network,
    GameTimeTimer timer)
    : IGameService, IPlayerStateInitializer, IDisposable
{
    public bool WelcomeBackSequenceStarted { get; private set; }

    public int GiftsAwarded { get; private set; }

    public int GiftsCount => settings.GiftChestIds.Length;

    /// <summary>Runs until the next gift is due.</summary>
    public GameTimeTimer GiftCooldownTimer => timer;

    /// <summary>Whether the latest absence was long enough, and the player is one to be missed.</summary>
    public bool ShouldStartWelcomeBackSequence =>
        offline.OfflineSeconds > settings.OfflineSecondsForStartUp
        && statistics.InAppPurchasesDone.Value >= settings.IAPsMadeForStartUp
        && concerts.ConcertLevel >= settings.ConcertsPassed;

    public bool IsEligibleForGift =>
        WelcomeBackSequenceStarted && GiftsAwarded < GiftsCount && timer.IsTimeEnded && network.IsInternetActive;

    /// <returns>Nothing when there aren't so many gifts.</returns>
    public string GetGiftChestId(int index)
    {
        if (index >= 0 && index < GiftsCount)
        {
            return settings.GiftChestIds[index];
        }

        new Log().Custom("[WelcomeBackGift] GetGiftChestId(): index is out of range!").PrintError();
        return "";
    }

    /// <summary>The gift that is next.</summary>
    public string GetCurrentGiftChestId() => GetGiftChestId(GiftsAwarded);

    /// <param name="seconds">When the next gift is due, in game time.</param>
    public void SetUpCooldown(long seconds) => timer.Initialize(seconds);

    /// <summary>The first gift is due at once.</summary>
    public void StartGiftSequence()
    {
        if (!WelcomeBackSequenceStarted)
        {
            WelcomeBackSequenceStarted = true;
            SetUpCooldown(time.GameNowTotalSeconds);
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

        var chestId = GetCurrentGiftChestId();
        GiftsAwarded++;
        SetUpCooldown(time.GameNowTotalSeconds + DailyRewardService.RechargeSeconds);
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
        playerData.GiftCooldown = timer.TimerEndSeconds;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        WelcomeBackSequenceStarted = playerData.GiftSequenceStarted;
        GiftsAwarded = playerData.GiftsAwarded;
        SetUpCooldown(playerData.GiftCooldown);
    }

    public void Dispose() => timer.Dispose();
}
