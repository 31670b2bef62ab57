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
    : BaseGameTickRule
{
    private bool _isDue;

    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(MarkDue);
        instruments.InventoryChanged.Subscribe(_ => MarkDue());
        studios.UpgradeInstrumentTypeAsObservable.Subscribe(_ => MarkDue());
        currencies.GetCurrencyAsUnitObservable(general.InstrumentUpgradeCurrencyType)?.Subscribe(_ => OnBalanceChanged());
    }

    protected override void GameTick()
    {
        if (!_isDue)
        {
            return;
        }

        _isDue = false;
        foreach (var instrument in instruments)
        {
            pricing.Price(instrument);
        }
    }

    private void OnBalanceChanged() => _isDue |= studios.UpgradeInstrumentTypeAsObservable.CurrentValue == UpgradeInstrumentType.Max;

    private void MarkDue() => _isDue = true;
}
