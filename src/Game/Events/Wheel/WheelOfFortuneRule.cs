/*
 * Answers the wheel's requests from the signal bus. Initialize has to run first: it starts the
 * watch on the no-ads status, which picks the behaviour, and hooks up both requests. A spin goes
 * to whichever behaviour is held at that moment, while an extension is handled here by adding the
 * running boost once more.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;
using R3;

namespace Korvalith.Game.Events.Wheel;

/// <summary>Spins the wheel the way that suits the player, with ads or without, and makes its boost last longer.</summary>
public sealed class WheelOfFortuneRule(
    SignalBus signals, RunWheelAdsBehaviourFactory behaviours, NoAdsService noAds, TemporaryEffectInventory effects, WheelOfFortuneSettings wheel)
    : IGameRule, IInitializable, IDisposable
{
    private IDisposable? _statusWatch;
    private IRunWheelAdsBehaviour? _behaviour;

    public void Initialize()
    {
        _statusWatch = noAds.HasNoAdsStatus.Subscribe(_ => SetRunWheelBehaviour());
        signals.Subscribe<WheelOfFortuneSignals.RunSpinRequest>(RunSpin);
        signals.Subscribe<WheelOfFortuneSignals.ExtendRequest>(ExtendWheel);
    }

    public void RunSpin(WheelOfFortuneSignals.RunSpinRequest request) => _behaviour?.RunWheel(request.IsTutorialSpin);

    /// <summary>
    /// Without a wheel boost in the inventory nothing is fired. WheelExtended goes second, because
    /// the window answers it by reading the boost again.
    /// </summary>
    public void ExtendWheel()
    {
        if (Array.Find(effects.Models, effect => IsFromTheWheel(effect.Id)) is { } running)
        {
            signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = running.Id });
            signals.Fire<WheelOfFortuneSignals.WheelExtended>();
        }
    }

    public void SetRunWheelBehaviour()
    {
        // A missing behaviour compares as null and so differs too, which creates the first one.
        if (_behaviour?.AdsBehaviourType != noAds.CurrentAdsBehaviour)
        {
            _behaviour = behaviours.Create(noAds.CurrentAdsBehaviour);
        }
    }

    public void Dispose() => _statusWatch?.Dispose();

    /// <summary>
    /// The tutorial's effect is checked by itself, so it counts even when no sector carries it.
    /// </summary>
    private bool IsFromTheWheel(string id) => id == wheel.TutorialEffectId || Array.Exists(wheel.WheelSectors, sector => sector.EffectId == id);
}
