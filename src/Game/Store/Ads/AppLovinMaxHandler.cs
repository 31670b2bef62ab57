/*
 * Keeps one availability flag per ad type and one ready flag over them all, both set from the
 * mediation's answers. Init loads each registered unit; a failed load goes through RetryLater back
 * to Load, and ShowAd loads its unit again as soon as the ad ends. Types that share a unit become
 * available and unavailable together.
 */
using Korvalith.Game.Analytics;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Store.Ads.Units;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>Keeps an ad loaded for each unit. A unit that can't load tries again, ever less often.</summary>
public sealed class AppLovinMaxHandler(IAdMediation mediation, MediationRegistry registry) : IAdsHandler, IInitIndicatable, IReadyIndicatable, IDisposable
{
    private const int MostDoublings = 6;

    /// <summary>
    /// Each enum value has its entry from the start, so lookups by a defined type succeed; a type
    /// that no unit lists stays false.
    /// </summary>
    private readonly Dictionary<AdType, ReactiveProperty<bool>> _availability =
        Enum.GetValues<AdType>().ToDictionary(type => type, _ => new ReactiveProperty<bool>());

    private readonly CompositeDisposable _retries = [];
    private readonly ReactiveProperty<bool> _isInitialized = new();
    private readonly ReactiveProperty<bool> _isReady = new();

    public string ProviderId => "AppLovinMAX";

    string IIndicatable.Id => ProviderId;

    IndicationSource IIndicatable.IndicationSource => IndicationSource.Ads;

    ReadOnlyReactiveProperty<bool> IInitIndicatable.InitStatus => _isInitialized;

    ReadOnlyReactiveProperty<bool> IReadyIndicatable.ReadyStatus => _isReady;

    public void Init()
    {
        if (!_isInitialized.Value)
        {
            // Set before loading, so a second Init doesn't start a second chain of loads.
            _isInitialized.Value = true;
            Array.ForEach(registry.GetItems(), unit => Load(unit));
        }
    }

    public bool IsAdAvailable(AdType type) => _availability[type].Value;

    public Observable<bool> IsAdAvailableAsObservable(AdType type) => _availability[type];

    public void ShowAd(AdType type, Action<AdType> success, Action<AdType, string> failure)
    {
        // The first unit that lists the type is used. With none, the failure is called before
        // ShowAd returns.
        if (Array.Find(registry.GetItems(), unit => unit.AdTypes.Contains(type)) is not { } unit)
        {
            failure(type, "FailedToLoad");
            return;
        }

        mediation.Show(unit.AndroidId, end =>
        {
            // The ad is used up however it ended, so the flags drop and the next load starts
            // before the caller hears the outcome.
            SetAvailable(unit, false);
            Load(unit);
            if (end == AdEnd.Watched)
            {
                success(type);
            }
            else
            {
                failure(type, end == AdEnd.Skipped ? IAdsHandler.Skipped : "FailedToDisplay");
            }
        });
    }

    public void Dispose()
    {
        _retries.Dispose();
        _isInitialized.Dispose();
        _isReady.Dispose();
        foreach (var availability in _availability.Values)
        {
            availability.Dispose();
        }
    }

    /// <summary>
    /// The count is of failed loads in a row; Init and ShowAd start it at 0 again.
    /// </summary>
    private void Load(AdUnitData unit, int failures = 0) => mediation.Load(unit.AndroidId, error =>
    {
        SetAvailable(unit, error is null);
        if (error is not null)
        {
            new Log().Ads(unit.AndroidId).Custom($"unit failed to load, Error: {error}").PrintError();
            RetryLater(unit, failures + 1);
        }
    });

    private void RetryLater(AdUnitData unit, int failures)
    {
        var wait = new SingleAssignmentDisposable();
        _retries.Add(wait);
        // The wait doubles with each failure: 2 seconds after the first, 4 after the second, and
        // 64 from the sixth on. The wait is in _retries before the timer starts, so Dispose
        // cancels it.
        wait.Disposable = Observable.Timer(TimeSpan.FromSeconds(1 << Math.Min(MostDoublings, failures))).Subscribe(_ =>
        {
            _retries.Remove(wait);
            Load(unit, failures);
        });
    }

    private void SetAvailable(AdUnitData unit, bool isAvailable)
    {
        foreach (var type in unit.AdTypes)
        {
            _availability[type].Value = isAvailable;
        }

        _isReady.Value = _availability.Values.Any(availability => availability.Value);
    }
}
