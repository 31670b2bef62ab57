using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Timers;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>
/// Knows whether the player bought the game free of ads. What an ad would have given then comes without one, after a cooldown that runs
/// on the game's clock.
/// </summary>
public sealed class NoAdsService(TimeService time, NoAdsOfferSettings settings) : IPlayerStateInitializer, IDisposable
{
    private const long DEFAULT_BONUS_COOLDOWN = 24 * 60 * 60;

    private readonly ReactiveProperty<bool> _hasNoAdsStatus = new();
    private Dictionary<AdType, long> _endTimes = [];

    public ReadOnlyReactiveProperty<bool> HasNoAdsStatus => _hasNoAdsStatus;

    public AdsBehaviourType CurrentAdsBehaviour => _hasNoAdsStatus.Value ? AdsBehaviourType.NoAds : AdsBehaviourType.Ads;

    /// <summary>Seconds until the bonus may be taken again.</summary>
    public long GetAdsBonusCooldown(AdType adType) => Math.Max(0, _endTimes.GetValueOrDefault(adType) - time.GameNowTotalSeconds);

    public bool IsEligibleAdsBonus(AdType adType) => _hasNoAdsStatus.Value && GetAdsBonusCooldown(adType) <= 0;

    public void RestartAdsBonusCooldown(AdType adType)
    {
        var bonus = Array.Find(settings.NoAdsBonuses, bonus => bonus.AdType == adType);
        _endTimes[adType] = time.GameNowTotalSeconds + (bonus?.Cooldown ?? DEFAULT_BONUS_COOLDOWN);
    }

    /// <summary>Every bonus may be taken at once.</summary>
    public void GrantNoAdsStatus()
    {
        _endTimes.Clear();
        _hasNoAdsStatus.Value = true;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.HasNoAdsStatus = _hasNoAdsStatus.Value;
        playerData.NoAdsBonusesCooldown = new(_endTimes);
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _endTimes = new(playerData.NoAdsBonusesCooldown);
        _hasNoAdsStatus.Value = playerData.HasNoAdsStatus;
    }

    public void Dispose() => _hasNoAdsStatus.Dispose();
}
