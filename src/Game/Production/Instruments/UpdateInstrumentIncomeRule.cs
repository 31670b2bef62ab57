using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Production.Bonuses;
using R3;

namespace Korvalith.Game.Production.Instruments;

/// <summary>Works out anew what the instruments earn, once a tick at most and only after something changed.</summary>
public sealed class UpdateInstrumentIncomeRule(
    SignalBus signals, InstrumentInventory instruments, InstrumentIncome income, CommonBonusesService commonBonuses, IndividualBonusesService individualBonuses)
    : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<InstrumentSignals.InstrumentPurchased>(MarkDue);

        // The time away is paid before the first tick.
        signals.Subscribe<GameSignals.GameOnSignal>(UpdateNow);
        Observable.Merge(
                commonBonuses.BonusesUpdated, individualBonuses.StudioBonusesUpdated, individualBonuses.InstrumentBonusesUpdated, instruments.InventoryChanged)
            .Subscribe(_ => MarkDue());
    }

    protected override void Update()
    {
        foreach (var instrument in instruments)
        {
            instrument.SetIncome(income.Online(instrument));
        }

        signals.Fire<InstrumentSignals.InstrumentsIncomeChanged>();
    }
}
