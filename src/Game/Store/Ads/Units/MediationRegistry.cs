/*
 * Holds the ad units of one mediation platform. MediationRegistry starts with a single unit that
 * lists all ad types, and UpdateEnvironmentData puts the units of an environment in its place,
 * picked from the donor registry by platform.
 */
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Store.Ads.Units;

public enum MediationPlatform
{
    AppLovinMAX,
}

/// <summary>A place where ads come from, and the offers that they pay for.</summary>
public sealed class AdUnitData : IRegistryData
{
    public string AndroidId { get; init; } = "";

    public string IOSId { get; init; } = "";

    public AdType[] AdTypes { get; init; } = [];

    public string Id => AndroidId;
}

public sealed class MediationInfo : IRegistryData
{
    public MediationPlatform Platform { get; init; }

    public AdUnitData[] AdUnits { get; init; } = [];

    /// <summary>
    /// The enum member's name is the key, and UpdateEnvironmentData looks up by the same ToString,
    /// so renaming a member changes both sides together.
    /// </summary>
    public string Id => Platform.ToString();
}

/// <summary>The ad units of one environment.</summary>
public sealed class MediationPlatformDataRegistry(string environment, params MediationInfo[] items) : RegistryListBase<MediationInfo>(items)
{
    public string Environment => environment;
}

/// <summary>One unit serves every offer until an environment brings its own.</summary>
public sealed class MediationRegistry()
    : EnvironmentRegistryListBase<MediationPlatformDataRegistry, AdUnitData>(new AdUnitData { AndroidId = "local", AdTypes = Enum.GetValues<AdType>() })
{
    public MediationPlatform Platform { get; init; }

    public string Environment { get; private set; } = "";

    public override void UpdateEnvironmentData(MediationPlatformDataRegistry donorDataRegistry)
    {
        var donor = donorDataRegistry.GetById(Platform.ToString());
        // An environment without this platform leaves the present units in place, so the fallback
        // unit still serves if nothing has replaced it.
        RegistryItems = donor?.AdUnits ?? RegistryItems;
        Environment = donorDataRegistry.Environment;
        new Log().Ads(donor is null ? $"[Error]Mediation {Platform} set was FAILED" : $"Mediation {Platform} was SUCCESSFULLY set for Android").PrintLog();
    }
}
