/*
 * Recalculates the income of each manager in the inventory, whether at work or not, after a change
 * of level, slot, prestige or bonus. Update stores each result on its manager and then makes one
 * announcement for them all. UpdateTotalHypeRule and UpdateManagerGeneratingAmountRule listen to
 * that announcement and sum up the stored incomes, so this rule has to come before them.
 */
using Korvalith.Engine.Composition;
using Korvalith.Game.Core.Signals;
using Korvalith.Game.Core.Timers;
using Korvalith.Game.Data.Utils;
using Korvalith.Game.Production.Bonuses;
using Korvalith.Game.Production.Instruments;
using Korvalith.Game.Production.Prestige;
using R3;

namespace Korvalith.Game.Production.Managers;

/// <summary>Works out anew what each manager brings in at a concert.</summary>
public sealed class UpdateManagerIncomeRule(
    SignalBus signals, ManagerInventory managers, CommonBonusesService commonBonuses, IndividualBonusesService individualBonuses) : BaseUpdateRule
{
    public override void Initialize()
    {
        signals.Subscribe<ManagerSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<ManagerSignals.ManagerSlotChanged>(MarkDue);
        signals.Subscribe<InstrumentSignals.LevelUpgraded>(MarkDue);
        signals.Subscribe<PrestigeSignals.LevelUpdated>(MarkDue);
        signals.Subscribe<GameSignals.GameOnSignal>(MarkDue);
        Observable.Merge(commonBonuses.BonusesUpdated, individualBonuses.InstrumentBonusesUpdated, individualBonuses.StudioBonusesUpdated)
            .Subscribe(_ => MarkDue());
    }

    protected override void Update()
    {
        foreach (var manager in managers)
        {
            manager.SetIncome(Calculate(manager));
        }

        // Must stay after the loop: a listener that sums over several managers would otherwise mix
        // new incomes with old ones.
        managers.AnnounceIncomes();
    }

    private Currency Calculate(ManagerModel manager)
    {
        // Joins the bonuses shared by all managers with those that instruments and studios give to
        // this one. Other bonus types may be among them, so only the income multipliers are let
        // through to the calculation.
        var bonuses = commonBonuses.GetBonuses(UpgradeCategories.AllManagers)
            .Concat(individualBonuses.GetInstrumentBonuses(manager.Id, UpgradeCategories.AllManagers))
            .Concat(individualBonuses.GetStudioBonuses(manager.Id, UpgradeCategories.AllManagers));
        var settings = manager.Settings;
        return GameDataHelper.CalculateManagerIncome(
            settings.BaseIncomeOverPeriod, settings.IncomeModifier, manager.UpgradeNumber, manager.MaxUpgradeNumber, settings.DeltaMaxMin,
            bonuses.FilterBonuses(BonusTypes.IncomeMultiplier));
    }
}
