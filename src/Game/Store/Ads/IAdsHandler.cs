using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>Provides rewarded ads.</summary>
public interface IAdsHandler
{
    /// <summary>The failure of an ad that the player himself ended.</summary>
    const string Skipped = "AdsSkipped";

    /// <summary>The name under which analytics knows the provider.</summary>
    string ProviderId { get; }

    /// <summary>Begins to load ads; once is enough.</summary>
    void Init();

    bool IsAdAvailable(AdType type);

    /// <summary>Whether an ad is ready for that place, now and at every change.</summary>
    Observable<bool> IsAdAvailableAsObservable(AdType type);

    /// <summary>Plays an ad and calls one of the two when it is over.</summary>
    void ShowAd(AdType type, Action<AdType> success, Action<AdType, string> failure);
}
