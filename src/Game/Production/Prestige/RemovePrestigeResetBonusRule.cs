using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Production.Effects;

namespace Korvalith.Game.Production.Prestige;

/// <summary>Ends the boost of the previous label, so that the next one lasts its whole time.</summary>
public sealed class RemovePrestigeResetBonusRule(SignalBus signals, TemporaryEffectInventory effects, GeneralSettings general) : IGameRule, IInitializable
{
    public void Initialize() =>
        signals.Subscribe<PrestigeSignals.RemoveActiveBonusesRequest>(() => Array.ForEach(general.PrestigeResetBonuses, effects.RemoveModel));
}
