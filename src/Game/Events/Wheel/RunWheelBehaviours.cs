using Korvalith.Engine.Composition;
using Korvalith.Game.Data.Statistics;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Effects;
using Korvalith.Game.Store.Ads;

namespace Korvalith.Game.Events.Wheel;

/// <summary>Decides what a spin of the wheel gives.</summary>
public interface IRunWheelAdsBehaviour : IAdsBehaviour
{
    void RunWheel(bool isTutorial);
}

public sealed class RunWheelAdsBehaviourFactory(IContainer container)
    : AdsBehaviourFactory<IRunWheelAdsBehaviour, AdsRunWheelBehaviour, NoAdsRunWheelBehaviour>(container);

/// <summary>A new boost takes the place of the running one. The player has it before the wheel begins to turn.</summary>
public abstract class BaseRunWheelBehaviour(GeneralSettings general, TemporaryEffectInventory effects, StatisticService statistics, SignalBus signals)
    : IRunWheelAdsBehaviour
{
    public abstract AdsBehaviourType AdsBehaviourType { get; }

    public void RunWheel(bool isTutorial)
    {
        if (GetWheelEffect(isTutorial) is { Length: > 0 } effectId)
        {
            RemoveActiveEffect();
            ApplyWheelEffect(effectId);
        }
    }

    /// <returns>Nothing when there is no spin to be had.</returns>
    protected abstract string? GetWheelEffect(bool isTutorial);

    protected virtual void ApplyWheelEffect(string effectId)
    {
        statistics.IncreaseSpin();
        signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = effectId });
        signals.Fire(new WheelOfFortuneSignals.RunSpinAnimation(effectId));
    }

    private void RemoveActiveEffect()
    {
        if (effects.FindWheelBonus(general) is { } running)
        {
            signals.Fire(new TemporaryEffectSignals.TemporaryEffectCompleted { Param = running.Id });
        }
    }
}

/// <summary>The spin was paid with an ad and leaves the boost to luck.</summary>
public sealed class AdsRunWheelBehaviour(
    GeneralSettings general, TemporaryEffectInventory effects, StatisticService statistics, SignalBus signals, WheelOfFortuneSettings wheel)
    : BaseRunWheelBehaviour(general, effects, statistics, signals)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.Ads;

    protected override string? GetWheelEffect(bool isTutorial) => isTutorial
        ? wheel.TutorialEffectId
        : wheel.WheelSectors.ElementAtOrDefault(Array.ConvertAll(wheel.WheelSectors, sector => sector.Weight).GetRandomIndexByInt())?.EffectId;
}

/// <summary>Who plays free of ads gets the same good boost every time, and waits in between.</summary>
public sealed class NoAdsRunWheelBehaviour(
    GeneralSettings general, TemporaryEffectInventory effects, StatisticService statistics, SignalBus signals, NoAdsService noAds)
    : BaseRunWheelBehaviour(general, effects, statistics, signals)
{
    public override AdsBehaviourType AdsBehaviourType => AdsBehaviourType.NoAds;

    public static AdType WOFAdType => AdType.WheelOfFortuneVideo;

    protected override string? GetWheelEffect(bool isTutorial) =>
        isTutorial || noAds.IsEligibleAdsBonus(WOFAdType) ? noAds.GetNoAdsBonusIdByAdType(WOFAdType) : null;

    protected override void ApplyWheelEffect(string effectId)
    {
        base.ApplyWheelEffect(effectId);
        noAds.RestartAdsBonusCooldown(WOFAdType);
    }
}

internal static class WheelBonus
{
    /// <summary>The boost that the wheel gave, while it runs.</summary>
    public static TemporaryEffectModel? FindWheelBonus(this TemporaryEffectInventory effects, GeneralSettings general) =>
        Array.Find(effects.Models, effect => general.WheelBonuses.Contains(effect.Id));
}
