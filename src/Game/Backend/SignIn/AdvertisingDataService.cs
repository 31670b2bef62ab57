using Korvalith.Game.Core.Config;
using R3;

namespace Korvalith.Game.Backend.SignIn;

public interface IAdvertisingDataService
{
    Observable<string> GetAdvertisingIdObservable();

    /// <summary>Answers whether there is an id, and the id or what is wrong.</summary>
    void GetAdvertisingId(Action<bool, string> callback);
}

/// <summary>A desktop has no advertising id; one placeholder stands for all.</summary>
public sealed class AdvertisingDataService : IAdvertisingDataService
{
    public Observable<string> GetAdvertisingIdObservable() => Observable.Return(Const.AdsIdForNotSupportedPlatforms);

    public void GetAdvertisingId(Action<bool, string> callback) => callback(true, Const.AdsIdForNotSupportedPlatforms);
}
