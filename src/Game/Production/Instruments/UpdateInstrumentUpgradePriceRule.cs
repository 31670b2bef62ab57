using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Studios;
using Korvalith.Game.Production.Wallet;
using R3;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Keeps the prices of upgrades up to date. Only those for all the money follow the balance.</summary>
public sealed class UpdateInstrumentUpgradePriceRule(
    SignalBus signals, InstrumentInventory instruments, InstrumentPricing pricing, StudioService studios, CurrencyService currencies, GeneralSettings general)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(MarkDue);
        instruments.InventoryChanged.Subscribe(_ => MarkDue());
        studios.UpgradeInstrumentTypeAsObservable.Subscribe(_ => MarkDue());
        currencies.GetCurrencyAsUnitObservable(general.InstrumentUpgradeCurrencyType)?.Subscribe(_ => OnBalanceChanged());

        // New tables may move the highest level, and the cards look at once.
        signals.Subscribe<ProgressSignals.GameDataLoaded>(UpdateNow);
    }

    protected override void Update()
    {
        foreach (var instrument in instruments)
        {
            pricing.Price(instrument);
        }
    }

    private void OnBalanceChanged()
    {
        if (studios.UpgradeInstrumentTypeAsObservable.CurrentValue == UpgradeInstrumentType.Max)
        {
            MarkDue();
        }
    }
}
