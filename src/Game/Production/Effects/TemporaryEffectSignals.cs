/*
 * Defines the messages that request boosts and report their end. The effect id travels in the
 * inherited Param, so whoever fires one sets Param and handlers read EffectId.
 */
using Korvalith.Game.Core.Signals;

namespace Korvalith.Game.Production.Effects;

public static class TemporaryEffectSignals
{
    public abstract class EffectSignal : SignalClassParam<string>
    {
        public string? EffectId => Param;
    }

    public sealed class AddTemporaryEffect : EffectSignal
    {
        /// <summary>Seconds by which a running effect grows; 0 takes those of its settings.</summary>
        public long CustomExtendDuration { get; set; }
    }

    public sealed class TemporaryEffectCompleted : EffectSignal;

    public sealed class AddTemporaryEffectToTarget : SignalTwoClassParams<string, string>
    {
        /// <summary>
        /// Declared again because this signal does not derive from EffectSignal.
        /// </summary>
        public string? EffectId => Param;

        public string? TargetId => Param1;
    }
}
