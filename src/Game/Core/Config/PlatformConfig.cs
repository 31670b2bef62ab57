namespace Korvalith.Game.Core.Config;

/// <summary>What this build tells the backend and the social services about its platform.</summary>
public static class PlatformConfig
{
    public static readonly MarketType CurrentMarketType = MarketType.android;
    public static readonly SocialPlatform CurrentSocialPlatformType = SocialPlatform.GooglePlayGames;
}
