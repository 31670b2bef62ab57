/*
 * Sells the levels that InstrumentPricing last stored on the model, at the price stored with them.
 * Upgrade opens the purchase in the store; Deliver, run as its payload, raises the level, prices
 * the next upgrade and announces the change.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Sells levels of instruments.</summary>
public sealed class UpgradeInstrumentRule(
    InstrumentInventory instruments, InstrumentService statistics, InstrumentPricing pricing, SignalBus signals, StoreService store, AudioService audio) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<InstrumentSignals.UpgradeRequest>(request => Upgrade(request.InstrumentId));

    private void Upgrade(string? id)
    {
        if (instruments.GetModelById(id) is not { } instrument)
        {
            new Log().Custom($"Instrument model {id} doesn't exist! ").PrintError();
            return;
        }

        // Both are taken now and captured by the payload, so what is delivered matches what was
        // charged even if the model is priced again in between.
        var (levels, price) = (instrument.MaxLevelForUpgradeOnes, instrument.UpgradePrice);
        // Zero levels means that the highest level is reached, and the request ends quietly.
        if (levels > 0)
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"upgrade-instrument-{id}",
                Price = price,
                PayloadAction = () => Deliver(instrument, levels, price),
            });
        }
    }

    private void Deliver(InstrumentModel instrument, int levels, PricePair price)
    {
        // The old level has to be read before the increase, as the model doesn't keep it.
        var (id, oldLevel) = (instrument.Id, instrument.UpgradeNumber);
        statistics.UgradeInstrument(id, levels);
        instrument.IncreaseUpgradeNumber(levels);

        // The next press may come within the same tick.
        pricing.Price(instrument);
        new Log().Instruments(id).Upgrade(oldLevel, instrument.UpgradeNumber).PrintLog();
        // Fired only after the level has changed, because UnlockInstrumentBonusRule reads
        // milestones and acquired bonuses from the model. The save request comes last, so it
        // covers the whole upgrade.
        signals.Fire(new InstrumentSignals.LevelUpgraded(id, oldLevel, instrument.UpgradeNumber, price));
        signals.Fire(new AudioSignals.PlayAudioRequest(AudioHelper.GetInstrumentKey(audio, GameConstants.SOUND_INSTRUMENT_UPGRADE, instrument.Settings.Name)));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
