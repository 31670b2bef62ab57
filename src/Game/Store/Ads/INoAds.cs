namespace Korvalith.Game.Store.Ads;

/// <summary>Whether the player bought the game free of ads. What an ad would have given then comes without one, after a cooldown.</summary>
public interface INoAds
{
    bool IsOwned { get; }

    bool IsEligibleAdsBonus(AdType adType);
}
