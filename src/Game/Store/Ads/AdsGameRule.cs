/*
 * Routes the three ad requests from the signal bus to one current behaviour, which follows the
 * player's no-ads status. Initialize subscribes to everything, but the status is watched only from
 * GameOnSignal on; until then there is no behaviour and a request is dropped without an answer.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Signals;
using R3;

namespace Korvalith.Game.Store.Ads;

/// <summary>Answers everybody who offers something for an ad, from the moment when the game is on.</summary>
public sealed class AdsGameRule(SignalBus signals, ShowAdsBehaviourFactory behaviours, NoAdsService noAds) : IGameRule, IInitializable, IDisposable
{
    private readonly SerialDisposable _statusWatch = new();
    private IShowAdsBehaviour? _behaviour;

    public void Initialize()
    {
        // The status emits its current value on subscribing, so a behaviour exists at once. A
        // repeated GameOnSignal replaces the watch instead of adding a second.
        signals.Subscribe<GameSignals.GameOnSignal>(() => _statusWatch.Disposable = noAds.HasNoAdsStatus.Subscribe(_ => ChooseBehaviour()));
        signals.Subscribe<AdsSignals.AdRewardRequest>(request => _behaviour?.ShowRewardAds(request.Param, request.Param1!));
        signals.Subscribe<AdsSignals.AdStructParamWithActionRequest>(request => _behaviour?.ShowActionAds(request.Param, request.Action));
        signals.Subscribe<AdsSignals.AdActionRewardRequest>(request => _behaviour?.ShowRewardActionAds(request.Param, request.Param1!, request.Action));
    }

    public void Dispose() => _statusWatch.Dispose();

    private void ChooseBehaviour()
    {
        // A missing behaviour has a null type, which differs from both, so the first call creates
        // one as well.
        if (_behaviour?.AdsBehaviourType != noAds.CurrentAdsBehaviour)
        {
            _behaviour = behaviours.Create(noAds.CurrentAdsBehaviour);
        }
    }
}
