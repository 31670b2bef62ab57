using System.Runtime.InteropServices;
using Korvalith.Engine.Settings;
using Korvalith.Game.Backend.SignIn;

namespace Korvalith.Game.Backend;

/// <summary>What the backend may know of the device that the player plays on.</summary>
public sealed class AuthHelper(UserKey key)
{
    /// <summary>The provider of this build's social sign-in.</summary>
    public const IDProviderType SocialSystem = IDProviderType.google;

    public const string DeviceType = "android";

    /// <summary>Names the device wherever others may read it.</summary>
    public string DeviceId { get; } = Convert.ToHexStringLower(key.Derive("device id", 16));

    /// <summary>Whoever knows this text can sign in as the player: it goes into the sign-in request and nowhere else.</summary>
    public string LoginSecret { get; } = Convert.ToHexStringLower(key.Derive("device login", 16));

    public string DeviceName => RuntimeInformation.OSDescription;

    public string BaseUtcOffset => TimeZoneInfo.Local.BaseUtcOffset.ToString();

    public string LocalZoneId => TimeZoneInfo.Local.Id;

    public string LocalZoneDisplayName => TimeZoneInfo.Local.DisplayName;

    public static bool IsSocial(IDProviderType type) => type is IDProviderType.google or IDProviderType.apple or IDProviderType.dummy;
}
