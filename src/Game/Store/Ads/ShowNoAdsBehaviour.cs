/*
 * Answers an ad request as a success without showing an ad: it logs the cooldown that NoAdsService
 * gives for the type, then requests the reward, runs the callback, or does both.
 */
using System.Globalization;
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Progression.Rewards;

namespace Korvalith.Game.Store.Ads;

/// <summary>Gives at once. Whether a bonus is due is for the screen to know that offers it.</summary>
public sealed class ShowNoAdsBehaviour(SignalBus signals, NoAdsService noAds) : IShowAdsBehaviour
{
    public AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    /// <summary>
    /// With no callback to run, the null falls through the conditional call at the end of
    /// ShowRewardActionAds.
    /// </summary>
    public void ShowRewardAds(AdType type, RewardItem reward) => ShowRewardActionAds(type, reward, null);

    public void ShowActionAds(AdType type, Action? onSuccess)
    {
        LogSuccess(type);
        onSuccess?.Invoke();
    }

    public void ShowRewardActionAds(AdType type, RewardItem reward, Action? onSuccess)
    {
        LogSuccess(type);
        // The reward is requested before the callback runs, so the callback comes second.
        signals.Fire(new RewardSignals.ApplyRewardRequest([reward], SourceType.Ads));
        onSuccess?.Invoke();
    }

    private void LogSuccess(AdType type) => new Log().Ads(nameof(ShowNoAdsBehaviour))
        .Custom(string.Create(CultureInfo.InvariantCulture, $"Success, next bonus of {type} is in {noAds.GetAdsBonusCooldown(type)} seconds")).PrintLog();
}
