using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Data.Registries;
using Korvalith.Game.Production.Concerts;
using Korvalith.Game.Production.Effects;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Boosts the start of a new label. Which boost it is depends on how many concerts the player has ever won.</summary>
public sealed class ApplyPrestigeResetBonusRule(
    SignalBus signals, TemporaryEffectSettingsRegistry effects, ConcertService concerts, GeneralSettings general) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<PrestigeSignals.ApplyBonusRequest>(() =>
    {
        signals.Fire<PrestigeSignals.RemoveActiveBonusesRequest>();
        if (ChooseEffect(concerts.MaxCompletedConcertNumber) is { } effect)
        {
            signals.Fire(new TemporaryEffectSignals.AddTemporaryEffect { Param = effect.Id });
        }
    });

    /// <summary>The first effect whose level is above the number of concerts, or else the one with the highest level.</summary>
    private TemporaryEffectSettings? ChooseEffect(int concertsWon)
    {
        TemporaryEffectSettings[] choices = [.. general.PrestigeResetBonuses.Select(effects.GetById).OfType<TemporaryEffectSettings>()];
        return Array.Find(choices, effect => effect.Bonus.BonusLevel > concertsWon) ?? choices.MaxBy(effect => effect.Bonus.BonusLevel);
    }
}
