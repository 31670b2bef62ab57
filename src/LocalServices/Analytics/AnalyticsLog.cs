using Korvalith.Engine.Platform;
using Korvalith.Game.Analytics.Handlers;
using Korvalith.Game.Analytics.Platforms;

namespace Korvalith.LocalServices.Analytics;

/// <summary>In place of outside analytics services: what they would hear only goes to the log.</summary>
public sealed class AnalyticsLog : IAnalyticsSink
{
    public void Start(AnalyticsPlatform platform, string key) => PlatformLog.Info($"[{platform}] started");

    public void SendEvent(AnalyticsPlatform platform, string name, IReadOnlyDictionary<string, object?> parameters) =>
        PlatformLog.Info($"[{platform}] {name}, {parameters.Count} parameters");

    public void SendPurchase(AnalyticsPlatform platform, string productId, decimal price, string currency) =>
        PlatformLog.Info($"[{platform}] {productId} for {price} {currency}");
}
