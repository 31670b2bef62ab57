/*
 * Keeps the inventory of boosts in step with two signals: a request extends the boost if it runs
 * and creates it otherwise, and a completion removes it. An id that can be neither found nor
 * created leaves AddEffect before the save request.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Logging;

namespace Korvalith.Game.Production.Effects;

/// <summary>Starts boosts, makes running ones last longer, and ends them.</summary>
public sealed class TemporaryEffectRule(TemporaryEffectInventory effects, SignalBus signals, GeneralSettings general) : IGameRule, IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<TemporaryEffectSignals.AddTemporaryEffect>(request => AddEffect(request.EffectId, request.CustomExtendDuration));
        signals.Subscribe<TemporaryEffectSignals.TemporaryEffectCompleted>(signal => RemoveEffect(signal.EffectId));
    }

    /// <summary>
    /// The duration matters only for a running boost; a new one lasts as long as its settings say.
    /// </summary>
    public void AddEffect(string? id, long extendDuration)
    {
        if (effects.GetModelById(id) is { } running)
        {
            // A repeated request for a wheel bonus leaves the end time alone, yet is still logged
            // and saved.
            running.ExtendEffectDuration(oneTimeExtend: general.WheelBonuses.Contains(id), extendDuration);
            new Log().TempEffect(id).Custom($"extended {extendDuration}").PrintLog();
        }
        else if (effects.CreateModelById(id) is not null)
        {
            new Log().TempEffect(id).Custom("created").PrintLog();
        }
        else
        {
            return;
        }

        new Log().TempEffect("").Custom(effects.ToString()).PrintLog();
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }

    public void RemoveEffect(string? id)
    {
        new Log().TempEffect(id).Custom("removed").PrintLog();
        effects.RemoveModel(id);
    }
}
