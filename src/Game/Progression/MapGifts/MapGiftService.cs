/*
 * Keeps one moment at which all parcels are back and derives the rest from it. Taking a parcel,
 * loading and resetting go through SetMapGiftShowTime, which stores the moment, restarts the timer
 * and refreshes both public values. After that the timer keeps them current through TimeChanged.
 */
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Progression.MapGifts;

/// <summary>The parcels in the city. They arrive together, and taking one sends the others away for a while.</summary>
public sealed class MapGiftService : IGameService, IPlayerStateInitializer, IDisposable
{
    private readonly GeneralSettings _general;
    private readonly TimeService _time;
    private readonly GameTimeTimer _timer;
    private readonly ReactiveProperty<bool> _isGiftsAvailable = new();
    /// <summary>
    /// A point in game time and not a duration: taken at 1000 with a recharge of 600, it is 1600.
    /// </summary>
    private long _mapGiftShowTime;

    public MapGiftService(GeneralSettings general, TimeService time, GameTimeTimer timer)
    {
        (_general, _time, _timer) = (general, time, timer);
        timer.TimeChanged += Update;
    }

    public ReadOnlyReactiveProperty<bool> IsGiftsAvailable => _isGiftsAvailable;

    /// <summary>Seconds until the parcels are back.</summary>
    public long RemainTimeToCollect { get; private set; }

    /// <returns>Whether there was a parcel to take.</returns>
    public bool CollectReward()
    {
        if (!_isGiftsAvailable.Value)
        {
            return false;
        }

        SetMapGiftShowTime(_time.GameNowTotalSeconds + (long)_general.MapGiftRechargeTime);
        return true;
    }

    /// <summary>
    /// A prestige leaves the wait as it is.
    /// </summary>
    public void PrestigeReset()
    {
    }

    public void ResetProgress() => SetMapGiftShowTime(0);

    public void SaveToPlayerState(PlayerData playerData) => playerData.MapGiftShowTime = _mapGiftShowTime;

    public void LoadFromPlayerState(PlayerData playerData) => SetMapGiftShowTime(playerData.MapGiftShowTime);

    public void Dispose()
    {
        _timer.Dispose();
        _isGiftsAvailable.Dispose();
    }

    private void SetMapGiftShowTime(long time)
    {
        _mapGiftShowTime = time;
        _timer.Initialize(time);
        // Refreshes at once instead of waiting for the next TimeChanged, so a second take right
        // after the first is refused.
        Update((long)_timer.TimeLeft);
    }

    /// <summary>
    /// The remaining time is assigned first, so subscribers woken by the availability already read
    /// the new value.
    /// </summary>
    private void Update(long left) => (RemainTimeToCollect, _isGiftsAvailable.Value) = (left, left <= 0);
}
