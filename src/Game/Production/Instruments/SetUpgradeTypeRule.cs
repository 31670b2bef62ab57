/*
 * Passes the player's choice of upgrade step to StudioService after a click sound. Prices aren't
 * touched here: UpdateInstrumentUpgradePriceRule watches the stored choice and marks them for a
 * new calculation.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Production.Studios;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Lets the player choose how many levels an upgrade buys.</summary>
public sealed class SetUpgradeTypeRule(SignalBus signals, StudioService studios) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<InstrumentSignals.UpgradeTypeChanged>(choice =>
    {
        signals.Fire(new AudioSignals.PlayAudioRequest(GameConstants.SOUND_BUTTON));
        studios.SetUpgradeInstrumentType(choice.Param);
    });
}
