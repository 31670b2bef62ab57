using Korvalith.Game.Core.Config;

namespace Korvalith.Game.Backend.SignIn;

public interface IAdvertisingDataService
{
    /// <summary>Answers whether there is an id, and the id or what is wrong.</summary>
    void GetAdvertisingId(Action<bool, string> callback);
}

/// <summary>A desktop has no advertising id; one placeholder stands for all.</summary>
public sealed class AdvertisingDataService : IAdvertisingDataService
{
    public void GetAdvertisingId(Action<bool, string> callback) => callback(true, Const.AdsIdForNotSupportedPlatforms);
}
