/*
 * Answers purchase requests by opening a purchase in the store, and creates the instrument only
 * when the store runs the payload. Purchase checks ownership and settings; Deliver then builds the
 * model, counts it and announces it.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Audio;
using Korvalith.Game.Core.Bootstrap;
using Korvalith.Game.Core.Config;
using Korvalith.Game.Core.Logging;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Store;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Sells instruments, each once.</summary>
public sealed class PurchaseInstrumentRule(
    InstrumentInventory instruments, InstrumentService statistics, InstrumentPricing pricing, SignalBus signals, StoreService store, AudioService audio) : IGameRule, IInitializable
{
    public void Initialize() => signals.Subscribe<InstrumentSignals.PurchaseInstrumentRequest>(request => Purchase(request.InstrumentId));

    private void Purchase(string? id)
    {
        // Keeps an instrument from being sold twice. An id that has no settings falls through both
        // branches and does nothing.
        if (instruments.ContainsModel(id))
        {
            new Log().Instruments(id).Custom("already exists").PrintError();
        }
        else if (instruments.GetSettings(id) is { } settings)
        {
            store.StartPurchase(new StoreService.StoreItemData
            {
                ItemId = $"purchase-instrument-{settings.Id}",
                Price = new PricePair(settings.PurchasePriceCurrencyType, GameDataHelper.CalculateInstrumentPurchasePrice(settings.PurchasePrice)),
                PayloadAction = () => Deliver(settings.Id),
            });
        }
    }

    private void Deliver(string id)
    {
        var instrument = instruments.CreateModelById(id)!;
        // The level must be set before pricing, which reads it to work out the cost of the next
        // one.
        instrument.SetInitialState(level: 1);
        pricing.Price(instrument);
        new Log().Instruments(id).Purchase().PrintLog();
        // Counted before the signals go out, so listeners and the save requested at the end find
        // the purchase in the statistics.
        statistics.PurchaseInstrument(id);
        signals.Fire(new InstrumentSignals.InstrumentPurchased(id));
        signals.Fire(new AudioSignals.PlayAudioRequest(AudioHelper.GetInstrumentKey(audio, GameConstants.SOUND_INSTRUMENT_PURCHASE, instrument.Settings.Name)));
        signals.Fire<ProgressSignals.ForceSaveStateRequest>();
    }
}
