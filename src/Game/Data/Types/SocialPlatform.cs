namespace Korvalith.Game.Data.Types;

/// <summary>The service that keeps social achievements.</summary>
public enum SocialPlatform
{
    GooglePlayGames = 0,
    GameCenter = 1,
    Generic = 2,
}
