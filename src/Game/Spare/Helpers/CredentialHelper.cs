namespace Korvalith.Game.Core.Config;

/// <summary>The numbers under which the phone store knows the game's builds.</summary>
public static class CredentialHelper
{
    public const string IOS_DEV_APPID = "1000000001";
    public const string IOS_PROD_APPID = "1000000002";

    public static string iOSAppId => IOS_PROD_APPID;
}
