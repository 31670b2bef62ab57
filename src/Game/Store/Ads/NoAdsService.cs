using Korvalith.Game.Core.Timers;
using Korvalith.Game.DevTools;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>
/// Knows whether the player bought the game free of ads. What an ad would have given then comes without one, after a cooldown that runs
/// on the game's clock, and every day there is something on top.
/// </summary>
public sealed class NoAdsService(TimeService time, NoAdsOfferSettings settings, DebugSettings? debugSettings = null) : IPlayerStateInitializer, IDisposable
{
    private const long DEFAULT_BONUS_COOLDOWN = 24 * 60 * 60;

    private readonly ReactiveProperty<bool> _hasNoAdsStatus = new();
    private Dictionary<AdType, long> _endTimes = [];
    private long _currencyEndTime;

    public ReadOnlyReactiveProperty<bool> HasNoAdsStatus => _hasNoAdsStatus;

    public AdsBehaviourType CurrentAdsBehaviour => _hasNoAdsStatus.Value ? AdsBehaviourType.NoAds : AdsBehaviourType.Ads;

    public CurrencyType NoAdsCurrencyBonusType => settings.DailyCurrencyBonusType;

    public Currency NoAdsCurrencyBonusAmount => new(settings.DailyCurrencyBonusAmount);

    /// <summary>In seconds of game time; -1 for a bonus that was never taken.</summary>
    public long GetAdsBonusEndTime(AdType adType) => _endTimes.GetValueOrDefault(adType, -1);

    /// <summary>Seconds until the bonus may be taken again.</summary>
    public long GetAdsBonusCooldown(AdType adType) => Math.Max(0, GetAdsBonusEndTime(adType) - time.GameNowTotalSeconds);

    /// <summary>The same, kept up to date every second.</summary>
    public ReadOnlyReactiveProperty<long> GetAdsBonusCooldownAsObservable(AdType adType) =>
        Observable.Interval(TimeSpan.FromSeconds(1)).Select(_ => GetAdsBonusCooldown(adType)).ToReadOnlyReactiveProperty(GetAdsBonusCooldown(adType));

    public bool IsEligibleAdsBonus(AdType adType) => _hasNoAdsStatus.Value && GetAdsBonusCooldown(adType) <= 0;

    public void SetAdsBonusCooldown(AdType adType, long seconds) => _endTimes[adType] = time.GameNowTotalSeconds + seconds;

    public void RestartAdsBonusCooldown(AdType adType) => SetAdsBonusCooldown(adType, Find(adType)?.Cooldown ?? DEFAULT_BONUS_COOLDOWN);

    public string? GetNoAdsBonusIdByAdType(AdType adType) => Find(adType)?.BonusId;

    public NoAdsBonus[] GetNoAdsBonusSettings() => [.. settings.NoAdsBonuses];

    public long GetNoAdsCurrencyBonusCooldown() => Math.Max(0, _currencyEndTime - time.GameNowTotalSeconds);

    public void SetNoAdsCurrencyBonusCooldown(long seconds) => _currencyEndTime = time.GameNowTotalSeconds + seconds;

    public void RestartCurrencyAdsBonusCooldown() => SetNoAdsCurrencyBonusCooldown(DEFAULT_BONUS_COOLDOWN);

    public bool IsEligibleNoAdsCurrencyBonus() => _hasNoAdsStatus.Value && GetNoAdsCurrencyBonusCooldown() <= 0;

    /// <summary>Every bonus may be taken at once.</summary>
    public void GrantNoAdsStatus()
    {
        _endTimes.Clear();
        _currencyEndTime = 0;
        _hasNoAdsStatus.Value = true;
    }

    public void SaveToPlayerState(PlayerData playerData)
    {
        playerData.HasNoAdsStatus = _hasNoAdsStatus.Value;
        playerData.NoAdsBonusesCooldown = new(_endTimes);
        playerData.NoAdsCurrencyBonusCooldown = _currencyEndTime;
    }

    public void LoadFromPlayerState(PlayerData playerData)
    {
        _endTimes = new(playerData.NoAdsBonusesCooldown);
        _currencyEndTime = playerData.NoAdsCurrencyBonusCooldown;
        _hasNoAdsStatus.Value = playerData.HasNoAdsStatus || debugSettings?.GetForceNoAdsStatus() == true;
    }

    public void Dispose() => _hasNoAdsStatus.Dispose();

    private NoAdsBonus? Find(AdType adType) => Array.Find(settings.NoAdsBonuses, bonus => bonus.AdType == adType);
}
