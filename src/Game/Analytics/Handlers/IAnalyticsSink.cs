using Korvalith.Game.Analytics.Platforms;

namespace Korvalith.Game.Analytics.Handlers;

/// <summary>The clients of outside analytics services. Only those that have a key are ever started.</summary>
public interface IAnalyticsSink
{
    void Start(AnalyticsPlatform platform, string key);

    void SendEvent(AnalyticsPlatform platform, string name, IReadOnlyDictionary<string, object?> parameters);

    void SendPurchase(AnalyticsPlatform platform, string productId, decimal price, string currency);
}
