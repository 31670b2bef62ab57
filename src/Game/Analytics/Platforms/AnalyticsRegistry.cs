/*
 * Keeps, for each analytics platform but Reserved, its SDK key and the events it may hear. The
 * registry starts with one entry per platform and takes the keys from an environment's
 * AnalyticsPlatformDataRegistry in UpdateEnvironmentData. Entries of both registries are matched
 * by the platform's enum name, so SDKKey finds a donor's key only after that update.
 */
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Data.Registries;

namespace Korvalith.Game.Analytics.Platforms;

public enum AnalyticsPlatform
{
    Flurry,
    Facebook,
    Singular,
    Vornic,
    Backend,
    AppMetrica,
    Reserved,
}

/// <summary>What an analytics service may hear.</summary>
public sealed class PlatformInfo : IRegistryData
{
    /// <summary>None allows every event.</summary>
    public string[] Events { get; init; } = [];

    public AnalyticsPlatform Id { get; init; }

    public string SDKKey { get; set; } = "";

    /// <summary>
    /// The registry looks entries up by text, while the public Id stays an enum value. Both
    /// PlatformInfo and AnalyticsPlatformData must build this text in the same way, or the donor's
    /// keys won't be found.
    /// </summary>
    string IRegistryData.Id => Id.ToString();
}

public sealed class AnalyticsPlatformData : IRegistryData
{
    public AnalyticsPlatform Platform { get; init; }

    public string AndroidSDKKey { get; init; } = "";

    public string Id => Platform.ToString();
}

/// <summary>The keys of one environment.</summary>
public sealed class AnalyticsPlatformDataRegistry(string environment, params AnalyticsPlatformData[] items) : RegistryListBase<AnalyticsPlatformData>(items)
{
    public string Environment => environment;
}

public sealed class AnalyticsRegistry() : EnvironmentRegistryListBase<AnalyticsPlatformDataRegistry, PlatformInfo>(
    [.. Enum.GetValues<AnalyticsPlatform>().Except([AnalyticsPlatform.Reserved]).Select(platform => new PlatformInfo { Id = platform })])
{
    public string Environment { get; private set; } = "";

    public bool IsVerboseAnalytics { get; init; }

    public PlatformInfo? PlatformInfo(AnalyticsPlatform platform) => GetById(platform.ToString());

    /// <returns>None when this build has none, which the log tells.</returns>
    public string? SDKKey(AnalyticsPlatform platform)
    {
        // One pattern covers both a platform without an entry and an entry without a key, and
        // either ends in the logged error.
        if (PlatformInfo(platform) is { SDKKey.Length: > 0 } info)
        {
            return info.SDKKey;
        }

        new Log().Analytics().Custom($"SDK key for {platform} wasn't found!").PrintError();
        return null;
    }

    public IReadOnlyList<string> AllowedEvents(AnalyticsPlatform platform) => PlatformInfo(platform)?.Events ?? [];

    public override void UpdateEnvironmentData(AnalyticsPlatformDataRegistry donorDataRegistry)
    {
        foreach (var info in RegistryItems)
        {
            // A platform that the donor doesn't list keeps the key it has, so a key from an
            // earlier update can outlast a change of environment.
            info.SDKKey = donorDataRegistry.GetById(info.Id.ToString())?.AndroidSDKKey ?? info.SDKKey;
            new Log().Analytics().Custom($"{info.Id} initialised").PrintLog();
        }

        Environment = donorDataRegistry.Environment;
    }
}
